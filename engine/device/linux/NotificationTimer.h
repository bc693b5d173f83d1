#pragma once

#include <chrono>
#include <condition_variable>
#include <functional>
#include <map>
#include <mutex>
#include <thread>

#include "engine/device/Ports.h"

namespace dezaz {

// Keeps notifications until they are due. A desktop has no service for this, so they end with the process.
class NotificationTimer {
public:
    // The receiver is called on the timer's own thread.
    explicit NotificationTimer(std::function<void(const LocalNotification&)> receiver);

    void Schedule(const LocalNotification& notification);
    void CancelAll();

private:
    using Clock = std::chrono::system_clock;

    void Deliver(const std::stop_token& stop);

    std::function<void(const LocalNotification&)> receiver_;
    std::mutex mutex_;
    std::condition_variable_any changed_;
    std::multimap<Clock::time_point, LocalNotification> waiting_;
    std::jthread thread_;
};

}  // namespace dezaz
