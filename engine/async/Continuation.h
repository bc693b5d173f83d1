#pragma once

#include <coroutine>
#include <functional>

#include "engine/base/Ref.h"

namespace dezaz {

// Decides whether a suspended coroutine may go on. A routine and those it runs inside itself share one.
struct CoroutineControl {
    Ref<const Object> owner;
    bool hasOwner = false;
    bool stopped = false;

    bool IsDead() const { return stopped || (hasOwner && !owner); }
};

// Owns a suspended coroutine: one that is never resumed is destroyed, so that nothing leaks.
class Continuation {
public:
    Continuation() = default;
    template <class Promise>
    Continuation(std::coroutine_handle<Promise> handle) : handle_(handle), control_(handle.promise().control) {}
    Continuation(Continuation&& other) noexcept { Swap(other); }
    Continuation& operator=(Continuation other) noexcept { return Swap(other), *this; }
    ~Continuation() {
        if (handle_) handle_.destroy();
    }

    bool IsDead() const { return !handle_ || control_->IsDead(); }
    void Resume();
    std::coroutine_handle<> Release() { return std::exchange(handle_, {}); }

private:
    void Swap(Continuation& other) {
        std::swap(handle_, other.handle_);
        control_.swap(other.control_);
    }

    std::coroutine_handle<> handle_;
    std::shared_ptr<CoroutineControl> control_;
};

// The places in a frame where coroutines go on.
enum class ResumePoint { Routines, Tasks, EndOfFrame };

// Keeps the coroutine until the first such place at which it is ready; an empty test is always ready.
void Suspend(Continuation continuation, ResumePoint point, std::function<bool()> isReady);
void ResumeReady(ResumePoint point);
// Tells the frame that a coroutine waiting for a task may be ready.
void NoteTaskEnded();

}  // namespace dezaz
