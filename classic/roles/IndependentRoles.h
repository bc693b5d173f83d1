/*
 * Adds four kinds of RoleModel. Two of them override just the night parts in which they wake, and
 * the base answers the other parts with a bare countdown. The game master's role holds counters
 * instead: a caller asks the matching Can method first and then calls the Add method, which checks
 * no limit itself.
 */
#pragma once

#include "classic/model/PlayerControllerData.h"
#include "classic/roles/RoleModel.h"

namespace dezaz::classic {

class MurrovaneRole final : public RoleModel {
public:
    using RoleModel::RoleModel;

    void WaitForIntroNightAction(const NightPart& part) override;
    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;
    // KestruneRole leaves this to the base, so he reports None and not Independent.
    TeamsideRole Side() const override { return TeamsideRole::Independent; }

private:
    void OfferCurse(const NightPart& part);
};

// Belongs to no side, so no list of targets that is made by side holds him.
class KestruneRole final : public RoleModel {
public:
    using RoleModel::RoleModel;

    void WaitForFirstPartOfTheNightAction(const NightPart& part) override;
    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;
};

// The game master. His counters start anew every morning.
class GodRole final : public RoleModel {
public:
    using RoleModel::RoleModel;

    bool HasAction() const override { return false; }
    bool CanGodUseKickAbility() const { return used.kickAbilityUsed < maxKickLimit; }
    bool CanGodChallenge() const { return used.challengeUsed < maxChallengeLimit; }
    bool CanGodTakeVotePermission() const { return used.votePermissionAbilityUsed < maxVotePermissionLimit; }
    void AddGodKickUse() { ++used.kickAbilityUsed; }
    void AddGodChallengeUse() { ++used.challengeUsed; }
    // The comparison counts as 1 or 0, so 2 becomes 1 and 0 stays 0.
    void RemoveGodChallengeUse() { used.challengeUsed -= used.challengeUsed > 0; }
    void AddGodVotePermissionUse() { ++used.votePermissionAbilityUsed; }

    static constexpr int maxKickLimit = 2;
    static constexpr int maxChallengeLimit = 2;
    static constexpr int maxVotePermissionLimit = 3;
    GodAbilitiesData used;
};

class SpectatorRole final : public RoleModel {
public:
    // Default is not in the table of RoleController.cpp, so CreateRoleModel cannot make this role.
    explicit SpectatorRole(GameModel& model) : RoleModel(model, RoleList::Default) {}
};

}  // namespace dezaz::classic
