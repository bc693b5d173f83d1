#pragma once

#include <vector>

#include "engine/base/Action.h"

namespace dezaz {

// Keeps an observer subscribed until it is disposed, destroyed or given another subscription.
class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    explicit Subscription(Action end) : end_(std::move(end)) {}
    Subscription(Subscription&& other) noexcept : end_(std::exchange(other.end_, {})) {}
    Subscription& operator=(Subscription other) noexcept { return end_.swap(other.end_), *this; }
    ~Subscription() { Dispose(); }

    explicit operator bool() const { return end_ != nullptr; }
    void Dispose() { Call(std::exchange(end_, {})); }

private:
    Action end_;
};

// As a member it ties subscriptions to its object's life, so their callbacks may use `this`. Make it the last
// member: it then goes first.
class DisposableGroup {
public:
    ~DisposableGroup() { Dispose(); }

    void Add(Subscription subscription) { subscriptions_.push_back(std::move(subscription)); }
    // In the order they were added. The group can be filled again.
    void Dispose() {
        for (Subscription& subscription : std::exchange(subscriptions_, {})) subscription.Dispose();
    }

private:
    std::vector<Subscription> subscriptions_;
};

}  // namespace dezaz
