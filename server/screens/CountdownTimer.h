#pragma once

#include <algorithm>
#include <string>

#include "engine/scene/Component.h"

namespace dezaz::server {

// Reports each whole second that is left, from the first, inside the call, down to 0. It stops with its object.
class CountdownTimer final : public Component {
public:
    // Replaces a countdown that is running.
    void StartCountdown(float duration, Callback<int> onTickCallback, Action onCompleteCallback);
    // The same, but 0 is shown for a whole second as well before it completes.
    void StartCountdownThroughZero(float duration, Callback<int> onTickCallback, Action onCompleteCallback);
    void StopCountdown() { routine_.Stop(); }
    void ResetCountdown();

    float GetRemainingTime() const { return std::max(remainingTime, 0.f); }
    bool IsRunning() const { return routine_.IsRunning(); }

private:
    Routine Count();

    float remainingTime = 0;
    float totalTime = 0;
    Callback<int> onTick;
    Action onComplete;
    RoutineHandle routine_;
};

// How long the player must wait before he may ask for another code.
std::string ResendWaitText(int seconds);

}  // namespace dezaz::server
