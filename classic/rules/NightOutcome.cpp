/*
 * Works out what one night's actions come to and hands the notable deeds to the XP system.
 * HandleNightCalculations settles the bomb, finds the dezaz target and builds a NightJudge, which
 * resolves the heal, the Kestrune's target and the sixth sense once and weighs the other actions
 * against them. Judge turns this into NightResultsData, while Deeds lists the same night for the
 * action processor. The bomb must be settled first, because the judge reads its carrier from the
 * PlayerController. Judging only reads the shields; SpendShields uses them up afterwards, as a
 * step of its own.
 */
#include "classic/rules/GameLogicController.h"

#include "classic/model/GameModel.h"
#include "classic/roles/RoleModel.h"
#include "classic/rules/NightRecords.h"
#include "classic/xp/IGameActionProcessor.h"
#include "engine/base/Log.h"

namespace dezaz::classic {
namespace {

constexpr AbilityUse notUsed = {};

// A target of nobody gives notUsed whatever success says. The success argument is worked out
// before this check, so callers look up roles and sides for nobody as well, and those lookups must
// put up with it.
AbilityUse UseOn(int target, bool success) {
    return target == nobody ? notUsed : AbilityUse{true, success};
}

bool IsSixthSenseGuess(const RoleActionsData& action) {
    return action.IsSixthSense();
}

// The record of the highest-ranking dezaz player who shot. The boss's sixth sense takes the place of his shot.
const RoleActionsData* FindDezazShot(const NightActions& actions) {
    // The order of the list is the rank. A role whose first main action names nobody is passed
    // over, so a Magician's shot counts when the boss chose nobody.
    for (const RoleList role : {RoleList::Brontick, RoleList::Pemberlow, RoleList::Magician, RoleList::NormalDezaz}) {
        // IsMainAction lets through only an abilityData of 0, so a negotiation (below 0) or a
        // disabling (above 0) is not taken for a shot.
        const RoleActionsData* shot = FirstAction(actions, role, IsMainAction);
        if (shot && shot->selectedId != nobody) return shot;
    }
    return nullptr;
}

// Weighs the actions of one night against each other.
class NightJudge {
public:
    // Keeps references to the controller and the action list, so the judge must not outlive
    // either.
    NightJudge(const PlayerController& players, const NightActions& actions, int dezazKillId)
        : players_(players), actions_(actions), dezazKillId_(dezazKillId) {}

    NightResultsData Judge() const {
        NightResultsData results;
        // Records are judged in list order, and one that writes a field already set replaces it.
        for (const RoleActionsData& action : actions_) JudgeAction(action, results);
        // The heal and the Thessamar both stop this shot. If the Kestrune shot at nobody, UseOn
        // makes it not used, whatever the comparison with the healed seat gives.
        results.kestruneKillSuccess =
            UseOn(kestruneKillId_, kestruneKillId_ != healedId_ && !Is(kestruneKillId_, RoleList::Thessamar));
        const bool wroteLetter = FirstAction(actions_, RoleList::Kestrune, IsSecondAbility) != nullptr;
        results.kestruneLetterSuccess = {wroteLetter, wroteLetter};
        const auto [kill, shieldHit] = DezazKill();
        results.dezazKillSuccess = kill;
        // Must follow the loop, which fills sniperSuccess. The list has two entries even when no
        // shield was hit; SpendShields skips NoOne.
        results.whosShield = {shieldHit, results.sniperSuccess.second};
        return results;
    }

    std::vector<NightDeed> Deeds() const {
        using enum NightDeed::Kind;
        std::vector<NightDeed> deeds;
        const auto add = [&](NightDeed::Kind kind, RoleList role, int target, bool succeeded) {
            // The owner is found by role, not taken from the record. A deed is dropped when the
            // role has no holder or the deed has no target.
            const int owner = players_.GetPlayerIdByRole(role);
            if (owner != nobody && target != nobody)
                deeds.push_back({kind, owner, role, players_.GetRoleType(target), succeeded, target});
        };
        const int sniperShotId = FirstTarget(actions_, RoleList::Professional);
        add(SixthSense, RoleList::Brontick, FirstTarget(actions_, RoleList::Brontick, IsSixthSenseGuess),
            sixthSense_.success);
        add(BossShot, RoleList::Brontick, FirstTarget(actions_, RoleList::Brontick, IsMainAction), true);
        if (const AbilityUse disabling = MagicianDisabling(); disabling.isUsed)
            add(Disabling, RoleList::Magician, FirstTarget(actions_, RoleList::Magician), disabling.success);
        // The shot may come from any of the four ranks, so the role is read from the record that
        // FindDezazShot chose.
        if (const RoleActionsData* shot = FindDezazShot(actions_))
            add(DezazShot, shot->role, dezazKillId_, dezazKillId_ != healedId_);
        add(QuillardInquiry, RoleList::Quillard, FirstTarget(actions_, RoleList::Quillard), true);
        add(Heal, RoleList::Doctor, healedId_, healedId_ == dezazKillId_ || healedId_ == sniperShotId);
        add(ProfessionalShot, RoleList::Professional, sniperShotId, true);
        return deeds;
    }

private:
    using ShotResult = std::pair<AbilityUse, ShieldOwner>;

