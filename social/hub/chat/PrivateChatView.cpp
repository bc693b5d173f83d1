/*
 * Fills in the chat screen for a conversation with one player. Execute opens the record, then
 * settles whether the player may write: he needs to be a friend and, where the restriction is
 * active, to have a phone number. OnSend emits the text through the socket and leaves a pending
 * copy with the base, while history, friends and reports go through the social server.
 */
#include "social/hub/chat/PrivateChatView.h"

#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/user/presenters/OtherUserPresenter.h"
#include "data/user/services/UserServices.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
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
    // Both must hold: the restriction is switched on, and the account has no number.
    return ServiceLocator::Find<data::ChatPhoneNumberRestrictionActivationService>().IsActive() &&
           !ServiceLocator::Find<data::UserPhoneNumberCheckerService>().HasPhoneNumber();
}

// By it the server knows a message that it gets twice.
std::string CreteUniqueID(DateTime localNow) {
    const CivilTime now = localNow.ToCivil();
    // The parts are joined without padding. On 2024-03-05 at 14:07:09.042 the socket's id is
    // followed by 2024351479420, where 42 is the milliseconds and the last 0 is fixed.
    return Format("{}{}{}{}{}{}{}{}0", SocialSocket().MySocketId(), now.year, now.month, now.day, now.hour, now.minute,
                  now.second, localNow.ToUnixMilliseconds() % 1000);
}

// Makes a menu action that opens a question about this chat. The popup is opened only when the
// entry is chosen, and gets the opponent's id together with a way to close the chat.
template <class Question>
Action AskAboutChat(PrivateChatView& view, int opponentId) {
    return [opponentId, close = Action(Bind(&view, &PrivateChatView::OnBack))] {
        if (auto* popup = foundation::Popups().OpenPopup<Question>()) popup->Setup(opponentId, close);
    };
}

}  // namespace

REFLECT(PrivateChatView, Base(CreateChatViewComponent), player, notFriendNotice, phoneNumberGate,
        Operation(ShowMoreMenu), Operation(ShowProfile), Operation(AskForPhoneNumber))

void PrivateChatView::Execute(const ChatUser& opponent) {
    opponent_ = opponent;
    // Open needs a record, so the id is taken from the one that GetChat returns.
    Open(*PrivateChats(), PrivateChats()->GetChat(opponent).id);
    CheckFriendship();
    phoneNumberGate->SetActive(NeedsPhoneNumber());
    chatBox->SetAlpha(NeedsPhoneNumber() ? 0.75f : 1);
}

void PrivateChatView::OnDisabled() {
    CreateChatViewComponent::OnDisabled();
    // Removes a chat that was opened but holds no messages. Pending ones count as shown, so a chat
    // whose first message still waits keeps its record. The base has already disconnected, so the
    // removal cannot redraw this view.
    if (!Id().empty() && Shown().empty() && PrivateChats()) PrivateChats()->Remove(Id());
}

void PrivateChatView::ShowHeader(const ChatCache& chat) {
    // Name, avatar and theme come from the record rather than from opponent_, so a change there
    // shows at the next redraw.
    player->Present(data::OtherUserLook{opponent_.id, chat.name, chat.avatar, chat.profileTheme});
}

void PrivateChatView::BindRow(SceneObject& row, const SocketChatMessageModel& message) {
    using Delivery = SocialChatMessageView::Delivery;
    row.GetComponent<SocialChatMessageView>()->Setup(
        message, message.conflict ? Delivery::Pending : Delivery::Acknowledged, [id = message.id](Callback<bool> tell) {
            SocialServer().ReportChat([tell] { tell(true); }, [] { foundation::Toast(connectionFailedText); }, id);
        });
}

void PrivateChatView::OnSend() {
    // Checked here as well as in Execute, since Enter leads here too and the number may have been
    // added since.
    if (NeedsPhoneNumber()) return AskForPhoneNumber();
    // The event goes out once for each view, however many messages follow.
    if (!std::exchange(hasSentMessageInChat_, true))
        foundation::Events().Propagate(foundation::micro_events::OnSendMessageInChatAfterGame(), this);
    const std::string text = inputField->Text();
    if (text.empty()) return;
    const DateTime now = Time::UtcNow() + Time::LocalOffset();
    SocialSocket().Emit("chat", {{"recipient", Id()}, {"message", text}, {"gUid", CreteUniqueID(now)}});
    AddPending(text);
    // Emptied only after the text has been emitted and its pending copy added.
    inputField->SetText("");
}

void PrivateChatView::FetchOlderPage(const std::string& offset, OnPage onPage, Action onFail) {
    // A page begins with the offset's own message.
    SocialServer().ListChats([onPage](const ChatHistoryModel& page) { onPage(page.chatMessages); }, onFail,
                             {Id(), offset, ChatCache::chunkSize + 1});
}

void PrivateChatView::CheckFriendship() {
    // The stored friends list decides for the moment, so the chat box need not wait for the
    // server, whose answer then replaces this guess.
    SetIsFriend(Contains(data::Field<data::Friends>().value, opponent_.id));
    const auto onFriends = [this](const SocialUsers& friends) {
        SetIsFriend(HasPlayer(friends, opponent_.id));
        // Set only from the server's answer, so an outdated stored list cannot bring up the
        // notice.
        notFriendNotice->SetActive(!isFriend_);
    };
    const auto onFailed = [this] {
        foundation::Toast(friendCheckFailedText);
        // If friendship cannot be confirmed, the chat closes rather than going on with the stored
        // guess.
        OnBack();
    };
    SocialServer().GetFriendsFromServer(Bind(this, onFriends), Bind(this, onFailed));
}

void PrivateChatView::SetIsFriend(bool isFriend) {
    isFriend_ = isFriend;
    // Only the input goes away for someone who is not a friend; the messages stay readable.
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
