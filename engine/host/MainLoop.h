#pragma once

namespace dezaz {

class Engine;
class Window;

// Steps the engine by the wall clock, at the application's frame rate, until it is asked to quit or the process is
// interrupted. Without a window there is no input.
void RunMainLoop(Engine& engine, Window* window);

}  // namespace dezaz