    bool Is(int seat, RoleList role) const { return players_.GetRoleType(seat) == role; }
    bool IsOneOf(int seat, const Roles& roles) const { return Contains(roles, players_.GetRoleType(seat)); }
    bool IsDezazInGame(int seat) const { return players_.IsDezaz(seat) && players_.IsPlayerInGame(seat); }
    // The boss counts even when he is out of the game; the other dezaz must still be in it.
    bool IsDezazOrBoss(int seat) const { return IsDezazInGame(seat) || Is(seat, RoleList::Brontick); }
    // Is comes first, so GetRole is dereferenced only for a seat that holds the role.
    bool IsShielded(int seat, RoleList role) const { return Is(seat, role) && players_.GetRole(seat)->HasShield(); }

    // Those whom it pays the dezaz to stop.
    bool HasStrongAbility(int seat) const {
        using enum RoleList;
        return IsOneOf(seat, {Kestrune, Doctor, Tavrosk, Professional, Detective});
    }

    void JudgeAction(const RoleActionsData& action, NightResultsData& results) const {
        const int target = action.selectedId;
        switch (action.role) {
            case RoleList::Detective:
            case RoleList::Quillard: results.detectiveSuccess = UseOn(target, IsDezazInGame(target)); break;
            // Here selectedId is an answer and not a seat: 1 means that he used his ability.
            case RoleList::DieHard: results.dieHardAbilityUsed = {target == 1, false}; break;
            case RoleList::Bomber:
                // Judged by the carrier that SettleBomb stored, not by this record's own target,
                // since the Bomber may have several records.
                results.bomberSuccess = UseOn(players_.bombId, HasStrongAbility(players_.bombId));
                break;
            case RoleList::Magician: results.magicainSuccess = MagicianDisabling(); break;
            case RoleList::Psychiatrist: results.psychiatristSuccess = UseOn(target, IsDezazOrBoss(target)); break;
            case RoleList::Gunner: JudgeGun(action, results); break;
            case RoleList::Doctor: results.doctorSuccess = Healing(); break;
            case RoleList::Professional: results.sniperSuccess = SniperShot(target); break;
            case RoleList::Tavrosk: results.tavroskAwakening = Awakening(); break;
            case RoleList::Thessamar: results.thessamarRevivedSuccessfully = UseOn(target, true); break;
            default: break;
        }
    }

    void JudgeGun(const RoleActionsData& action, NightResultsData& results) const {
        const bool isReal = action.abilityData == static_cast<int>(BulletType::Real);
        results.gunnerGivingGun = {true, isReal};
        // A blank given to a citizen yields {true, false}; a gun with no receiver yields notUsed.
        results.gunnerGivingRealGunToCitizen =
            UseOn(action.selectedId, isReal && players_.IsOnSide(action.selectedId, TeamsideRole::Citizen));
    }

    AbilityUse SixthSenseAbility() const {
        const RoleActionsData* guess = FirstAction(actions_, RoleList::Brontick, IsSixthSenseGuess);
        // A guess that names no role, or a seat without one, leaves the ability unused, and
        // DezazKill then goes through its ordinary checks.
        if (!guess || guess->selectedRole == RoleList::Default || Is(guess->selectedId, RoleList::Default))
            return notUsed;
        // Calling the Gunner a Gunner gives {true, true}, calling him a Doctor {true, false}. The
        // Kestrune gives {true, false} even when rightly named.
        return {true, Is(guess->selectedId, guess->selectedRole) && guess->selectedRole != RoleList::Kestrune};
    }

    AbilityUse MagicianDisabling() const {
        using enum RoleList;
        const int target = FirstTarget(actions_, Magician);
        // These targets leave the ability unused, whereas a plain citizen gives a used ability
        // that failed. The Quillard is added below for the Magician alone, so a bomb on him does
        // not succeed.
        if (IsOneOf(target, {Brontick, Magician, Pemberlow, NormalDezaz})) return notUsed;
        return UseOn(target, HasStrongAbility(target) || Is(target, Quillard));
    }

    AbilityUse Healing() const {
        // A used sixth sense makes the heal fail even on the right seat, in step with DezazKill,
        // which asks the guess before the heal.
        return UseOn(healedId_, !sixthSense_.isUsed && (healedId_ == dezazKillId_ || healedId_ == kestruneKillId_));
    }

