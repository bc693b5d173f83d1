/*
 * Fills the inspector's rows for spectators, seated players and seat requests. Each Setup shows
 * the member through ShowMember, then sets the buttons from the lobby's current state. As a row
 * may have served someone else before, button states are written both ways and not just switched
 * off. The click handlers copy the player or key but hold the lobby by reference, so it must still
 * exist when they run.
 */
#include "rooms/views/panels/RoomInspectorRows.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/tutorial/RoomTutorialInputGate.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/tutorial/RoomTutorialTargetBinder.h"
#include "rooms/tutorial/RoomTutorialTargetKeys.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "rooms/viewmodels/lobby/TutorialMembers.h"

namespace dezaz::rooms {

REFLECT(InLobbyRoomPlayerSpectatorView, Base(MemberCardView), clickButton, menuMark)
REFLECT(InLobbyRoomTablePlayerView, Base(MemberCardView), kickButton)
REFLECT(InLobbyRoomTablePlayerRequestView, Base(MemberCardView), acceptButton, rejectButton)

void InLobbyRoomPlayerSpectatorView::Setup(const std::string& key, const PlayerDto& player, RoomLobbyViewModel& lobby) {
    ShowMember(player, lobby);
    const bool hasMenu = !lobby.IsLocalPlayer(player);
    menuMark->SetActive(hasMenu);
    clickButton->SetInteractable(hasMenu);
    clickButton->SetListener(&lobby, [&lobby, player] {
        if (!RoomTutorialInputGate::AllowsAction(RoomTutorialStepId::PlayerActionEntry)) return;
        RoomLobbyNavigation& navigation = *Services().lobbyNavigation;
        lobby.IsLocalOwner() ? navigation.ShowSpectatorPlayerAction(player)
                             : navigation.ShowSpectatorGuestPlayerAction(player);
    });
    if (!lobby.IsTutorialLobby()) return;
    // The name is the target, the click button carries the action and the whole row is the
    // interaction area. Several rows can bind to this target key, so the one whose member key
    // matches TutorialSpectatorKey is marked as preferred.
    RoomTutorialTargetBinder::Attach(nameText->GetObject(), RoomTutorialTargetKeys::PlayerActionEntry,
                                     {.actionButton = clickButton.Get(),
                                      .preferredTarget = IdentityMatches(key, TutorialSpectatorKey),
                                      .interactionArea = &GetObject()});
}

void InLobbyRoomTablePlayerView::Setup(const std::string&, const PlayerDto& player, RoomLobbyViewModel& lobby) {
    ShowMember(player, lobby);
    // Hidden when the lobby rules out kicking this player, but merely disabled while a request is
    // being sent.
    kickButton->SetActive(lobby.CanKickTablePlayer(player));
    kickButton->SetInteractable(!lobby.IsRequestSending());
    kickButton->SetListener(&lobby, [&lobby, player] { lobby.KickTablePlayer(player); });
}

void InLobbyRoomTablePlayerRequestView::Setup(const std::string& key, const PlayerDto& player,
                                              RoomLobbyViewModel& lobby) {
    ShowMember(player, lobby);
    acceptButton->SetInteractable(!lobby.IsRequestSending());
    rejectButton->SetInteractable(!lobby.IsRequestSending());
    acceptButton->SetListener(&lobby, [&lobby, key] {
        // A refused tap stops before both calls, so the tutorial step is reported only after the
        // accept has gone to the lobby.
        if (!RoomTutorialInputGate::AllowsAction(RoomTutorialStepId::Requests)) return;
        lobby.AcceptTableJoinRequest(key);
        Tutorial().NotifyAction(RoomTutorialStepId::Requests);
    });
    rejectButton->SetListener(&lobby, [&lobby, key] {
        // Rejecting needs free interaction, while accepting is also checked against the Requests
        // step.
        if (RoomTutorialInputGate::AllowsFreeInteraction()) lobby.RejectTableJoinRequest(key);
    });
    RoomTutorialTargetBinder::Attach(acceptButton->GetObject(), RoomTutorialTargetKeys::RequestAcceptButton);
}

}  // namespace dezaz::rooms
