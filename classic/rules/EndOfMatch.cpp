/*
 * Decides whether a side has won, stores and reports the winner, and turns the outcome of nights,
 * votes and shots into statistics. The win tests count the sides afresh at each call, and
 * CheckGameFinished takes the first that holds. The final statistics repeat those tests instead of
 * reading the stored winner, so the seats must still stand as they did at the end. Most results go
 * to the match's overall statistics, while a defused bomb or a good gunshot is credited to the
 * player himself.
 */
#include "classic/rules/GameLogicController.h"

#include "classic/model/GameModel.h"
#include "classic/rules/NightRecords.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {
namespace {

// A match among agents may run without the application around it.
void ReportResult(GameModel& model) {
    namespace events = foundation::micro_events;
    auto* bus = foundation::ServiceLocator::TryFind<foundation::EventManager>();
    if (!bus) return;
    // The first pair of events tells how the dezaz side fared, and an Independent win sends
    // neither. The second pair is about the player at myId, and exactly one of those goes out.
    if (model.winnerSide == TeamsideRole::Dezaz) bus->Propagate(events::MatchWinDezaz(), &model);
    if (model.winnerSide == TeamsideRole::Citizen) bus->Propagate(events::MatchLoseDezaz(), &model);
    if (model.playerController.IsOnSide(model.playerController.myId, model.winnerSide)) {
        bus->Propagate(events::MatchWin(), &model);
    } else {
        bus->Propagate(events::MatchLose(), &model);
    }
}

}  // namespace

int GameLogicController::SideCount(TeamsideRole side) const {
    return static_cast<int>(playerController.GetPlayerIdsByRoleSide(side).size());
}

// Equal numbers are enough: 2 dezaz against 2 citizens win, 2 against 3 do not. The test for more
// than 0 keeps 0 against 0 from counting as a win.
bool GameLogicController::HasDezazWon() const {
    const int dezaz = SideCount(TeamsideRole::Dezaz);
    return dezaz > 0 && dezaz >= SideCount(TeamsideRole::Citizen) && SideCount(TeamsideRole::Independent) == 0;
}

bool GameLogicController::HassCityWon() const {
    return playerController.GetPlayerIdsByRole(TeamsideRole::Dezaz).empty() &&
           SideCount(TeamsideRole::Independent) == 0;
}

// With no dezaz left the Independent wins however many citizens remain; otherwise the game must be
// down to three. The other two tests demand an Independent count of 0, so neither can hold
// together with this one.
bool GameLogicController::HasIndependentRoleWon() const {
    return SideCount(TeamsideRole::Independent) > 0 &&
           (SideCount(TeamsideRole::Dezaz) == 0 || playerController.GetInGameCount() <= 3);
}

// Returning false leaves winnerSide as it was. Each call that finds a winner sends the events
// again.
bool GameLogicController::CheckGameFinished() {
    if (HasDezazWon()) {
        gameModel.winnerSide = TeamsideRole::Dezaz;
    } else if (HassCityWon()) {
        gameModel.winnerSide = TeamsideRole::Citizen;
    } else if (HasIndependentRoleWon()) {
        gameModel.winnerSide = TeamsideRole::Independent;
    } else {
        return false;
    }
    // The winner must be stored by now, because the report reads it from the model.
    ReportResult(gameModel);
    return true;
}

void GameLogicController::UpdateFinalMatchStats() {
    const Seats dezaz = playerController.GetPlayerIdsByRole(TeamsideRole::Dezaz);
    const Seats others = playerController.GetPlayerIdsByRole(TeamsideRole::Citizen);
    const Seats& out = playerController.spectatorsId;
    // The handshake is tested before the clean sheet, so a win is recorded as one or the other,
    // never as both.
    const bool endedInHandshake = playerController.GetPlayingIds().size() == 2;
    if (HasDezazWon()) {
        if (endedInHandshake) {
            overalMatchStats.SetWinInHandShakeActAsDezaz(dezaz);
        } else if (!FindIf(out, [this](int seat) { return playerController.IsDezaz(seat); })) {
            // A clean sheet means that none of the winner's own side is among the spectators. One
            // dezaz out there, and a dezaz win adds nothing here.
            overalMatchStats.SetWinCleanSheetAsDezaz(dezaz);
        }
    } else if (HassCityWon()) {
        if (endedInHandshake) {
            overalMatchStats.SetWinInHandShakeActAsCitizen(playerController.TryRemoveGodFromList(others));
        } else if (!FindIf(out, [this](int seat) { return playerController.IsOnSide(seat, TeamsideRole::Citizen); })) {
            overalMatchStats.SetWinCleanSheetAsCitizen(others);
        }
    }
}

