/*
 * Calls the action after the given number of frame ends, or without waiting when the number is
 * zero or less.
 */
#pragma once

#include "engine/async/Routine.h"
#include "engine/async/Waits.h"
#include "engine/base/Action.h"

namespace dezaz::foundation {

inline Routine ActAfterFrames(int frames, Action action) {
    for (int frame = 0; frame < frames; ++frame) co_await EndOfFrame();
    Call(std::move(action));
}

}  // namespace dezaz::foundation
