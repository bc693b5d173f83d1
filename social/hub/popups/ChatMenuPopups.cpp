/*
 * Carries out two confirmed choices, deleting a private chat and ending the friendship before
 * doing so. OkBtn dismisses the popup, raises the overlay and calls the virtual Confirm, so the
 * later steps work from copied values. The local chat is removed after the server has deleted its
 * conversation.
 */
#include "social/hub/popups/ChatMenuPopups.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/SocialServerManager.h"
#include "social/hub/link/SocialTexts.h"
#include "social/hub/popups/Popup_RemoveFriend.h"

namespace dezaz::social {

namespace {

void FailToRemoveChat() {
    data::Overlay().StopShowingLoadingOverlay();
    foundation::Toast(connectionFailedText);
}

}  // namespace

REFLECT(Popup_ChatMenuRemoveHistory, Base(SocialBasePopup), Operation(OkBtn))
REFLECT(Popup_ChatMenuRemoveFriend, Base(Popup_ChatMenuRemoveHistory))

void Popup_ChatMenuRemoveHistory::Setup(int opponentId, Action closeChat) {
    opponentId_ = opponentId;
    closeChat_ = std::move(closeChat);
}

void Popup_ChatMenuRemoveHistory::OkBtn() {
    Dismiss();
    data::Overlay().StartShowingLoadingOverlay();
    Confirm();
}

void Popup_ChatMenuRemoveHistory::Confirm() {
    RemoveHistory()();
}

Action Popup_ChatMenuRemoveHistory::RemoveHistory() const {
    const Action onDeleted = [id = opponentId_, closeChat = closeChat_] {
        Call(closeChat);
        PrivateChats()->Remove(ToText(id));
    };
    return [=, id = opponentId_] {
        SocialServer().DeleteConversation(data::AfterOverlay(onDeleted), FailToRemoveChat, id);
    };
}

void Popup_ChatMenuRemoveFriend::Confirm() {
    // Not wrapped in AfterOverlay, because a second request follows and the overlay has to stay up
    // until that one is answered.
    const Action onEnded = [id = opponentId_, removeHistory = RemoveHistory()] {
        ForgetFriend(id);
        removeHistory();
    };
    // A friendship that had already ended counts as success, so the history is still deleted.
    const auto onRefused = [onEnded](const std::string& reply) {
        HasFriendshipEnded(reply) ? onEnded() : FailToRemoveChat();
    };
    SocialServer().Unfriend(onEnded, onRefused, opponentId_);
}

}  // namespace dezaz::social
