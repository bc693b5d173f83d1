/*
 * A popup that blocks the screen with a message and can count down in whole seconds. Setup starts
 * it and StopLoading ends both the countdown and the popup.
 */
#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::data {

class Popup_Loading final : public foundation::BasePopup {
public:
    Popup_Loading* Setup(const std::string& messageText, int targetTimespan = 0,
                         Action doneActionAfterTimerFinish = {});
    void StartLoading(const std::string& messageText, int targetDurationTimespan, Action targetActionAfterTimerFinish) {
        Setup(messageText, targetDurationTimespan, std::move(targetActionAfterTimerFinish));
    }
    void StopLoading();
    // It does not wait its turn behind other popups.
    bool TakesQueueTurn() const override { return false; }

private:
    REFLECTED(Popup_Loading)

    Routine CountDown(std::string messageText, int seconds, Action doneAction);

    Ref<Label> message;
    // Kept so that a new Setup or a stop can end the countdown before its action runs.
    RoutineHandle countdown_;
};

}  // namespace dezaz::data
