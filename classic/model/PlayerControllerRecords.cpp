/*
 * Copies the player controller into a snapshot and back, and keeps the game master's allowances,
 * target and score. The TableState part travels whole, while seats, roles and the optional fields
 * are handled one by one. Restoring sets the seats and their roles first, because the steps after
 * that look roles up and derive further state from them.
 */
#include "classic/model/PlayerController.h"

#include <algorithm>

#include "classic/flow/CommandFlow.h"
#include "classic/model/GameModel.h"
#include "classic/ports/MatchScreenHooks.h"
#include "classic/roles/IndependentRoles.h"

namespace dezaz::classic {

// Does nothing at a table without a game master.
void PlayerController::ModifyGodRole(void (GodRole::*change)()) {
    if (GodRole* god = GetGodRole()) (god->*change)();
}

void PlayerController::ResetGodAllowances() {
    if (GodRole* god = GetGodRole()) god->used = {};
    godVotePermissionTakenIds.clear();
}

void PlayerController::SetGodTargetId(int targetId) {
    godTargetId = targetId == nobody ? gameModel.Flow().currentSpeakerId : targetId;
}

int PlayerController::GetGodTargetId() {
    // The default is stored at the first question, so the target stays with that speaker when the
    // turn moves on.
    if (godTargetId == nobody) SetGodTargetId(nobody);
    return godTargetId;
}

void PlayerController::UpdateGodScore(int score, int id) {
    // Scores come from other players, so their sum may not fit.
    std::int64_t sum = 0;
    // The sum is built afresh each time, so a corrected score is not counted twice: {1, 1, 1} with
    // 3 for one seat gives 5.
    for (GodScoreObject& entry : scoreObjects) {
        if (entry.playerId == id) entry.score = score;
        sum += entry.score;
    }
    godData.score = static_cast<int>(std::clamp<std::int64_t>(sum, INT32_MIN, INT32_MAX));
}

PlayerControllerData PlayerController::UpdateData() const {
    // Copies only the TableState base; the fields outside it follow one by one below.
    PlayerControllerData data = {{*this}};
    for (const PlayerModel& player : players) data.players.push_back(player.UpdateData());
    if (const GodRole* god = GetGodRole()) data.godUsedAbilitiesData = god->used;
    data.silencedId = silencedId;
    data.dayNumberWhenChoosingSilentCard = dayNumberWhenChoosingSilentCard;
    data.lastExitPlayerId = lastExitPlayerId;
    data.godData = godData;
    data.scoreObjects = scoreObjects;
    return data;
}

void PlayerController::RestoreData(const PlayerControllerData& data) {
    static_cast<TableState&>(*this) = data;
    for (const PlayerModelData& record : data.players) {
        const RoleList role = record.roleModelData.roleType;
        const bool isDealt = role != RoleList::Default;
        // userId is the index into players, so it must be a valid seat by now. Before the deal the
        // role is Default and the seat gets none.
        players[record.playerData.userId].RestoreData(
            record, isDealt ? gameModel.roleCardController.CreateRoleModel(role) : nullptr);
    }
    // The queue itself is not in the snapshot; it starts again from the seats with equal votes.
    InQueuePlayerList = playersWithEqualVotes;
    silencedId = data.silencedId.value_or(silencedId);
    dayNumberWhenChoosingSilentCard = data.dayNumberWhenChoosingSilentCard.value_or(dayNumberWhenChoosingSilentCard);
    lastExitPlayerId = data.lastExitPlayerId.value_or(lastExitPlayerId);
    godData = data.godData.value_or(godData);
    scoreObjects = data.scoreObjects.value_or(scoreObjects);

    if (GodRole* god = GetGodRole()) god->used = data.godUsedAbilitiesData.value_or(god->used);
    NoteRealGun();
    UpdateUnreportableRoles();
    CheckActivateHUDElements();
}

// Seated players may rate the game master from the second day on.
void PlayerController::CheckActivateHUDElements() {
    if (HasSeat(myId) && GetGodId() != nobody)
        gameModel.screen->SetGodScoreVisible(gameModel.dayCounter > 1 && myId != GetGodId());
}

}  // namespace dezaz::classic
