#pragma once

#include <exception>
#include <optional>

#include "engine/async/Waits.h"
#include "engine/base/Error.h"

namespace dezaz {

// How a task ends that was cancelled, whose owner died, or whose promise was dropped. Never logged.
class Cancelled : public Error {
public:
    explicit Cancelled(const char* reason = "cancelled") : Error(reason) {}
};

namespace detail {

struct TaskOutcome {
    bool ended = false;
    bool observed = false;
    bool wasAwaited = false;
    std::exception_ptr error;

    // Logs a failure that nobody looked at: as a mere warning when its waiter has gone, who would have dealt with it.
    ~TaskOutcome();
    bool End(std::exception_ptr failure);
    void Abandon(const char* reason);
    void ThrowUnlessSucceeded();
};

template <class T>
struct TaskState : TaskOutcome {
    std::optional<std::conditional_t<std::is_void_v<T>, bool, T>> value;
};

template <class T>
struct TaskReturn {
    std::shared_ptr<TaskState<T>> state = std::make_shared<TaskState<T>>();
    void return_value(T value) { state->value.emplace(std::move(value)), state->End(nullptr); }
};

template <>
struct TaskReturn<void> {
    std::shared_ptr<TaskState<void>> state = std::make_shared<TaskState<void>>();
    void return_void() { state->End(nullptr); }
};

}  // namespace detail

// A result that comes later, on the main thread. A coroutine that returns a Task starts at once and runs whether or
// not anybody keeps the Task; its failure reaches those who await it, or else the log. They go on in a later turn,
// never inside the call that ends the task.
//
// Deactivating an object does not touch its tasks. But when a member function of an Object is waiting and the
// object dies, the task ends as Cancelled instead of going on with a dead `this`; one that must outlive its last
// holder begins with  auto self = Shared(this);
template <class T = void>
class Task {
public:
    struct promise_type : detail::TaskReturn<T> {
        std::shared_ptr<CoroutineControl> control = std::make_shared<CoroutineControl>();

        promise_type() = default;
        template <class Self, class... Parameters>
            requires std::is_convertible_v<Self*, const Object*>
        promise_type(Self& self, Parameters&...) {
            *control = {.owner = &self, .hasOwner = true};
        }
        ~promise_type() { this->state->Abandon("cancelled: its owner is gone"); }

        Task get_return_object() { return Task(this->state); }
        std::suspend_never initial_suspend() const { return {}; }
        std::suspend_never final_suspend() const noexcept { return {}; }
        void unhandled_exception() { this->state->End(std::current_exception()); }
    };

    // An empty task counts as ended; only a Task<void> may be awaited so.
    Task() = default;
    explicit Task(std::shared_ptr<detail::TaskState<T>> state) : state_(std::move(state)) {}

    bool IsDone() const { return !state_ || state_->ended; }
    bool HasFailed() const { return state_ && state_->error; }
    // The result of an ended task; throws its failure.
    T Get() const {
        if (state_) state_->ThrowUnlessSucceeded();
        if constexpr (!std::is_void_v<T>) return Expect(state_, "An empty task has no result"), *state_->value;
    }

    // The waiter takes a copy: the variable that it awaits may be given another task meanwhile.
    Task operator co_await() const { return *this; }
    bool await_ready() const { return IsDone(); }
    void await_suspend(Continuation continuation) const {
        state_->wasAwaited = true;
        Suspend(std::move(continuation), ResumePoint::Tasks, [outcome = state_.get()] { return outcome->ended; });
    }
    T await_resume() const { return Get(); }

private:
    std::shared_ptr<detail::TaskState<T>> state_;
};

}  // namespace dezaz
