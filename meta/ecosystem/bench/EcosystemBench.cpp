/*
 * Measures how long it takes to open the popup with twenty games and two hundred pending rewards,
 * and counts what stays behind afterwards. One session is built up front and shared by all
 * openings, so its construction is not timed.
 */
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/ecosystem/OmvexaSession.h"
#include "meta/ecosystem/Popup_Omvexa.h"
#include "meta/menu/bench/MenuClient.h"

namespace dezaz::meta::ecosystem {
namespace {

// Every second one is linked, and so pulses.
std::shared_ptr<OmvexaSession> SessionOfTwentyGames() {
    // The repository stays null, so nothing may collect from this session.
    const auto session = std::make_shared<OmvexaSession>();
    session->config = OmvexaConfig::Load();
    const RewardPackage package{.Items = {{"coin", "coin", 50}, {"gem", "gem", 2}}};
    for (int id = 0; id < 20; ++id) {
        const std::string prefix = Format("G{}", id);
        session->ecosystem.Games.push_back({.Id = id,
                                            .Prefix = prefix,
                                            .DisplayName = "موشک‌باز",
                                            .IsLinked = id % 2 == 0,
                                            .Rewards = {{RewardTrigger::GameWin, package}}});
        // Ten rewards for each of 20 games make 200, which the popup sums to 500 coins and 20 gems
        // per game.
        session->pending.insert(session->pending.end(), 10, {.SourceGamePrefix = prefix, .Package = package});
    }
    return session;
}

// Aim: under 16 ms, nothing left, and no redraw once it is closed.
void OpenTwentyGamesWithTwoHundredRewards(benchmark::State& state) {
    MenuClient client;
    const auto session = SessionOfTwentyGames();
    const auto open = [&] {
        foundation::Popups().OpenPopup<Popup_Omvexa>()->Setup(session);
        client.engine.Step();
    };
    const auto close = [&] {
        foundation::Popups().CloseAllPopups();
        client.engine.RunFor(1);
    };
    // A first round outside the count keeps one-time loading out of the figures.
    open();
    close();
    client.CountLeftovers(state, [&] {
        open();
        // Closing and its second of engine time are not part of the measured opening.
        state.PauseTiming();
        close();
        state.ResumeTiming();
    });
    state.counters["redraws"] = client.CountRedraws();
}
BENCHMARK(OpenTwentyGamesWithTwoHundredRewards)->Iterations(100)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::meta::ecosystem
