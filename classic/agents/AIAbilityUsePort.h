/*
 * Declares the agents' side of the ability port. It joins AIPortController, whose constructors it
 * inherits, with the IAbilityUsePort interface, so match code can call an agent through the same
 * interface as other implementations.
 */
#pragma once

#include "classic/agents/AIPortController.h"
#include "classic/ports/IAbilityUsePort.h"

namespace dezaz::classic {

class AIAbilityUsePort final : public AIPortController, public IAbilityUsePort {
public:
    using AIPortController::AIPortController;

    void WaitForDeadAnnounceInquiry(float spentTime, Callback<bool> doneAction, float timer) override;
    void WaitForMayorAction(float spentTime, const Seats& availablePlayers, bool canAction, bool amIMayor,
                            Callback<int> doneAction) override;
    void WaitForGuardianAction(float spentTime, bool canSelect, bool showPassword, int password,
                               DateTime commandPropagationTime, Callback<float> showPasswordUI,
                               Callback<int> onComplete) override;
    // Only the countdown is started; no question is asked and no callback is kept.
    void StartTimer(float spentTime, float time) override { Countdown(spentTime, time); }

    void UpdateChangeHostStatus(bool) override {}
};

}  // namespace dezaz::classic
