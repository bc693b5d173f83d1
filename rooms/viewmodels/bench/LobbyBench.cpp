/*
 * Measures what a full lobby costs: taking in a table, redrawing, opening the inspector, and a
 * burst of events beneath it. Each benchmark builds its own CrowdedLobby, with a scripted room in
 * place of the server, before its timed loop starts. Time in the game passes only when a benchmark
 * moves the engine on.
 */
#include <benchmark/benchmark.h>

#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "engine/graphics/Canvas.h"
#include "engine/loop/Engine.h"
#include "engine/templates/Instantiate.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "rooms/viewmodels/testing/ScriptedRoom.h"
#include "rooms/views/lobby/RoomLobbyView.h"
#include "rooms/views/panels/RoomInspectorPanelView.h"

namespace dezaz::rooms {
namespace {

// Twelve at the table and a hundred in all. Nothing is drawn.
struct CrowdedLobby {
    // The mocks and the room come first, since the view model looks for its room as soon as it is
    // made and the view is then bound to it. The two seconds at the end let the lobby load outside
    // the measurement.
    CrowdedLobby() {
        devtools::FeatureMockerInitializer::Install();
        room = ScriptedRoom::Install();
        room->god = 12;
        for (int id = 2; id <= 100; ++id) {
            // Seats 2 to 11, ten members, and lets 13 to 100, eighty-eight, watch. The two ids
            // left out, 1 and 12, make up the twelve and the hundred.
            if (id != room->god) (id < room->god ? room->seated : room->watching).push_back(id);
        }
        lobby =
            std::make_shared<RoomLobbyViewModel>(ScriptedRoom::roomId, "", "", RoleType::Player, false, std::nullopt);
        canvas = &SceneObject::Create("canvas").AddComponent<Canvas>();
        Instantiate<RoomLobbyView>(canvas)->Initialize(lobby);
        engine.RunFor(2);
    }
    // Runs before the members are destroyed, so the engine and the room still exist. The engine is
    // declared first and therefore goes last.
    ~CrowdedLobby() { lobby->Dispose(); }

    RoomInspectorPanelView& OpenInspector() {
        auto& inspector = *Instantiate<RoomInspectorPanelView>(canvas);
        inspector.Initialize(lobby);
        // One step, so that the inspector's first frame is part of what opening it costs.
        engine.Step();
        return inspector;
    }

    Engine engine;
    std::shared_ptr<ScriptedRoom> room;
    std::shared_ptr<RoomLobbyViewModel> lobby;
    Ref<Canvas> canvas;
};

// Aim: 0.5 ms. It includes reading the list of members, but not the backend's writing of it.
void ApplyAnUnchangedTable(benchmark::State& state) {
    CrowdedLobby crowd;
    for ([[maybe_unused]] auto iteration : state) {
        state.PauseTiming();
        crowd.room->PushTable();
        state.ResumeTiming();
        crowd.engine.RunFor(0.05);
    }
}
// The count is fixed because the library would otherwise choose it by the timed part alone, and
// the paused writing could make the run very long.
BENCHMARK(ApplyAnUnchangedTable)->Unit(benchmark::kMillisecond)->Iterations(50);

void RedrawAFullLobby(benchmark::State& state) {
    CrowdedLobby crowd;
    // The signal is raised directly and the engine stands still, so this is the work of the
    // listeners alone.
    for ([[maybe_unused]] auto iteration : state) crowd.lobby->RoomStateChanged.Emit();
}
BENCHMARK(RedrawAFullLobby)->Unit(benchmark::kMillisecond);

void OpenTheInspector(benchmark::State& state) {
    CrowdedLobby crowd;
    for ([[maybe_unused]] auto iteration : state) crowd.OpenInspector().Close();
}
BENCHMARK(OpenTheInspector)->Unit(benchmark::kMillisecond);

// Aim: 8 ms.
void ThirtyEventsUnderTheInspector(benchmark::State& state) {
    CrowdedLobby crowd;
    crowd.OpenInspector();
    RoomMemberChangeEvent event = ScriptedRoom::About(2);
    for ([[maybe_unused]] auto iteration : state) {
        for (int count = 0; count < 30; ++count) {
            // Each event turns the flag around, so none repeats the one before. Thirty is even, so
            // every iteration starts from the same state.
            event.IsReady = !event.IsReady;
            crowd.room->Events().MemberReadyStateChanged.Emit(event);
        }
        // A single step for all thirty, as when they arrive within one frame.
        crowd.engine.Step();
    }
}
BENCHMARK(ThirtyEventsUnderTheInspector)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::rooms
