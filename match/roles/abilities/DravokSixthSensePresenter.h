#pragma once

#include "match/link/contract/RoleResponses.h"
#include "match/roles/abilities/AbilityPresenter.h"

namespace dezaz::match {

// The boss chooses a player and then guesses his role. When the time runs out at either step, nothing is sent.
class DravokSixthSensePresenter final : public AbilityPresenter {
public:
    using AbilityPresenter::AbilityPresenter;

    void Listen(Handlers& handlers) override;

private:
    void Show(const UseDravokSixthSenseAbilityResponse& prompt);
    void AskForRole(int target, std::vector<RoleType> roles);
    // Those that are in this match, each once.
    std::vector<RoleType> GenerateRolesToGuess(const std::vector<RoleType>& guessableRoles) const;

    Ref<GameplayPopupView> guessRolePopupView_;
};

}  // namespace dezaz::match
