#pragma once

#include <utility>

#include "engine/loop/MainThread.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz::classic {

// A popup whose end the match waits for. The done action runs once when the popup is gone, however it went.
class AwaitedPopup : public foundation::BasePopup {
protected:
    void SetDoneAction(Action doneAction) { doneAction_ = std::move(doneAction); }

    // Posted, since the whole scene may be going: by then an action that is bound to the screen is dropped.
    void OnDestroyed() override {
        if (doneAction_) MainThread::Post(std::exchange(doneAction_, {}));
    }

private:
    Action doneAction_;
};

}  // namespace dezaz::classic
