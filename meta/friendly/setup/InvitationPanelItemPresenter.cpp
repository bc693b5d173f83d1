/*
 * Shows one invitation and carries out its answer. Accepting goes through the join flow first and
 * tells the backend only once the player may enter; declining sends one request. Either way the
 * item starts to shrink without waiting for a reply, so whatever comes later works on copies. The
 * badge is told to update when the answer is settled.
 */
#include "meta/friendly/setup/InvitationPanelItemPresenter.h"

#include "data/assets/resolution/AvatarSprite.h"
#include "data/services/loading/SendUnderOverlay.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"
#include "meta/friendly/FriendlyMatchMetaManager.h"
#include "meta/friendly/LobbyRequests.h"
#include "meta/friendly/Popup_Lobby.h"
#include "meta/friendly/setup/LobbyPrices.h"

namespace dezaz::meta {
namespace {

void UpdateInviteBadge() {
    FriendlyLists().OnUpdateInviteBadge.Emit();
}

// The item is gone by now. The player is in the lobby, so it opens whatever the backend says.
void EnterAcceptedLobby(const AddFriendDto& invitation, const Action& onJoined) {
    const auto open = server::IgnoringReply([invitation, onJoined] {
        Call(onJoined);
        Popup_Lobby::OpenAsGuest(SetupLobby::FriendlyMatch, invitation.FriendName, invitation.AvatarFace);
        UpdateInviteBadge();
    });
    data::SendUnderOverlay(std::make_shared<AcceptInvitationRequest>(invitation.InvitationId), open, open);
}

}  // namespace

REFLECT(InvitationPanelItemPresenter, avatarFace, inviterDescriptionText, lobbyCostStatusText, costAmountForAcceptText,
        Operation(AcceptRequestHandler), Operation(DeclineRequestHandler))

void InvitationPanelItemPresenter::FillData(const AddFriendDto& invitation) {
    invitation_ = invitation;
    avatarFace->SetSprite(data::AvatarSprite(invitation.AvatarFace));
    inviterDescriptionText->SetText("بازیکن  " + invitation.FriendName + " شما را به بازی دعوت کرده است");
    // A shared lobby costs the guest his own share; otherwise the owner pays and the guest enters
    // free.
    lobbyCostStatusText->SetText(invitation.IsShared ? "هزیه بازی به صورت دنگی دونگی حساب شده است"
                                                     : "هزینه از طرف سازنده بازی حساب شده است");
    costAmountForAcceptText->SetText(invitation.IsShared ? "بزن بریم " + PersianNumber(LobbySharePrice()) + "\"سکه\""
                                                         : "بزن بریم (رایگان)");
}

void InvitationPanelItemPresenter::AcceptRequestHandler() {
    // Set by whichever button comes first, so a second tap, or the other button during the
    // shrinking, does nothing.
    if (std::exchange(isAnswered_, true)) return;
    // Copies, since the item is gone after 0.4 s and joining may take longer.
    const auto enter = [invitation = invitation_, onJoined = onJoined] { EnterAcceptedLobby(invitation, onJoined); };
    FriendlyFlow().TryJoinALobby(SetupLobby::FriendlyMatch, invitation_.LobbyId, enter, UpdateInviteBadge);
    ScaleView();
}

void InvitationPanelItemPresenter::DeclineRequestHandler() {
    if (std::exchange(isAnswered_, true)) return;
    // The badge is refreshed after a failure too, as the item leaves the list either way.
    const auto onAnswer = server::IgnoringReply(UpdateInviteBadge);
    std::make_shared<DeclineInvitationRequest>(invitation_.InvitationId)->SendRequest(onAnswer, onAnswer);
    ScaleView();
}

void InvitationPanelItemPresenter::ScaleView() {
    Tweens::Scale(GetObject(), 0.f, 0.4f).SetEase(Ease::InOutExpo).OnComplete([this] {
        // The list must drop its reference while the item still exists.
        Call(onRemoved);
        GetObject().Destroy();
    });
}

}  // namespace dezaz::meta
