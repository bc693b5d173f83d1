/*
 * Builds timed waits and combinations of tasks on the pauses of Waits. Delays poll a clock and a
 * token each frame and throw once the token is cancelled, while Within polls a condition and gives
 * false when time runs out.
 */
#include "engine/async/Tasks.h"

#include "engine/loop/Time.h"

namespace dezaz {
namespace {

Task<> DelayOn(TimeKind kind, int milliseconds, CancellationToken token) {
    const double deadline = Time::Now(kind) + milliseconds / 1000.0;
    token.ThrowIfCancelled();
    // Until tests at once, so without this a delay of 0 milliseconds would not wait at all.
    co_await NextFrame();
    co_await Until([&] { return token.IsCancelled() || Time::Now(kind) >= deadline; });
    token.ThrowIfCancelled();
}

}  // namespace

void CancellationToken::ThrowIfCancelled() const {
    if (IsCancelled()) throw Cancelled();
}

Task<> Delay(int milliseconds, CancellationToken token) {
    return DelayOn(TimeKind::Scaled, milliseconds, std::move(token));
}

Task<> RealDelay(int milliseconds, CancellationToken token) {
    return DelayOn(TimeKind::Real, milliseconds, std::move(token));
}

Task<> WhenAll(std::vector<Task<>> tasks) {
    std::exception_ptr firstFailure;
    // First means first in the list, not in time: if the second task fails before the first one
    // does, the first one's failure is still what is thrown.
    for (const Task<>& task : tasks) {
        try {
            co_await task;
        } catch (const std::exception&) {
            if (!firstFailure) firstFailure = std::current_exception();
        }
    }
    if (firstFailure) std::rethrow_exception(firstFailure);
}

Task<bool> Within(int milliseconds, std::function<bool()> condition) {
    const double deadline = Time::RealNow() + milliseconds / 1000.0;
    bool cameTrue = false;
    // The condition is tested before the clock, so it still counts in the frame in which time runs
    // out.
    co_await Pause(ResumePoint::Tasks, [&] { return (cameTrue = condition()) || Time::RealNow() >= deadline; });
    co_return cameTrue;
}

}  // namespace dezaz