// A result that was not a success adds nothing. The revive needs a further test, because bringing
// back a foe can succeed too.
void GameLogicController::UpdateNightMatchStats(const NightResultsData& results) {
    TotalMatchStats& stats = overalMatchStats;
    if (Succeeded(results.doctorSuccess)) stats.AddSuccessfulHealAsDoctor();
    if (Succeeded(results.detectiveSuccess)) stats.AddInquirySuccessAsDetective();
    if (Succeeded(results.magicainSuccess)) stats.AddSuccesfulHealAsMagician();
    if (Succeeded(results.dezazKillSuccess)) stats.AddSuccessfulDezazShotAsDezaz();
    if (Succeeded(results.psychiatristSuccess)) stats.AddDezazSilenceAsPsychiatrist();
    if (Succeeded(results.tavroskAwakening)) stats.AddSuccessfulTavroskAwakening();
    if (Succeeded(results.bomberSuccess)) stats.SetSuccessfulBomber();
    if (Succeeded(results.gunnerGivingRealGunToCitizen)) stats.SetGunnerGiveRealGunToCitizen();
    if (Succeeded(results.thessamarRevivedSuccessfully) && SelectedRevivePlayerIsCitizen())
        stats.SetSuccessfulCitizenRevive();
}

bool GameLogicController::SelectedRevivePlayerIsCitizen() const {
    // The target comes from the stored night actions, so this must run before they are cleared or
    // replaced.
    const int revived = FirstTarget(playerController.nightActionsData, RoleList::Thessamar);
    return !playerController.IsDezaz(revived) && playerController.GetRoleType(revived) != RoleList::Murrovane;
}

// Selecting nobody cancels the vote, which is a success if no defendant is dezaz, and so also if
// there are no defendants. Selecting a dezaz counts as a direct exit, and selecting another player
// adds nothing.
void GameLogicController::UpdateMayorStats(const MayorAction& mayorAction, const Seats& inDefensePlayerIds) {
    if (!mayorAction.abilityUsed) return;
    const auto isDezaz = [this](int seat) { return playerController.IsDezaz(seat); };
    if (mayorAction.selectedId == nobody) {
        if (!FindIf(inDefensePlayerIds, isDezaz)) overalMatchStats.AddSuccessfulVoteCancelAsMayor();
    } else if (isDezaz(mayorAction.selectedId)) {
        overalMatchStats.AddDirectDezazExitAsMayor();
    }
}

void GameLogicController::UpdateDiffuserStats(int diffuserId, bool didDiffuseBomb) {
    PlayerModel* diffuser = playerController.GetPlayerById(diffuserId);
    // A seat without a player gives null here and is passed over.
    if (diffuser && didDiffuseBomb) diffuser->playerStats.AddSuccessfulDiffusingBomb();
}

// The sacrifice counts only if the last bomb carrier holds one of these four roles; saving another
// citizen adds nothing.
void GameLogicController::UpdateGuardianStats(bool hasGuardianSacrificed, int lastBombCarrierId) {
    using enum RoleList;
    const bool wasWorthIt =
        Contains(Roles{Doctor, Tavrosk, Professional, Detective}, playerController.GetRoleType(lastBombCarrierId));
    if (hasGuardianSacrificed && wasWorthIt) overalMatchStats.SetSacrificeForCitizen();
}

void GameLogicController::UpdateGunCarrier(int shooter, int shot) {
    // Only a citizen who hits a dezaz or an Independent is credited. A citizen who hits a citizen
    // gets nothing, nor does a shooter from another side.
    const bool hitFoe = playerController.IsOnSide(shot, TeamsideRole::Dezaz) ||
                        playerController.IsOnSide(shot, TeamsideRole::Independent);
    if (hitFoe && playerController.IsOnSide(shooter, TeamsideRole::Citizen))
        playerController.GetPlayerById(shooter)->playerStats.AddSuccessfulGunShot();
}

}  // namespace dezaz::classic