    AbilityUse Awakening() const {
        const int target = FirstTarget(actions_, RoleList::Tavrosk);
        return UseOn(target, !Is(target, RoleList::Kestrune) && !IsDezazOrBoss(target));
    }

    // A shot that harms nobody counts as not used; a used one that fails costs the Professional his life.
    ShotResult SniperShot(int target) const {
        if (IsShielded(target, RoleList::Brontick)) return {notUsed, ShieldOwner::Dravok};
        const bool isDezaz = players_.IsDezaz(target);
        // Only a healed dezaz spares the Professional here. A healed citizen falls through to the
        // last line and gives {true, false}, which is a miss.
        if (Is(target, RoleList::Murrovane) || (isDezaz && target == healedId_)) return {notUsed, ShieldOwner::NoOne};
        return {UseOn(target, isDezaz), ShieldOwner::NoOne};
    }

    ShotResult DezazKill() const {
        const auto result = [this](bool success, ShieldOwner shield = ShieldOwner::NoOne) {
            return ShotResult(UseOn(dezazKillId_, success), shield);
        };
        // The order of these checks decides the outcome. A used guess overrides the heal, the
        // Murrovane's immunity and the shields. The heal comes before the shields, so a healed
        // player keeps his shield for another night. When nobody shot and nobody was healed, the
        // two ids are equal and UseOn still returns notUsed.
        if (sixthSense_.isUsed) return result(sixthSense_.success);
        if (dezazKillId_ == healedId_ || Is(dezazKillId_, RoleList::Murrovane)) return result(false);
        if (IsShielded(dezazKillId_, RoleList::Professional)) return result(false, ShieldOwner::Professional);
        if (IsShielded(dezazKillId_, RoleList::Brontick)) return result(false, ShieldOwner::Dravok);
        return result(true);
    }

    // Members are initialised in this order. The last three read players_ and actions_, so those
    // two must stay above them.
    const PlayerController& players_;
    const NightActions& actions_;
    const int dezazKillId_;
    const int healedId_ = FirstTarget(actions_, RoleList::Doctor);
    const int kestruneKillId_ = FirstTarget(actions_, RoleList::Kestrune, IsMainAction);
    const AbilityUse sixthSense_ = SixthSenseAbility();
};

}  // namespace

int GameLogicController::GetMagicianSelectedIdForSecondPartOfTheNight() const {
    // Reads the stored actions and not a parameter, so nightActionsData must hold this night's
    // list before the call.
    return FirstTarget(playerController.nightActionsData, RoleList::Magician, IsSecondAbility);
}

int GameLogicController::GetTavroskSelectedId() const {
    return FirstTarget(playerController.nightActionsData, RoleList::Tavrosk);
}

int GameLogicController::CalculateDezazKillId(const NightActions& actions) const {
    const RoleActionsData* shot = FindDezazShot(actions);
    return shot ? shot->selectedId : nobody;
}

NightResultsData GameLogicController::HandleNightCalculations(const NightActions& actions) {
    // Drops the curse kept from an earlier calculation, so that it cannot stand for this night's.
    drawnCurse_.reset();
    SettleBomb(actions);
    const NightJudge judge(playerController, actions, CalculateDezazKillId(actions));
    if (gameModel.ActionProcessor) {
        for (const NightDeed& deed : judge.Deeds()) RegisterDeed(deed);
    }
    return judge.Judge();
}

// The night's outcome never depends on the XP system.
void GameLogicController::RegisterDeed(const NightDeed& deed) {
    // Each deed is guarded on its own: a failure is logged and the next deed is still registered.
    if (gameModel.ActionProcessor) RunLoggingFailure([&] { gameModel.ActionProcessor->Register(deed); });
}

void GameLogicController::SettleBomb(const NightActions& actions) {
    // Only an abilityData from 1 to 4 makes a bomb. With the records (doctor, 3) and (tavrosk, 0),
    // the doctor carries it with password 3. Without a bomb, nobody and -1 overwrite what the
    // night before left.
    const RoleActionsData* bomb = FirstAction(actions, RoleList::Bomber, IsBomb);
    playerController.SetBombId(bomb ? bomb->selectedId : nobody);
    playerController.SetLastBombCarrierId(playerController.bombId);
    playerController.SetBombPassword(bomb ? bomb->abilityData : -1);
    // 0 lies outside the passwords 1 to 4, so it stands for no choice yet.
    playerController.bombSelectedPassword = 0;
}

void GameLogicController::SpendShields(const NightResultsData& results) {
    for (const ShieldOwner owner : results.whosShield) {
        if (owner != ShieldOwner::Dravok && owner != ShieldOwner::Professional) continue;
        // The table may have no holder of the role, hence the null check below.
        RoleModel* role =
            playerController.GetRole(owner == ShieldOwner::Dravok ? RoleList::Brontick : RoleList::Professional);
        if (role) role->UseShield();
    }
}

}  // namespace dezaz::classic
