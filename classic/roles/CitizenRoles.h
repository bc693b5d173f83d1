/*
 * Declares the roles on the citizens' side. Each overrides the parts of the night in which it has
 * something to do and leaves the others to RoleModel. The limits are constants of the roles, while
 * the counter they are compared with, limitedAbilityUsed, is inherited.
 */
#pragma once

#include "classic/roles/RoleModel.h"

namespace dezaz::classic {

class CitizenRole : public RoleModel {
public:
    using RoleModel::RoleModel;

    TeamsideRole Side() const override { return TeamsideRole::Citizen; }
};

class NormalCitizenRole final : public CitizenRole {
public:
    using CitizenRole::CitizenRole;

    void WaitForThirdPartOfTheNightAction(const NightPart& part) override;
    // He has no action of his own; the third part only tells him of a negotiation that picked him.
    bool HasAction() const override { return false; }
};

class DetectiveRole final : public CitizenRole {
public:
    using CitizenRole::CitizenRole;

    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;
};

class DoctorRole final : public CitizenRole {
public:
    using CitizenRole::CitizenRole;

    // canSkip does not change the list; what decides is whether he can still heal himself.
    Seats GetAvailablePlayers(bool canSkip) const override;
    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;

    static constexpr int healselfLimit = 1;
};

class DieHardRole final : public CitizenRole {
public:
    using CitizenRole::CitizenRole;

    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;

    static constexpr int inquiryLimit = 2;
};

class ProfessionalRole final : public CitizenRole {
public:
    using CitizenRole::CitizenRole;

    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;

    static constexpr int shotLimit = 2;
};

class PsychiatristRole final : public CitizenRole {
public:
    using CitizenRole::CitizenRole;

    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;
    // Turns false with the second use, when limitedAbilityUsed reaches 2.
    bool HasAction() const override { return limitedAbilityUsed < silenceLimit; }

    static constexpr int silenceLimit = 2;
};

class TavroskRole final : public CitizenRole {
public:
    using CitizenRole::CitizenRole;

    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;

    // At this count the turn still opens, with the port told that the limit is reached.
    static constexpr int maxSelectionLimit = 2;
};

class ThessamarRole final : public CitizenRole {
public:
    using CitizenRole::CitizenRole;

    Seats GetAvailablePlayers(bool canSkip) const override;
    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;
};

class QuillardRole final : public CitizenRole {
public:
    using CitizenRole::CitizenRole;

    void WaitForFirstPartOfTheNightAction(const NightPart& part) override;
    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;

    static constexpr int inquiryLimit = 1;
};

class GunnerRole final : public CitizenRole {
public:
    using CitizenRole::CitizenRole;

    void WaitForSecondPartOfTheNightAction(const NightPart& part) override;
    // limitedAbilityUsed counts blank guns here, and the real gun has its own counter: after one
    // blank, 2 - 1 = 1 blank is left and the real count is still 1 - 0 = 1.
    int GetBlankGunCount() const { return blankGunLimit - limitedAbilityUsed; }
    int GetRealGunCount() const { return realGunLimit - realGunUsed; }

    static constexpr int blankGunLimit = 2;
    static constexpr int realGunLimit = 1;
    int realGunUsed = 0;
};

class MayorRole final : public CitizenRole {
public:
    using CitizenRole::CitizenRole;

    bool HasAction() const override { return false; }
    void WaitForMayorAction(float spentTime, bool canMayorAction, Action finish) override;
    static MayorAction GenerateMayorAction(int actionNumber);

    bool powerUsed = false;
    // Empty until a decision is stored, which keeps "not decided" apart from a decision not to use
    // the power.
    std::optional<MayorAction> mayorAction;
};

}  // namespace dezaz::classic
