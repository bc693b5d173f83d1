#pragma once

#include "classic/model/Enums.h"
#include "engine/base/Action.h"
#include "engine/base/DateTime.h"

namespace dezaz::classic {

// How the match asks the local player for a decision that is not a plain pick of a player.
class IAbilityUsePort {
public:
    virtual ~IAbilityUsePort() = default;

    virtual void WaitForDeadAnnounceInquiry(float spentTime, Callback<bool> doneAction, float timer) = 0;
    virtual void UpdateChangeHostStatus(bool state) = 0;
    // Answers a seat, -1 to let the vote stand or -2 to cancel it.
    virtual void WaitForMayorAction(float spentTime, const Seats& availablePlayers, bool canAction, bool amIMayor,
                                    Callback<int> doneAction) = 0;
    // Answers -2 for no sacrifice; a guardian who steps in gets showPasswordUI with the seconds left instead.
    virtual void WaitForGuardianAction(float spentTime, bool canSelect, bool showPassword, int password,
                                       DateTime commandPropagationTime, Callback<float> showPasswordUI,
                                       Callback<int> onComplete) = 0;
    virtual void StartTimer(float spentTime, float time) = 0;
};

}  // namespace dezaz::classic
