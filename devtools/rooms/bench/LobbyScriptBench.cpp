#include <benchmark/benchmark.h>

#include "devtools/rooms/LobbyScript.h"
#include "engine/loop/Engine.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"

namespace dezaz::devtools {
namespace {

// Aim: under 100 ms, at sixty frames a second of the manual clock.
void LobbyScriptWithoutViews(benchmark::State& state) {
    for ([[maybe_unused]] auto iteration : state) {
        Engine engine(ClockKind::Manual);
        const auto script = std::make_shared<LobbyScript>(std::make_shared<LobbyScript::Socket>());
        const Task<> flow = script->SimulateRealtimeFlow(1, 2);
        if (!engine.RunUntil([&] { return flow.IsDone(); }, 600)) state.SkipWithError("The script has not ended");
    }
}
BENCHMARK(LobbyScriptWithoutViews)->Unit(benchmark::kMillisecond);

// Aim: as many components after ten minutes as after one, give or take the stickers that are up. The script's slow
// pace keeps the room from its end.
void LobbyScriptTenMinutesOfGestures(benchmark::State& state) {
    for ([[maybe_unused]] auto iteration : state) {
        Engine engine(ClockKind::Manual);
        Resources::Define("Scenes/DevRoomLobby",
                          R"(<Scene><RoomLobbyBootstrapMock simulationStepDelay="3600"/><PopupCanvas/></Scene>)");
        Scene::Load("DevRoomLobby");
        engine.RunFor(60);
        state.counters["afterOne"] = static_cast<double>(Scene::FindAll<Component>(Inactive::Include).size());
        engine.RunFor(540);
        state.counters["afterTen"] = static_cast<double>(Scene::FindAll<Component>(Inactive::Include).size());
    }
}
BENCHMARK(LobbyScriptTenMinutesOfGestures)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::devtools
