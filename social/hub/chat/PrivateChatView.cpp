#include "social/hub/chat/PrivateChatView.h"

#include <algorithm>

#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/user/presenters/OtherUserPresenter.h"
#include "data/user/services/UserServices.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/hub/chat/PaginateComponent.h"
#include "social/hub/chat/SocialChatMessageView.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/SocialServerManager.h"
#include "social/hub/link/SocialTexts.h"
#include "social/hub/link/SocketIOManager.h"
#include "social/hub/menus/SetupMenuComponent.h"
#include "social/hub/popups/ChatMenuPopups.h"

namespace dezaz::social {

namespace {

bool NeedsPhoneNumber() {
    using foundation::ServiceLocator;
    return ServiceLocator::Find<data::ChatPhoneNumberRestrictionActivationService>().IsActive() &&
           !ServiceLocator::Find<data::UserPhoneNumberCheckerService>().HasPhoneNumber();
}

// By it the server knows a message that it gets twice.
std::string CreteUniqueID(DateTime localNow) {
    const CivilTime now = localNow.ToCivil();
    return Format("{}{}{}{}{}{}{}{}0", SocialSocket().MySocketId(), now.year, now.month, now.day, now.hour, now.minute,
                  now.second, localNow.ToUnixMilliseconds() % 1000);
}

template <class Question>
Action AskAboutChat(PrivateChatView& view, int opponentId) {
    return [opponentId, close = Action(Bind(&view, &PrivateChatView::OnBack))] {
        if (auto* popup = foundation::Popups().OpenPopup<Question>()) popup->Setup(opponentId, close);
    };
}

}  // namespace

REFLECT(PrivateChatView, Base(CreateChatViewComponent), player, chatBox, notFriendNotice, emptyNotice, phoneNumberGate,
        Operation(ShowMoreMenu), Operation(ShowProfile), Operation(AskForPhoneNumber))

void PrivateChatView::Execute(const ChatUser& opponent) {
    opponent_ = opponent;
    id_ = ToText(opponent.id);
    ChatManager& chats = *PrivateChats();
    chats.currentChatView = id_;
    chats.GetChat(opponent).RemoveMessagesOutOfChunk();
    chats.Changed.Connect(this, &PrivateChatView::Redraw);
    chats.OwnMessageFiled.Connect(this, &PrivateChatView::OnOwnMessageFiled);
    Redraw();
    messages->Show<SocialChatMessageView>(shown_.size(), [this](auto& row, int index) { BindRow(row, shown_[index]); });

    pager->oldestId = [this] { return std::ssize(shown_) < ChatCache::chunkSize ? "" : shown_.front().id; };
    pager->loadPage = Bind(this, &PrivateChatView::LoadOlderPage);
    CheckFriendship();
    phoneNumberGate->SetActive(NeedsPhoneNumber());
    chatBox->SetAlpha(NeedsPhoneNumber() ? 0.5f : 1);
}

void PrivateChatView::OnDisabled() {
    ChatManager* chats = id_.empty() ? nullptr : PrivateChats();
    if (!chats) return;
    chats->Changed.Disconnect(this);
    chats->currentChatView.clear();
    const ChatCache* chat = chats->Find(id_);
    chat && chat->messages.empty() && pending_.empty() ? chats->Remove(id_) : chats->UpdateChatListCache();
}

void PrivateChatView::Redraw() {
    const ChatCache* chat = PrivateChats()->Find(id_);
    if (!chat) return;
    PrivateChats()->ReadChat(id_);
    player->Present(data::OtherUserLook{opponent_.id, chat->name, chat->avatar, chat->profileTheme});

    const std::string firstId = shown_.empty() ? "" : shown_.front().id;
    const size_t oldCount = shown_.size();
    shown_ = chat->messages;
    const auto first = std::ranges::find(shown_, firstId, &SocketChatMessageModel::id);
    const bool isTrimmed = first == shown_.end();
    if (!isTrimmed) messages->Prepend(first - shown_.begin());
    shown_.insert(shown_.end(), pending_.begin(), pending_.end());
    messages->SetCount(shown_.size());
    if (isTrimmed && shown_.size() < oldCount) messages->ScrollToEnd();
    emptyNotice->SetActive(shown_.empty());
}

void PrivateChatView::BindRow(SocialChatMessageView& row, const SocketChatMessageModel& message) const {
    using Delivery = SocialChatMessageView::Delivery;
    row.Setup(
        message, message.conflict ? Delivery::Pending : Delivery::Acknowledged, [id = message.id](Callback<bool> tell) {
            SocialServer().ReportChat([tell] { tell(true); }, [] { foundation::Toast(connectionFailedText); }, id);
        });
}

void PrivateChatView::OnSend() {
    if (NeedsPhoneNumber()) return AskForPhoneNumber();
    if (!std::exchange(hasSentMessageInChat_, true))
        foundation::Events().Propagate(foundation::micro_events::OnSendMessageInChatAfterGame(), this);
    const std::string text = inputField->Text();
    if (text.empty()) return;
    const DateTime now = Time::UtcNow() + Time::LocalOffset();
    SocialSocket().Emit("chat", {{"recipient", id_}, {"message", text}, {"gUid", CreteUniqueID(now)}});
    pending_.push_back({{.message = text, .dateTime = now, .isMyMessage = true}, true});
    inputField->SetText("");
    Redraw();
    messages->ScrollToEnd();
}

// The acknowledgement does not say which message it is for, and the server may have changed the text.
void PrivateChatView::OnOwnMessageFiled(const std::string& chatId, const SocketChatMessageModel& message) {
    if (chatId != id_ || pending_.empty()) return;
    const auto same = std::ranges::find(pending_, message.message, &SocketChatMessageModel::message);
    pending_.erase(same == pending_.end() ? pending_.begin() : same);
}

void PrivateChatView::LoadOlderPage(const std::string& offset, Callback<bool> onEnded) {
    const auto onPage = [=, this](const ChatHistoryModel& page) {
        ChatCache* chat = PrivateChats()->Find(id_);
        // After a trim the page would leave a gap.
        if (chat && !chat->messages.empty() && chat->messages.front().id == offset &&
            chat->TakeOlderPage(page.chatMessages) > 0)
            PrivateChats()->UpdateChatListCache();
        Redraw();
        onEnded(true);
    };
    // A page begins with the offset's own message.
    SocialServer().ListChats(Bind(this, onPage), [onEnded] { onEnded(false); },
                             {id_, offset, ChatCache::chunkSize + 1});
}

void PrivateChatView::CheckFriendship() {
    SetIsFriend(Contains(data::Field<data::Friends>().value, opponent_.id));
    const auto onFriends = [this](const SocialUsers& friends) {
        SetIsFriend(HasPlayer(friends, opponent_.id));
        notFriendNotice->SetActive(!isFriend_);
    };
    const auto onFailed = [this] {
        foundation::Toast(friendCheckFailedText);
        OnBack();
    };
    SocialServer().GetFriendsFromServer(Bind(this, onFriends), Bind(this, onFailed));
}

void PrivateChatView::SetIsFriend(bool isFriend) {
    isFriend_ = isFriend;
    chatBox->SetActive(isFriend);
}

void PrivateChatView::ShowMoreMenu() {
    SetupMenuComponent::For(*this).Show(
        {{"حذف دوست", "icons/broken-heart",
          isFriend_ ? AskAboutChat<Popup_ChatMenuRemoveFriend>(*this, opponent_.id) : nullptr},
         {"پاک کردن سابقه", "icons/wastebasket", AskAboutChat<Popup_ChatMenuRemoveHistory>(*this, opponent_.id)}});
}

void PrivateChatView::ShowProfile() {
    profileTap_.Open(this, opponent_.id, std::nullopt);
}

void PrivateChatView::AskForPhoneNumber() {
    data::OpenMessagePopup().Setup("ثبت شماره موبایل",
                                   "برای استفاده از چت، ابتدا باید شماره موبایل خود را به حساب کاربری اضافه کنید.");
}

}  // namespace dezaz::social
