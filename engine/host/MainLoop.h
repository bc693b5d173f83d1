#pragma once

#include "engine/base/Signal.h"

namespace dezaz {

class Engine;
class Window;

// Steps the engine by the wall clock, at the application's frame rate, until it is asked to quit or the process is
// interrupted. Without a window there is no input.
void RunMainLoop(Engine& engine, Window* window);

// Comes before each of that loop's frames. Unlike code inside a frame, a listener may step the engine itself;
// the time that it takes is not added to the next frame.
Signal<Engine&>& BetweenFrames();

}  // namespace dezaz
