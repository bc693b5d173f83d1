#pragma once

#include <functional>

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::classic {

// Gives the whole seconds that are left of a step.
using RemainTime = std::function<int()>;

// A popup that asks for one answer before the step's time is up.
class CountdownPopup : public foundation::BasePopup {
protected:
    void StartCountdown(RemainTime getRemainTimer, float closeDelay);
    // True for the first caller only: a double tap, or a tap and the time-out, give one answer.
    bool TakeAnswer() { return !std::exchange(hasAnswered_, true); }
    // In the step's last second, while an answer still counts. Not after an answer.
    virtual void OnTimeout() {}

private:
    REFLECTED(CountdownPopup)

    Routine UpdateTimer(RemainTime getRemainTimer, float closeDelay);

    Ref<Label> timer;
    bool hasAnswered_ = false;
};

}  // namespace dezaz::classic
