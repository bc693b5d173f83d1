#include "classic/commands/catalogue/GodActions.h"

#include "classic/flow/CommandFlow.h"
#include "classic/model/GameModel.h"
#include "classic/ports/ICommonPort.h"
#include "classic/roles/IndependentRoles.h"
#include "engine/base/Lists.h"

namespace dezaz::classic {

namespace {

bool CanBeKicked(const PlayerController& players, int seat) {
    return seat != players.GetGodId() && players.IsPlayerInGame(seat);
}

void ExposeKickedMurrovane(GameModel& gameModel, int seat) {
    gameModel.playerController.AddToExposedRolePlayers(seat);
    gameModel.murrovaneInfo.hasMurrovaneBeenExposed = true;
    gameModel.murrovaneInfo.ClearCursed();
    gameModel.GetCommonPort().AnnounceExposingMurrovane(seat, [] {});
    gameModel.GetCommonPort().ClearMurrovaneCursed();
}

bool KickAtOnce(GameModel& gameModel, int seat) {
    PlayerController& players = gameModel.playerController;
    if (!CanBeKicked(players, seat)) return false;
    // A kick that was set for the morning is only brought forward.
    if (!RemoveFirst(players.godKickPlayerIds, seat)) {
        players.ModifyGodRole(&GodRole::AddGodKickUse);
        gameModel.thessamarInfo.AddPlayerIdToUnavailablePlayersList(seat);
    }
    if (players.GetRoleType(seat) == RoleList::Murrovane) ExposeKickedMurrovane(gameModel, seat);
    // Whoever has been voted out may still have his card to play, and then remains the next to leave.
    const int leaving = players.lastExitPlayerId;
    players.AddSpectator(seat);
    if (leaving != nobody && players.IsPlayerInGame(leaving)) players.lastExitPlayerId = leaving;
    std::erase(players.InQueuePlayerList, seat);
    std::erase(players.inDefensePlayerIds, seat);
    gameModel.finalVotes.Erase(seat);
    // A shot that he has fired still hits at the end of the turn.
    if (players.gunCId == seat && gameModel.Flow().onCompleteVoice != FlowStep::AnnounceGunCarrierShotResult)
        players.ClearGun();
    players.SetGodTargetId(nobody);
    gameModel.GetCommonPort().SetDead(seat, /*isGodAct=*/true);
    gameModel.GetCommonPort().ResetPlayerOptions(seat);
    return true;
}

bool KickInTheMorning(GameModel& gameModel, int seat) {
    PlayerController& players = gameModel.playerController;
    if (!CanBeKicked(players, seat) || Contains(players.godKickPlayerIds, seat)) return false;
    gameModel.thessamarInfo.AddPlayerIdToUnavailablePlayersList(seat);
    players.godKickPlayerIds.push_back(seat);
    players.ModifyGodRole(&GodRole::AddGodKickUse);
    return true;
}

void TakeVote(PlayerController& players, int seat) {
    if (seat == players.GetGodId() || Contains(players.godVotePermissionTakenIds, seat)) return;
    players.godVotePermissionTakenIds.push_back(seat);
    players.ModifyGodRole(&GodRole::AddGodVotePermissionUse);
}

// A second request withdraws the first. On the blind day it is the speech that counts, not the request.
void ToggleGodsTurn(GameModel& gameModel) {
    // The queue now holds those to be voted on, and no turn is left for him to take.
    const GameStates phase = gameModel.Checker().GetCurrentGameState();
    if (phase == GameStates::InitialVote || phase == GameStates::FinalVote) return;
    PlayerController& players = gameModel.playerController;
    const bool isWithdrawn = RemoveFirst(players.InQueuePlayerList, players.GetGodId());
    if (!isWithdrawn) players.AddToInQueuePlayers(players.GetGodId(), 0);
    if (gameModel.dayCounter > 0)
        players.ModifyGodRole(isWithdrawn ? &GodRole::RemoveGodChallengeUse : &GodRole::AddGodChallengeUse);
}

}  // namespace

bool ApplyGodAction(GameModel& gameModel, const GodActionData& action) {
    switch (action.act) {
        case GodAction::InstantKick: return KickAtOnce(gameModel, action.getter);
        case GodAction::EndOfNightKick: return KickInTheMorning(gameModel, action.getter);
        case GodAction::VotePermission: TakeVote(gameModel.playerController, action.getter); return true;
        case GodAction::SpeakPermission: ToggleGodsTurn(gameModel); return true;
        default: return true;
    }
}

}  // namespace dezaz::classic
