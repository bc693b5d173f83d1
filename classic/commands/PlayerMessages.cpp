/*
 * Turns what the local player may do outside the script's steps into messages. A reaction goes
 * through the command flow's Send, while the rest are packed into a payload and handed to
 * messageSender with their kind. The host's StrategyActionsManager reads the same payloads and, in
 * a live match, refuses one whose acting seat is not the sender's, so the seats filled in here
 * must be right.
 */
#include "classic/commands/OnlineGamePlayStrategy.h"

#include "classic/flow/CommandFlow.h"
#include "classic/roles/IndependentRoles.h"

namespace dezaz::classic {

void OnlineGamePlayStrategy::SendReact(const std::string& react) {
    commandFlow->Send(
        SendReactCommandData{.ids = {commandFlow->currentSpeakerId, gameModel.playerController.myId}, .react = react});
}

void OnlineGamePlayStrategy::RequestChallenge(int getterId, int giverId) {
    messageSender.CreateMessageCommand(GetterGiver{getterId, giverId}, MessageOpcodes::RequestChallenge);
}

void OnlineGamePlayStrategy::AcceptChallenge(int getterId, int giverId) {
    // The exchange sets the flag and yields its old value, so the first call sends and a second
    // one returns here until a new speech clears the flag.
    if (std::exchange(alreadyChallenged, true)) return;
    messageSender.CreateMessageCommand(GetterGiver{getterId, giverId}, MessageOpcodes::AcceptChallenge);
}

void OnlineGamePlayStrategy::RequestGunCarrierAbility() {
    messageSender.CreateMessageCommand(gameModel.playerController.myId, MessageOpcodes::GunCarrierAbility);
}

void OnlineGamePlayStrategy::GunCarrierShot(int targetId) {
    if (targetId < 0) return;
    messageSender.CreateMessageCommand(SelectorSelected{gameModel.playerController.myId, targetId},
                                       MessageOpcodes::GunCarrierShot);
}

void OnlineGamePlayStrategy::SendEmote(int senderId, int getterId, const std::string& matchItemName) {
    messageSender.CreateMessageCommand(SendEmoteMessageData{senderId, getterId, matchItemName},
                                       MessageOpcodes::SendEmote);
}

// The uuid has to be the reporter's own: the host looks up the player who bears it and compares
// that player's seat with the sender's.
void OnlineGamePlayStrategy::SendReportGod(const std::string& uuid, int reasonIndex) {
    messageSender.CreateMessageCommand(GodReport{uuid, reasonIndex}, MessageOpcodes::SendGodReport);
}

void OnlineGamePlayStrategy::SendGodScore(int score) {
    messageSender.CreateMessageCommand(GodScore{score, gameModel.playerController.myId}, MessageOpcodes::SendGodScore);
}

void OnlineGamePlayStrategy::HandleSendingGodAction(GodAction action, int targetId) {
    const int me = gameModel.playerController.myId;
    if (me != gameModel.playerController.GetGodId()) return;
    messageSender.CreateMessageCommand(GodActionData{action, targetId, me}, MessageOpcodes::SendGodAbilityAction);
}

bool OnlineGamePlayStrategy::CanGodUseKickAbility() const {
    const GodRole* god = gameModel.playerController.GetGodRole();
    // The null test comes first, since there is no role to ask in a match without a game master.
    return god && god->CanGodUseKickAbility();
}

bool OnlineGamePlayStrategy::CanGodChallenge() const {
    const GodRole* god = gameModel.playerController.GetGodRole();
    return god && god->CanGodChallenge();
}

bool OnlineGamePlayStrategy::CanGodTakeVotePermission() const {
    const GodRole* god = gameModel.playerController.GetGodRole();
    return god && god->CanGodTakeVotePermission();
}

}  // namespace dezaz::classic
