#pragma once

#include "engine/async/Task.h"

namespace dezaz {

// The answering end of a task. Copies share one answer and the first answer wins. When the last copy is dropped
// unanswered, the task ends as Cancelled, so nobody waits for ever.
template <class T = void>
class Promise {
public:
    Task<T> GetTask() const { return Task<T>(shared_->state); }
    bool IsAnswered() const { return shared_->state->ended; }

    // These return whether theirs was the first answer.
    template <class... Value>
    bool Resolve(Value&&... value) const {
        if (IsAnswered()) return false;
        shared_->state->value.emplace(std::forward<Value>(value)...);
        return shared_->state->End(nullptr);
    }
    bool Reject(const std::string& message) const { return Reject(std::make_exception_ptr(Error(message))); }
    bool Reject(std::exception_ptr failure) const { return shared_->state->End(std::move(failure)); }
    bool Cancel() const { return Reject(std::make_exception_ptr(Cancelled())); }

private:
    struct Keeper {
        std::shared_ptr<detail::TaskState<T>> state = std::make_shared<detail::TaskState<T>>();
        ~Keeper() { state->Abandon("cancelled: its promise was dropped"); }
    };

    std::shared_ptr<Keeper> shared_ = std::make_shared<Keeper>();
};

// Awaits an operation that answers by callback. Unlike a Promise in a local variable, the waiting coroutine keeps
// no copy, so it hears of a callback that is dropped.
//
//   int price = co_await Answer<int>([](Promise<int> done) { AskPrice([done](int value) { done.Resolve(value); }); });
template <class T = void, class Start>
Task<T> Answer(Start start) {
    Promise<T> promise;
    Task<T> task = promise.GetTask();
    start(std::move(promise));
    return task;
}

}  // namespace dezaz
