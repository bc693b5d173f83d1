/*
 * Shows a message and, if asked, a countdown below it that ends in an action. Setup may be called
 * again on an open popup and replaces the running countdown.
 */
#include "data/services/loading/Popup_Loading.h"

#include "engine/base/Format.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(Popup_Loading, Base(foundation::BasePopup), message)

Popup_Loading* Popup_Loading::Setup(const std::string& messageText, int targetTimespan,
                                    Action doneActionAfterTimerFinish) {
    SetActive(true);
    countdown_.Stop();
    message->SetText(messageText);
    if (targetTimespan >= 1) {
        countdown_ = StartRoutine(CountDown(messageText, targetTimespan, std::move(doneActionAfterTimerFinish)));
    }
    return this;
}

void Popup_Loading::StopLoading() {
    countdown_.Stop();
    Dismiss();
}

// The text and the action are taken by value because the routine runs on after Setup has returned.
Routine Popup_Loading::CountDown(std::string messageText, int seconds, Action doneAction) {
    // A start of 3 shows 3, 2 and 1 for a second each and then calls the action; 0 is not shown.
    for (int counter = seconds; counter >= 1; --counter) {
        message->SetText(Format("{} \n {} ثانیه ", messageText, PersianNumber(counter)));
        co_await RealSeconds(1);
    }
    Call(doneAction);
}

}  // namespace dezaz::data
