#pragma once

#include "engine/async/Waits.h"

namespace dezaz {

// Names a started routine. An empty handle and one whose routine has ended do nothing.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::shared_ptr<CoroutineControl> control) : control_(std::move(control)) {}

    bool IsRunning() const { return control_ && !control_->IsDead(); }
    void Stop() const {
        if (control_) control_->stopped = true;
    }
    Pause operator co_await() const;

private:
    std::shared_ptr<CoroutineControl> control_;
};

// A coroutine that belongs to a component. It does nothing until Component::StartRoutine runs its first step, and
// dies without notice when the component is destroyed or its object deactivated. Another routine runs it to its
// end by awaiting it.
class [[nodiscard]] Routine {
public:
    struct promise_type {
        struct BackToCaller : std::suspend_always {
            std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> self) const noexcept;
        };

        std::shared_ptr<CoroutineControl> control;
        Continuation caller;
        bool isOutermost = false;

        ~promise_type();
        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() const { return {}; }
        BackToCaller final_suspend() const noexcept { return {}; }
        void return_void() const {}
        void unhandled_exception();
    };

    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    ~Routine();

    // The handle is known before the first step, which may already want to stop the routine.
    RoutineHandle Attach(const Object& owner);
    void RunFirstStep();

    bool await_ready() const { return false; }
    std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> caller);
    void await_resume() const {}

private:
    explicit Routine(std::coroutine_handle<promise_type> handle) : handle_(handle) {}

    std::coroutine_handle<promise_type> handle_;
};

}  // namespace dezaz
