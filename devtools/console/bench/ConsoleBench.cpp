/*
 * Measures two costs of the console: the frame in which it opens, and what it does to the picture
 * while it stays closed. Both cases make the panel without a root and move time by hand through
 * the engine's manual clock.
 */
#include <benchmark/benchmark.h>
#include <chrono>

#include "devtools/console/DevelopmentConsolePanel.h"
#include "engine/loop/Engine.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::devtools {
namespace {

// Aim: under 16 ms. The frame in which the panel is first laid out, without the drawing.
void DeveloperConsoleOpens(benchmark::State& state) {
    // A new engine and panel in each round, since only the first opening has the layout to do.
    for ([[maybe_unused]] auto iteration : state) {
        Engine engine(ClockKind::Manual);
        auto* panel = Instantiate<DevelopmentConsolePanel>();
        panel->Init(DevelopmentConsoleManager({}));
        // Lets the panel's first frame pass before the clock starts, so that only the opening is
        // timed.
        engine.Step(0);

        const auto start = std::chrono::steady_clock::now();
        panel->Toggle();
        engine.Step(0);
        // UseManualTime takes its figures from here, in seconds; the set-up above stays out of
        // them.
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
}
BENCHMARK(DeveloperConsoleOpens)->Iterations(10)->UseManualTime()->Unit(benchmark::kMillisecond);

// Aim: no change of the picture.
void DeveloperConsoleClosedFrame(benchmark::State& state) {
    Engine engine(ClockKind::Manual);
    Instantiate<DevelopmentConsolePanel>()->Init(DevelopmentConsoleManager({}));
    // One second for the new panel to settle, so that its own start isn't counted as a change.
    engine.RunFor(1);
    const std::uint64_t revision = SceneObject::LookRevision();
    for ([[maybe_unused]] auto iteration : state) engine.Step(1 / 60.f);
    // The sum over all the frames of the run, not a figure for one frame.
    state.counters["changes"] = static_cast<double>(SceneObject::LookRevision() - revision);
}
BENCHMARK(DeveloperConsoleClosedFrame)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace dezaz::devtools
