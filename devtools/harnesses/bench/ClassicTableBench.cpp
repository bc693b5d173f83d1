#include <benchmark/benchmark.h>

#include "classic/ui/Timer.h"
#include "devtools/harnesses/TestMonoBehaviour.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/graphics/Screen.h"
#include "engine/loop/Engine.h"
#include "engine/scene/Scene.h"
#include "server/request/ServerConnectionConfigurer.h"
#include "standin/backend/StandIns.h"

namespace dezaz::devtools {
namespace {

// The client, started, at an offline table whose agents use all of their time.
struct SeatedClient {
    SeatedClient() {
        Log::SetEnabled(false);
        server::ServerConnectionConfigurer::OverrideUrl(standIns.GetBackend().Address());
        Scene::Load("Intro");
        Expect(engine.RunUntil([] { return Scene::Name() == "Meta"; }, 60), "The client did not start");
        Global<OfflineTableSetup>().answers = {{classic::Question::EndTurn, classic::ScriptedAnswer::none}};
        Scene::Load("DevClassicMatch");
        engine.RunFor(0.1);
    }

    Engine engine;
    standin::StandIns standIns;
};

// Everything but the drawing, the ten agents included.
void AFrameOfASpeech(benchmark::State& state) {
    SeatedClient client;
    const auto& timer = *Scene::Find<classic::Timer>();
    Expect(client.engine.RunUntil([&] { return timer.IsTimerActive(); }, 120), "Nobody began to speak");
    for ([[maybe_unused]] auto iteration : state) client.engine.Step(Engine::frameSeconds);
}
BENCHMARK(AFrameOfASpeech)->Iterations(1500)->Unit(benchmark::kMicrosecond);

// Builds the screen and its eleven boards, and draws them once in software.
void StartSignalToFirstPicture(benchmark::State& state) {
    SeatedClient client;
    for ([[maybe_unused]] auto iteration : state) {
        Scene::Find<TestMonoBehaviour>()->TestGame();
        client.engine.Step(Engine::frameSeconds);
        benchmark::DoNotOptimize(Screen::Capture());
    }
}
BENCHMARK(StartSignalToFirstPicture)->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::devtools
