/*
 * Declares the roles that play for the Dezaz. The base class holds what they share, such as the
 * target lists, the shot and the negotiation popups, and the roles combine these by part of the
 * night: choosing in the first, acting in the second, hearing of a negotiation in the third. The
 * team's action is kept in the game model and not in a role.
 */
#pragma once

#include "classic/roles/RoleModel.h"

namespace dezaz::classic {

class DezazRole : public RoleModel {
public:
    using RoleModel::RoleModel;

    TeamsideRole Side() const override { return TeamsideRole::Dezaz; }
    bool IsDezaz() const override { return true; }
    Seats SetVisibleState() const override;
    Seats GetAvailablePlayers(bool canSkip) const override;

protected:
    Seats Opponents() const;
    bool AnyDeadDezaz() const;
    void OfferShot(const Seats& candidates, const NightPart& part);
    void ShootIfAgreed(const NightPart& part);
    void SendAbilityChoice(int code, const NightPart& part);
    void ShowNegotiationResult(const NightPart& part);
};

// The boss, dealt as Brontick.
class DravokRole final : public DezazRole {
public:
    using DezazRole::DezazRole;

    void WaitForFirstPartOfTheNightAction(const NightPart& part) override;
    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;
    void WaitForThirdPartOfTheNightAction(const NightPart& part) override { ShowNegotiationResult(part); }
    SixthSenseData GetAvailablePlayersForSixthSense() const;

    static constexpr int sixSenseLimit = 2;

private:
    bool CanTeamNegotiate() const;
    NightActionState AbilityDialogue() const;
    void OfferShotOrSixthSense(int action, const NightPart& part);
};

class MagicianRole final : public DezazRole {
public:
    using DezazRole::DezazRole;

    void WaitForFirstPartOfTheNightAction(const NightPart& part) override;
    void WaitForSecondPartOfTheNightAction(const NightPart& part) override { ShootIfAgreed(part); }
    void WaitForThirdPartOfTheNightAction(const NightPart& part) override { ShowNegotiationResult(part); }
};

class NormalDezazRole final : public DezazRole {
public:
    using DezazRole::DezazRole;

    // The second part is his only one; the first and third stay as RoleModel has them.
    void WaitForSecondPartOfTheNightAction(const NightPart& part) override { ShootIfAgreed(part); }
};

class PemberlowRole final : public DezazRole {
public:
    using DezazRole::DezazRole;

    void WaitForFirstPartOfTheNightAction(const NightPart& part) override;
    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;
    void WaitForThirdPartOfTheNightAction(const NightPart& part) override { ShowNegotiationResult(part); }

    // DravokRole compares with this too, when it decides whether its dialogue includes a
    // negotiation.
    static constexpr int negotiationLimit = 1;
};

class BomberRole final : public DezazRole {
public:
    using DezazRole::DezazRole;

    void WaitForFirstPartOfTheNightAction(const NightPart& part) override;
    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;

    // Limits the planting only; the shot in the second part does not depend on it.
    static constexpr int bombPlantinglimit = 1;
};

// A player with one last shot, whichever side he was on.
class TempDezazRole final : public DezazRole {
public:
    using DezazRole::DezazRole;

    // The list depends on wasDezaz, which must therefore be set before the first part begins.
    Seats GetAvailablePlayers(bool canSkip) const override;
    void WaitForFirstPartOfTheNightAction(const NightPart& part) override;
    // Side() still answers Dezaz for this role, so the two differ for a player who was not one.
    bool IsDezaz() const override { return wasDezaz; }

    bool wasDezaz = false;
    // Mayor is merely the starting value, so it does not by itself prove that the player was the
    // mayor.
    RoleList previousRoleType = RoleList::Mayor;
};

}  // namespace dezaz::classic
