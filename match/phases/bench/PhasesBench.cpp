/*
 * Measures two moments in which the match has much to do within one frame: a live prompt that
 * opens its popup, and the replay of six days for a player who returns. Both run the real
 * presenters on mocked features and leave the preparation out of the timing. Messages sent as
 * CatchUp bring the table into place without the live start banner, while the measured prompt is
 * sent as Live.
 */
#include <benchmark/benchmark.h>

#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "devtools/ingame/SampleRosters.h"
#include "engine/loop/Engine.h"
#include "match/bootstrap/MatchScene.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/link/PresenterRegistry.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/VoteResponses.h"

namespace dezaz::match {
namespace {

void OpenEmptyTable(Engine& engine) {
    Scene::Load(ServerAuthoritativeGameInitializer::sceneName);
    // Lets the loaded scene settle, so that its start does not count in what is measured.
    engine.RunFor(0.5);
}

void ReplayMissed(auto message) {
    PresenterRegistry::InvokePresenters(Message::CatchUp(std::move(message)));
}

// To the end of the next frame, without drawing.
void PromptToPopup(benchmark::State& state) {
    Engine engine;
    // Installed before the scene loads, so the match finds the mocks when it starts.
    devtools::FeatureMockerInitializer::Install();
    OpenEmptyTable(engine);
    ReplayMissed(devtools::SampleStart());
    for ([[maybe_unused]] auto iteration : state) {
        state.PauseTiming();
        // One table serves all rounds. Moving on to the next part of the night and waiting a
        // second clears away the last round's prompt.
        ReplayMissed(NightPartTwoToThreeTransitionResponse{});
        engine.RunFor(1);
        // The phase must be open, with 20 seconds left, before the prompt arrives.
        ReplayMissed(NightPartTwoAnnouncementResponse{{}, MatchScene::Now(), MatchScene::Now().AddSeconds(20)});
        state.ResumeTiming();
        PresenterRegistry::InvokePresenters(Message::Live(UseHealAbilityResponse{{{}, {0, 1, 2, 3, 4, 5, 6, 7, 8}}}));
        engine.Step();
    }
}
// The count is fixed, as each round also runs a second of untimed game time.
BENCHMARK(PromptToPopup)->Iterations(20)->Unit(benchmark::kMillisecond);

// From a scene that is ready to the end of the frame in which the table is right, without drawing.
void CatchUpWithSixDays(benchmark::State& state) {
    Engine engine;
    devtools::FeatureMockerInitializer::Install();
    for ([[maybe_unused]] auto iteration : state) {
        state.PauseTiming();
        // A new scene for each round, since a replay onto a table that is already right would
        // measure something else.
        OpenEmptyTable(engine);
        state.ResumeTiming();
        ReplayMissed(devtools::SampleStart());
        ReplayMissed(RoleDistributionResponse{{}, RoleType::Dravok});
        std::vector<int> dead;
        for (int day = 1; day <= 6; ++day) {
            ReplayMissed(DayAnnouncementResponse{{}, day});
            // Day 1 takes player 4 and day 6 player 9. On day 3 the message names 4 and 5 as
            // already dead and 6 as new.
            ReplayMissed(EliminatedPlayerAnnouncementResponse{{}, dead, {}, {day + 3}, {}, false});
            dead.push_back(day + 3);
            ReplayMissed(DayToNightTransitionResponse{});
            ReplayMissed(NightAnnouncementResponse{{}, {}, {}, day});
            ReplayMissed(NightToDayTransitionResponse{});
            // The list has grown by then, so the night repeats the day's dead and brings no new
            // ones.
            ReplayMissed(NightEliminationResponse{{}, dead, {}, {}, {}});
        }
        // Two opening messages and six for each of six days, 38 in all, are settled by this one
        // frame.
        engine.Step();
    }
}
BENCHMARK(CatchUpWithSixDays)->Iterations(10)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::match
