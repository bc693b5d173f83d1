#include <benchmark/benchmark.h>
#include <chrono>

#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "engine/gfx/RenderDevice.h"
#include "engine/graphics/Screen.h"
#include "engine/loop/Engine.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/link/PresenterRegistry.h"

namespace dezaz::devtools {
namespace {

// From the request for the scene, which the match token makes, to the picture of the table with all features built.
// Each round is the first match of its client. The argument is the width at which it is drawn in software.
void MatchTokenToFirstPicture(benchmark::State& state) {
    const int width = static_cast<int>(state.range(0));
    for ([[maybe_unused]] auto iteration : state) {
        Engine engine(ClockKind::Manual);
        Screen::Attach(MakeSoftwareDevice(width, width * 16 / 9));
        FeatureMockerInitializer::InstallInAnyBuild();
        engine.Step(0);

        const auto start = std::chrono::steady_clock::now();
        Scene::Load(match::ServerAuthoritativeGameInitializer::sceneName);
        if (!engine.RunUntil(match::PresenterRegistry::IsReady, 5)) state.SkipWithError("A feature has failed");
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
}
BENCHMARK(MatchTokenToFirstPicture)->Arg(540)->Arg(1080)->Iterations(3)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::devtools
