#pragma once

#include "engine/async/Continuation.h"

namespace dezaz {

// What routines and tasks can wait for:  co_await Seconds(0.5f);
class [[nodiscard]] Pause {
public:
    Pause(ResumePoint point, std::function<bool()> isReady) : point_(point), isReady_(std::move(isReady)) {}

    bool await_ready() const { return isReady_ && isReady_(); }
    void await_suspend(Continuation continuation) { Suspend(std::move(continuation), point_, std::move(isReady_)); }
    void await_resume() const {}

private:
    ResumePoint point_;
    std::function<bool()> isReady_;
};

// Both take at least until the next frame.
Pause Seconds(double seconds);
Pause RealSeconds(double seconds);
Pause NextFrame();
// After the frame's updates, layout and drawing.
Pause EndOfFrame();
// Tests at once, then once a frame.
Pause Until(std::function<bool()> condition);

// The only wait that another thread may await. Does nothing on the main thread.
struct SwitchToMainThread {
    bool await_ready() const;
    void await_suspend(Continuation continuation) const;
    void await_resume() const {}
};

}  // namespace dezaz
