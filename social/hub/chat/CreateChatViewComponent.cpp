/*
 * Runs the screen of an open chat, whichever heir supplies the header, the rows and the requests.
 * Redraw is the centre: it copies the record's messages into shown_, adds the pending ones and
 * tells the list what changed. Open connects it to the store's Changed signal, and sending and
 * paging call it as well. OnDisabled undoes what Open set up in the store.
 */
#include "social/hub/chat/CreateChatViewComponent.h"

#include <algorithm>

#include "engine/graphics/CanvasGroup.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "social/hub/chat/PaginateComponent.h"
#include "social/hub/chat/model/ChatStore.h"

namespace dezaz::social {

namespace {

void ShowMenuBars(bool areShown) {
    if (auto* navigator = Scene::Find<foundation::PagesHolderAndNavigator>()) navigator->ShowHudAndNavigation(areShown);
}

}  // namespace

REFLECT(CreateChatViewComponent, Base(Component), messages, pager, inputField, chatBox, emptyNotice, Operation(OnBack),
        Operation(OnSend))

void CreateChatViewComponent::OnCreated() {
    ShowMenuBars(false);
}

void CreateChatViewComponent::Open(ChatStore& chats, std::string id) {
    chats_ = &chats;
    chats.currentChatView = id_ = std::move(id);
    chats.Find(id_)->RemoveMessagesOutOfChunk();
    chats.Changed.Connect(this, &CreateChatViewComponent::Redraw);
    chats.OwnMessageFiled.Connect(this, &CreateChatViewComponent::OnOwnMessageFiled);
    // Fills shown_, whose size the next line needs.
    Redraw();
    messages->Show<SceneObject>(shown_.size(), [this](SceneObject& row, int index) { BindRow(row, shown_[index]); });
    // An empty id keeps the pager idle. A chat that has never filled a page has nothing older to
    // ask for.
    pager->oldestId = [this] { return hasHadFullPage_ && !shown_.empty() ? shown_.front().id : ""; };
    pager->loadPage = Bind(this, &CreateChatViewComponent::LoadOlderPage);
}

void CreateChatViewComponent::OnDisabled() {
    // Null if the view goes away without having been opened.
    if (!chats_) return;
    chats_->Changed.Disconnect(this);
    chats_->currentChatView.clear();
    chats_->UpdateChatListCache();
}

void CreateChatViewComponent::Redraw() {
    const ChatCache* chat = chats_->Find(id_);
    if (!chat) return;
    chats_->ReadChat(id_);
    ShowHeader(*chat);

    const std::string firstId = shown_.empty() ? "" : shown_.front().id;
    const size_t oldCount = shown_.size();
    shown_ = chat->messages;
    hasHadFullPage_ |= std::ssize(shown_) >= ChatCache::chunkSize;
    // Where the former first message now stands is the number of rows added above it. If m5 was
    // first and the record now begins with m2, m3, m4, m5, Prepend gets 3; if nothing was added,
    // it gets 0.
    const auto first = std::ranges::find(shown_, firstId, &SocketChatMessageModel::id);
    // The old first message is gone and exactly one chunk is left, so the record was cut to its
    // newest part. Were a chunk 50, going from 120 rows to 50 would count, and the list then moves
    // to its end.
    const bool isTrimmed = first == shown_.end() && std::ssize(shown_) == ChatCache::chunkSize;
    if (first != shown_.end()) messages->Prepend(first - shown_.begin());
    // Comes after the last use of first, since inserting may move the vector's storage and
    // invalidate the iterator.
    shown_.insert(shown_.end(), pending_.begin(), pending_.end());
    messages->SetCount(shown_.size());
    if (isTrimmed && shown_.size() < oldCount) messages->ScrollToEnd();
    emptyNotice->SetActive(shown_.empty());
}

void CreateChatViewComponent::AddPending(const std::string& text, messageType type) {
    // The copy has no id yet, and conflict marks it as waiting. It stays outside the record, so
    // each Redraw has to append it again.
    pending_.push_back({{"", text, Time::UtcNow() + Time::LocalOffset(), OwnSender(), true},
                        /*conflict=*/true,
                        /*isRead=*/true,
                        type});
    Redraw();
    messages->ScrollToEnd();
}

// The acknowledgement does not say which message it is for, and the server may have changed the text.
void CreateChatViewComponent::OnOwnMessageFiled(const std::string& chatId, const SocketChatMessageModel& message) {
    if (chatId != id_ || pending_.empty() || message.Type == messageType::Donation) return;
    const auto same = std::ranges::find(pending_, message.message, &SocketChatMessageModel::message);
    // Takes the oldest copy with the same text, or else the oldest of all. With "a" and "b"
    // waiting, "b" removes "b", while an unknown "c" removes "a". The row itself goes at the next
    // Redraw.
    pending_.erase(same == pending_.end() ? pending_.begin() : same);
}

void CreateChatViewComponent::LoadOlderPage(const std::string& offset, Callback<bool> onEnded) {
    const auto onPage = [=, this](const std::vector<SocketChatMessageModel>& page) {
        // Looked up anew, because the record may have changed or gone while the request was under
        // way.
        ChatCache* chat = chats_->Find(id_);
        // After a trim the page would leave a gap.
        if (chat && !chat->messages.empty() && chat->messages.front().id == offset) {
            chat->TakeOlderPage(page);
            chats_->UpdateChatListCache();
        }
        // Must come before onEnded: the pager then compares oldestId with the offset, and with
        // shown_ not yet renewed it would conclude that nothing older exists.
        Redraw();
        onEnded(true);
    };
    FetchOlderPage(offset, Bind(this, onPage), [onEnded] { onEnded(false); });
}

void CreateChatViewComponent::OnBack() {
    foundation::PlayUiSound(data::SoundType::ClosePopup);
    ShowMenuBars(true);
    // At once, since another chat may open in this frame.
    SetActive(false);
    GetObject().Destroy();
}

}  // namespace dezaz::social
