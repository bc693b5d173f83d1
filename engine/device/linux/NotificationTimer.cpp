/*
 * Holds notifications sorted by due time and lets one thread deliver them. Schedule and CancelAll
 * change the map under the mutex, and Deliver sleeps until the earliest entry is due or the front
 * changes.
 */
#include "engine/device/linux/NotificationTimer.h"

#include <algorithm>

namespace dezaz {

NotificationTimer::NotificationTimer(std::function<void(const LocalNotification&)> receiver)
    : receiver_(std::move(receiver)) {}

void NotificationTimer::Schedule(const LocalNotification& notification) {
    constexpr double longestDelay = 10.0 * 365 * 24 * 3600;  // Keeps the due time within the clock's range.
    const std::chrono::duration<double> delay(std::clamp(notification.delaySeconds, 0.0, longestDelay));
    const std::scoped_lock lock(mutex_);
    waiting_.emplace(Clock::now() + std::chrono::duration_cast<Clock::duration>(delay), notification);
    // Started by the first notification, so an unused timer costs no thread.
    if (!thread_.joinable()) thread_ = std::jthread([this](const std::stop_token& stop) { Deliver(stop); });
    changed_.notify_one();
}

void NotificationTimer::CancelAll() {
    const std::scoped_lock lock(mutex_);
    // Needs no wake-up: Deliver finds the map empty at the old due time and goes back to waiting.
    waiting_.clear();
}

void NotificationTimer::Deliver(const std::stop_token& stop) {
    std::unique_lock lock(mutex_);
    while (changed_.wait(lock, stop, [this] { return !waiting_.empty(); }) && !stop.stop_requested()) {
        const Clock::time_point due = waiting_.begin()->first;
        if (due <= Clock::now()) {
            // The receiver runs with mutex_ held, so it must not call Schedule or CancelAll.
            receiver_(waiting_.extract(waiting_.begin()).mapped());
        } else {
            // An earlier notification changes the front and ends this wait; a later one leaves it
            // running.
            changed_.wait_until(lock, stop, due, [&] { return waiting_.empty() || waiting_.begin()->first != due; });
        }
    }
}

}  // namespace dezaz
