/*
 * A single Drain loop awaits the queued actions in order and also picks up those added while it
 * runs.
 */
#include "rooms/viewmodels/lobby/SerialQueue.h"

#include "engine/base/Log.h"

namespace dezaz::rooms {

void SerialQueue::Enqueue(std::function<Task<>()> action) {
    waiting_.push_back(std::move(action));
    if (!isRunning_) Drain();
}

Task<> SerialQueue::Drain() {
    isRunning_ = true;
    while (!waiting_.empty()) {
        // Moved out of the deque so that the callable lives until its own task has ended.
        const auto action = std::move(waiting_.front());
        waiting_.pop_front();
        try {
            co_await action();
        } catch (const std::exception& failure) {
            Log::Error("[RoomLobbyViewModel] Action failed: {}", failure.what());
        }
    }
    isRunning_ = false;
}

}  // namespace dezaz::rooms
