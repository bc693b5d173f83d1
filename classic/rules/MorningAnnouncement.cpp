/*
 * Turns the night's results and actions into the morning's announcement, and works out the ability
 * counters and the state of the gun. The results tell whether an ability was used and whether it
 * succeeded, the actions who did it to whom. GenerateDayAnnouncemntData leads: it gathers the
 * night's kills, voids the inquiry by them, then adds the players who were removed, and last the
 * Murrovane, so each step relies on the list as the earlier ones left it. A randomly drawn curse
 * is kept in the controller between calls.
 */
#include "classic/rules/GameLogicController.h"

#include "classic/model/GameModel.h"
#include "classic/model/UserInputs.h"
#include "classic/roles/RoleModel.h"
#include "classic/rules/NightRecords.h"
#include "classic/xp/IGameActionProcessor.h"

namespace dezaz::classic {
namespace {

// Drops negative values and repeats, so callers can pass on a lookup that found nobody, and a seat
// hit twice is named once.
void AddVictim(Seats& killed, int seat) {
    if (seat >= 0 && !Contains(killed, seat)) killed.push_back(seat);
}

// If seat 4 shoots seat 7, a success gives 7 and a failure gives 4, the shooter himself. A success
// is undone when the Magician succeeded on seat 4. Failure is tested first, so the Magician does
// not save a sniper who failed.
int SniperVictim(const NightResultsData& results, const NightActions& actions) {
    const RoleActionsData* shot = FirstAction(actions, RoleList::Professional);
    if (!shot || !WasUsed(results.sniperSuccess.first)) return nobody;
    if (!Succeeded(results.sniperSuccess.first)) return shot->selectorId;
    const bool wasDisabled =
        Succeeded(results.magicainSuccess) && FirstTarget(actions, RoleList::Magician) == shot->selectorId;
    return wasDisabled ? nobody : shot->selectedId;
}

int KestruneVictim(const NightResultsData& results, const NightActions& actions, const PlayerController& players) {
    // The filter keeps to the main action, as the same role can also file a letter, which is
    // looked up with IsSecondAbility.
    const RoleActionsData* shot = FirstAction(actions, RoleList::Kestrune, IsMainAction);
    if (!shot || !WasUsed(results.kestruneKillSuccess)) return nobody;
    if (Succeeded(results.kestruneKillSuccess)) return shot->selectedId;
    // The Thessamar turns the shot back.
    return players.GetRoleType(shot->selectedId) == RoleList::Thessamar ? shot->selectorId : nobody;
}

// The last gift that names both a player and a bullet.
void AnnounceGun(const NightActions& actions, DayAnnouncementData& morning) {
    // Stays Null when no gift passes the tests below.
    morning.bulletType = BulletType::Null;
    for (const RoleActionsData& action : actions) {
        const auto bullet = static_cast<BulletType>(action.abilityData);
        if (action.role != RoleList::Gunner || action.selectedId == nobody) continue;
        if (bullet != BulletType::Blank && bullet != BulletType::Real) continue;
        morning.gunCId = action.selectedId;
        morning.bulletType = bullet;
    }
}

bool HasAbilityData(const RoleActionsData& action) {
    return !IsMainAction(action);
}

bool IsWholeGuess(const RoleActionsData& action) {
    return action.IsSixthSense() && action.selectedId >= 0 && action.selectedRole != RoleList::Default;
}

// Tells whether tonight's action uses up one of the role's limited turns. For the Doctor only
// healing himself counts. For the DieHard selectedId is a yes, given as 1, and not a seat. By
// default a turn without a target costs nothing.
bool UsedLimitedAbility(const RoleActionsData& first, const NightActions& actions) {
    switch (first.role) {
        case RoleList::Doctor: return first.selectorId == first.selectedId;
        case RoleList::DieHard: return first.selectedId == 1;
        case RoleList::Bomber: return FirstAction(actions, first.role, HasAbilityData);
        // What is counted for the Gunner are his blanks.
        case RoleList::Gunner: return !FirstAction(actions, first.role, HasAbilityData);
        case RoleList::Pemberlow: return FirstAction(actions, first.role, IsNegotiation);
        case RoleList::Brontick: return FirstAction(actions, first.role, IsWholeGuess);
        default: return first.selectedId >= 0;
    }
}

}  // namespace

// A guess kills only if the seat really holds the named role. With several right guesses the first
// in the list is taken, and with none the answer is nobody.
int GameLogicController::CalculateIfAnybodySlaughtered() const {
    const RoleActionsData* guess = FindIf(playerController.nightActionsData, [this](const RoleActionsData& action) {
        return action.IsSixthSense() && playerController.GetRoleType(action.selectedId) == action.selectedRole;
    });
    return guess ? guess->selectedId : nobody;
}

// Shuffled, so that the order of the names does not tell who killed whom.
Seats GameLogicController::NightKills(const NightResultsData& results, const NightActions& actions) const {
    Seats killed;
    AddVictim(killed, SniperVictim(results, actions));
    if (Succeeded(results.dezazKillSuccess)) AddVictim(killed, CalculateDezazKillId(actions));
    AddVictim(killed, KestruneVictim(results, actions, playerController));
    // An awakening that was tried and failed costs the Tavrosk his own life.
    if (WasUsed(results.tavroskAwakening) && !Succeeded(results.tavroskAwakening))
        AddVictim(killed, playerController.GetPlayerIdByRole(RoleList::Tavrosk));
    Random::Shuffle(killed);
    return killed;
}

// Works on a copy, so the list stored by the caller keeps those who have left.
Seats GameLogicController::StillInGame(Seats named) const {
    std::erase_if(named, [this](int seat) { return !playerController.IsPlayerInGame(seat); });
    return named;
}

void GameLogicController::VoidInquiryOfDeadQuillard(NightResultsData& results, const Seats& killed) {
    // The record is changed in place in the player controller. Its role is kept, so a lookup by
    // role still finds an action for him.
    RoleActionsData* inquiry = FindIf(playerController.nightActionsData,
                                      [](const RoleActionsData& action) { return action.role == RoleList::Quillard; });
    if (!inquiry) return;
    if (!Contains(killed, playerController.GetPlayerIdByRole(RoleList::Quillard)) &&
        !Contains(killed, inquiry->selectedId))
        return;
    results.detectiveSuccess.reset();
    *inquiry = {.role = RoleList::Quillard};
}

DayAnnouncementData GameLogicController::GenerateDayAnnouncemntData(NightResultsData& results,
                                                                    const NightActions& actions) {
    DayAnnouncementData morning;
    AddVictim(morning.lastNightSlaughteredIds, CalculateIfAnybodySlaughtered());
    if (WasUsed(results.thessamarRevivedSuccessfully)) morning.revivedId = FirstTarget(actions, RoleList::Thessamar);
    if (morning.revivedId != nobody) {
        RegisterDeed({NightDeed::Kind::Resurrection, playerController.GetPlayerIdByRole(RoleList::Thessamar),
                      RoleList::Thessamar, playerController.GetRoleType(morning.revivedId), true});
    }
    if (const RoleActionsData* letter = FirstAction(actions, RoleList::Kestrune, IsSecondAbility))
        morning.kestruneLetter = letter->message;
    if (WasUsed(results.bomberSuccess)) morning.bombPass = playerController.bombPassword;
    AnnounceGun(actions, morning);
    morning.hasDieHardInquired = WasUsed(results.dieHardAbilityUsed);
    morning.godKickPlayerIds = StillInGame(playerController.godKickPlayerIds);

    // This is a reference into the announcement, so every seat added below is announced too.
    Seats& killed = morning.lastNightKilledIds = NightKills(results, actions);
    // Must come before the removed players are added: only a death in the night voids the inquiry,
    // not a removal by the moderator or the god.
    VoidInquiryOfDeadQuillard(results, killed);
    for (const int seat : StillInGame(gameModel.moderatorEliminatedPlayersModel.moderatorEliminatedPlayerIds))
        AddVictim(killed, seat);
    for (const int seat : morning.godKickPlayerIds) AddVictim(killed, seat);

    // The Murrovane goes down with the player he cursed.
    morning.cursedId = GetMurrovaneTargetId(actions);
    // Must come last, as the cursed player may be among the removed or the offline dead as well as
    // the night's victims. If seat 6 is cursed and the list is {2, 6}, a Murrovane at seat 9 makes
    // it {2, 6, 9}.
    if (Contains(killed, morning.cursedId) ||
        Contains(playerController.offlineModelList.GetOfflineDead(), morning.cursedId))
        AddVictim(killed, playerController.GetPlayerIdByRole(RoleList::Murrovane));
    return morning;
}

// The first rule that applies wins. A Murrovane disabled by the Magician keeps his old curse even
// if he filed a new one. Otherwise his own choice counts, and only without one do the later rules
// apply: expired when he is out, the old curse once he is exposed, and else a random seat.
int GameLogicController::GetMurrovaneTargetId(const NightActions& actions) {
    const int murrovane = playerController.GetPlayerIdByRole(RoleList::Murrovane);
    const MurrovaneInfo& info = gameModel.murrovaneInfo;
    if (murrovane == playerController.magicianDisabledId) return info.murrovaneCursedId;
    if (const RoleActionsData* curse = FirstAction(actions, RoleList::Murrovane)) return curse->selectedId;
    if (murrovane == nobody || !playerController.IsPlayerInGame(murrovane)) return expired;
    if (info.hasMurrovaneBeenExposed) return info.murrovaneCursedId;
    // Drawn once and kept, since a second draw could name another seat than the one already given
    // out.
    if (!drawnCurse_) drawnCurse_ = UserInputs::SelectRandomFromList(gameModel.GetAvailablePlayersForMurrovane());
    return *drawnCurse_;
}

// Gives the new totals without storing them, so asking twice gives the same answer. With 1 use
// behind him, a Doctor who heals himself tonight gets 2, and one who heals another stays at 1. A
// role that did not act or is not in the match has no entry.
RoleCounters GameLogicController::GetRoleDataUpdates() const {
    using enum RoleList;
    const NightActions& actions = playerController.nightActionsData;
    RoleCounters counters;
    for (const RoleList type :
         {Doctor, Psychiatrist, DieHard, Bomber, Tavrosk, Gunner, Professional, Pemberlow, Brontick, Quillard}) {
        const RoleActionsData* first = FirstAction(actions, type);
        const RoleModel* role = playerController.GetRole(type);
        if (first && role)
            counters[static_cast<int>(type)] = role->limitedAbilityUsed + UsedLimitedAbility(*first, actions);
    }
    return counters;
}

// Without a gift tonight the gun is left as it was.
void GameLogicController::CalculateGunCarrier(const NightResultsData& results, int gunCId, BulletType bulletType) {
    if (!results.gunnerGivingGun.isUsed) return;
    playerController.gunCarrierUsedRealGun = bulletType == BulletType::Real;
    playerController.SetGun(gunCId, bulletType);
}

// A disabled carrier's real bullet becomes a blank. This reads the current carrier, so tonight's
// gun must be handed over first. gunCarrierUsedRealGun keeps its value.
void GameLogicController::ChangeGunCarrierAbility() {
    if (playerController.gunCId == playerController.magicianDisabledId && playerController.gunType == BulletType::Real)
        playerController.gunType = BulletType::Blank;
}

}  // namespace dezaz::classic
