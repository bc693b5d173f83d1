/*
 * Declares the popup that shows a waiting message and, below it, a countdown.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Label;
}

namespace dezaz::match {

class LoadingOverlayView final : public PopupView {
    REFLECTED(LoadingOverlayView)

public:
    void SetMessage(std::string message);
    void SetTimerMessage(std::string message, float duration);

private:
    Routine CountDown(std::string message, int seconds);

    // The REFLECT line lists both labels by these names, so a rename must be made there too.
    Ref<Label> messageText;
    Ref<Label> timerMessageText;
    // Kept so that a new timer message can stop the old count.
    RoutineHandle countdown_;
};

}  // namespace dezaz::match
