/*
 * Makes the pauses that routines and tasks await, each of which pairs a place in the frame with a
 * test for going on. SwitchToMainThread has no such test and posts its continuation to the main
 * thread instead.
 */
#include "engine/async/Waits.h"

#include "engine/loop/MainThread.h"
#include "engine/loop/Time.h"

namespace dezaz {
namespace {

Pause PauseFor(double seconds, TimeKind kind) {
    // Frame times are rounded; without the slack sixty frames would not quite make a second.
    const double deadline = Time::Now(kind) + seconds - 1e-5;
    // Comparing frame numbers makes even a wait of 0 seconds last until a later frame, and
    // NextFrame rests on that.
    return {ResumePoint::Routines,
            [=, frame = Time::FrameNumber()] { return Time::Now(kind) >= deadline && Time::FrameNumber() > frame; }};
}

}  // namespace

Pause Seconds(double seconds) {
    return PauseFor(seconds, TimeKind::Scaled);
}
Pause RealSeconds(double seconds) {
    return PauseFor(seconds, TimeKind::Real);
}
Pause NextFrame() {
    return RealSeconds(0);
}
Pause EndOfFrame() {
    // Without a test the pause is never ready at once, so awaiting it always suspends.
    return {ResumePoint::EndOfFrame, {}};
}
Pause Until(std::function<bool()> condition) {
    return {ResumePoint::Routines, std::move(condition)};
}

bool SwitchToMainThread::await_ready() const {
    return MainThread::IsCurrent();
}

void SwitchToMainThread::await_suspend(Continuation continuation) const {
    // Copies of the lambda share the one continuation.
    MainThread::Post([kept = std::make_shared<Continuation>(std::move(continuation))] { kept->Resume(); });
}

}  // namespace dezaz
