#pragma once

#include "engine/base/Action.h"

namespace dezaz {

namespace MainThread {

bool IsCurrent();
// From any thread. The actions run early in the next frame, in the order they came.
void Post(Action action);

// For the Engine.
bool HasPending();
void DropPending();

}  // namespace MainThread

// Held, on any thread, while an answer from outside the process is awaited. A hand-driven clock keeps to real time
// meanwhile; otherwise time-outs would pass before the answer had a chance.
class OutsideWork {
public:
    OutsideWork();
    OutsideWork(const OutsideWork&) : OutsideWork() {}
    OutsideWork& operator=(const OutsideWork&) = default;
    ~OutsideWork();

    static bool Any();
};

}  // namespace dezaz
