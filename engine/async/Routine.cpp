#include "engine/async/Routine.h"

#include "engine/async/Task.h"
#include "engine/base/Log.h"

namespace dezaz {

Pause RoutineHandle::operator co_await() const {
    return Until([handle = *this] { return !handle.IsRunning(); });
}

std::coroutine_handle<> Routine::promise_type::BackToCaller::await_suspend(
    std::coroutine_handle<promise_type> self) const noexcept {
    Continuation caller = std::move(self.promise().caller);
    self.destroy();
    if (caller.IsDead()) return std::noop_coroutine();
    return caller.Release();
}

Routine::promise_type::~promise_type() {
    if (isOutermost) control->stopped = true;
}

void Routine::promise_type::unhandled_exception() {
    RunLoggingFailure([] {
        try {
            throw;
        } catch (const Cancelled&) {
        }
    });
    control->stopped = true;
}

Routine::~Routine() {
    if (handle_) handle_.destroy();
}

RoutineHandle Routine::Attach(const Object& owner) {
    promise_type& promise = handle_.promise();
    promise.control = std::make_shared<CoroutineControl>(CoroutineControl{.owner = &owner, .hasOwner = true});
    promise.isOutermost = true;
    return RoutineHandle(promise.control);
}

void Routine::RunFirstStep() {
    Continuation(std::exchange(handle_, {})).Resume();
}

std::coroutine_handle<> Routine::await_suspend(std::coroutine_handle<promise_type> caller) {
    handle_.promise().control = caller.promise().control;
    handle_.promise().caller = Continuation(caller);
    return std::exchange(handle_, {});
}

}  // namespace dezaz
