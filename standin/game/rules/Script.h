#pragma once

#include <coroutine>
#include <exception>
#include <utility>

namespace dezaz::standin::game {

// A stretch of a match, written from top to bottom. It awaits other scripts and the table's pauses. Unlike a Task it
// knows no frame loop: it goes on only when the table is told the time.
class [[nodiscard]] Script {
public:
    struct promise_type {
        struct ReturnToCaller : std::suspend_always {
            std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> self) noexcept {
                return self.promise().caller;
            }
        };

        Script get_return_object() { return Script(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() { return {}; }
        ReturnToCaller final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { failure = std::current_exception(); }

        std::coroutine_handle<> caller = std::noop_coroutine();
        std::exception_ptr failure;
    };

    Script(Script&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    ~Script() {
        if (handle_) handle_.destroy();
    }

    // For the outermost one.
    void Start() const { handle_.resume(); }
    bool IsDone() const { return handle_.done(); }

    bool await_ready() const { return false; }
    std::coroutine_handle<> await_suspend(std::coroutine_handle<> caller) const {
        handle_.promise().caller = caller;
        return handle_;
    }
    void await_resume() const {
        if (handle_.promise().failure) std::rethrow_exception(handle_.promise().failure);
    }

private:
    explicit Script(std::coroutine_handle<promise_type> handle) : handle_(handle) {}

    std::coroutine_handle<promise_type> handle_;
};

}  // namespace dezaz::standin::game
