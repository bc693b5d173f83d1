#include <benchmark/benchmark.h>
#include <chrono>

#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "devtools/ingame/DevOptionInitializer.h"
#include "engine/gfx/RenderDevice.h"
#include "engine/graphics/Screen.h"
#include "engine/host/Driver.h"
#include "engine/loop/Engine.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/TextInput.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/link/PresenterRegistry.h"

namespace dezaz::devtools {
namespace {

bool OpenMatchScene(Engine& engine) {
    Scene::Load(match::ServerAuthoritativeGameInitializer::sceneName);
    return engine.RunUntil(match::PresenterRegistry::IsReady, 5);
}

// From the request for the scene, which the match token makes, to the picture of the table with all features built.
// Each round is the first match of its client. The argument is the width at which it is drawn in software.
void MatchTokenToFirstPicture(benchmark::State& state) {
    const int width = static_cast<int>(state.range(0));
    for ([[maybe_unused]] auto iteration : state) {
        Engine engine(ClockKind::Manual);
        Screen::Attach(MakeSoftwareDevice(width, width * 16 / 9));
        FeatureMockerInitializer::Install();
        engine.Step(0);

        const auto start = std::chrono::steady_clock::now();
        if (!OpenMatchScene(engine)) state.SkipWithError("A feature has failed");
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
}
BENCHMARK(MatchTokenToFirstPicture)->Arg(540)->Arg(1080)->Iterations(3)->UseManualTime()->Unit(benchmark::kMillisecond);

// From a client's start to the picture of the empty table, without a server. The aim is 500 ms, of which loading the
// program is not counted here.
void MatchSceneAloneToItsTable(benchmark::State& state) {
    for ([[maybe_unused]] auto iteration : state) {
        Engine engine(ClockKind::Manual);
        Screen::Attach(MakeSoftwareDevice(540, 960));
        FeatureMockerInitializer::Install();
        if (!OpenMatchScene(engine)) state.SkipWithError("A feature has failed");
    }
}
BENCHMARK(MatchSceneAloneToItsTable)->Iterations(3)->Unit(benchmark::kMillisecond);

// A letter that is typed or erased in the panel's search, to the end of its frame, without drawing. The aim is 2 ms.
void KeyInTheSearchOfDevOperations(benchmark::State& state) {
    Engine engine(ClockKind::Manual);
    FeatureMockerInitializer::Install();
    if (!OpenMatchScene(engine)) return state.SkipWithError("A feature has failed");
    const auto* tools = Instantiate<DevOptionInitializer>();
    Driver driver(engine);
    driver.Tap("devToolButton");
    driver.Tap("searchBarInput");
    TextInput& search = *driver.WaitFor("searchBarInput").GetComponentInChildren<TextInput>();
    for ([[maybe_unused]] auto iteration : state) {
        search.Text().empty() ? Keyboard::Type("e") : search.SetText({});
        engine.Step();
    }
    state.counters["operations"] = static_cast<double>(tools->Options().Methods().size());
}
BENCHMARK(KeyInTheSearchOfDevOperations)->Iterations(200)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::devtools
