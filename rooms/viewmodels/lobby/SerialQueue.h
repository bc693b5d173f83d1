#pragma once

#include <deque>

#include "engine/async/Task.h"
#include "engine/base/Object.h"

namespace dezaz::rooms {

// Runs actions one after another, each to the end of its task. One that fails is logged and the next goes on.
class SerialQueue final : public Object {
public:
    // Starts at once when nothing runs.
    void Enqueue(std::function<Task<>()> action);

private:
    Task<> Drain();

    std::deque<std::function<Task<>()>> waiting_;
    bool isRunning_ = false;
};

}  // namespace dezaz::rooms
