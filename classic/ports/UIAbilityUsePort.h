/*
 * Joins the step and sound handling of UIPortController to the IAbilityUsePort interface, so the
 * match can work with the interface alone.
 */
#pragma once

#include "classic/ports/IAbilityUsePort.h"
#include "classic/ports/UIPortController.h"

namespace dezaz::classic {

// Asks the local player for the decisions of the die-hard, the mayor and the guardian.
class UIAbilityUsePort final : public UIPortController, public IAbilityUsePort {
public:
    using UIPortController::UIPortController;

    void WaitForDeadAnnounceInquiry(float spentTime, Callback<bool> doneAction, float timer) override;
    void WaitForMayorAction(float spentTime, const Seats& availablePlayers, bool canAction, bool amIMayor,
                            Callback<int> doneAction) override;
    void WaitForGuardianAction(float spentTime, bool canSelect, bool showPassword, int password,
                               DateTime commandPropagationTime, Callback<float> showPasswordUI,
                               Callback<int> onComplete) override;
    // A countdown with no question and no answer, for a player who just has to wait.
    void StartTimer(float spentTime, float time) override { StartCountdown(spentTime, time); }
    // Only notes the change in a flag of the base class; a step that is already running is not
    // touched here.
    void UpdateChangeHostStatus(bool state) override { hasUnHandledChangeHost = state; }

private:
    // Called once the wake-up sound is over, with the flags as they were when the step was
    // requested.
    void AskMayor(bool canAction, bool amIMayor);
};

}  // namespace dezaz::classic
