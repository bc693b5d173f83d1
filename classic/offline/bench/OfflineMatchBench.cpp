/*
 * Measures two costs of an offline match: playing one from the building of its agents to its end,
 * and copying the state of a full table by a snapshot. Both benchmarks switch the log off, start
 * an Engine and install the offline services before they build an OfflineMatch from a recipe of
 * PlainRecipe. The first builds and plays a new match in each timed iteration. The second plays a
 * single match up to day ten outside the timed loop and repeats only the snapshot there.
 */
#include <benchmark/benchmark.h>

#include "classic/flow/Snapshot.h"
#include "classic/offline/OfflineMatch.h"
#include "classic/xp/MatchHighlights.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/loop/Engine.h"
#include "engine/templates/Resources.h"

namespace dezaz::classic {
namespace {

MatchRecipe PlainRecipe(int seats) {
    // Resizing fills up with citizens: 11 seats give (11 - 4) / 3 = 2 NormalDezaz beside the three
    // named roles and 6 citizens, 5 seats give no NormalDezaz and 2 citizens.
    Roles deck = {RoleList::Brontick, RoleList::Doctor, RoleList::Detective};
    deck.insert(deck.end(), (seats - 4) / 3, RoleList::NormalDezaz);
    deck.resize(seats, RoleList::NormalCitizen1);
    return {.deck = deck};
}

// All but the request.
void CountXp(GameModel& host) {
    // Static, so the configuration is loaded once and later iterations do not pay for it.
    static const ActCodes codes =
        Resources::Load<OutcomeTypeKeyConfigAdapter>("Configuration/OutcomeKeys")->GetStorageDictionary();
    host.ActionProcessor =
        std::make_shared<GameActionProcessor>(host, [](const GameModel& model, const Outcomes& earned) {
            benchmark::DoNotOptimize(CompileMatchHighlights(model, earned, codes).Dump());
        });
}

// From building the agents to the last command. Every agent reads every text, so the work grows as texts times agents.
void PlayAWholeMatch(benchmark::State& state) {
    Log::SetEnabled(false);
    Engine engine;
    InstallOfflineMatchServices();
    const int agents = static_cast<int>(state.range(0));
    const MatchRecipe recipe = PlainRecipe(agents);
    double texts = 0;
    int seed = 0;
    for (auto _ : state) {
        // The count starts at 1 for each set of arguments, so all table sizes are measured over
        // the same seeds.
        Random::Seed(++seed);
        OfflineMatch match(recipe);
        if (state.range(1)) CountXp(match.Host());
        if (!match.PlayToEnd(engine)) state.SkipWithError("The match did not end");
        texts += match.TextsSent();
    }
    using benchmark::Counter;
    state.counters["texts"] = Counter(texts, Counter::kAvgIterations);
    // A rate turned over is a time: 50000 texts in 10 seconds are 25 units, 2.5 a second, hence
    // 0.4 seconds per 2000 texts.
    state.counters["per2000Texts"] = Counter(texts / 2000, Counter::kIsRate | Counter::kInvert);
    state.counters["perTextAndAgent"] = Counter(texts * agents, Counter::kIsRate | Counter::kInvert);
}
BENCHMARK(PlayAWholeMatch)
    ->ArgNames({"agents", "xp"})
    ->ArgsProduct({{5, 7, 9, 11}, {0}})
    ->Args({11, 1})
    ->Iterations(20)
    ->Unit(benchmark::kMillisecond);

// Nobody votes or shoots, so the table is still full on the tenth day.
void TakeAndRestoreASnapshot(benchmark::State& state) {
    Log::SetEnabled(false);
    Engine engine;
    InstallOfflineMatchServices();
    MatchRecipe recipe = PlainRecipe(11);
    recipe.answers = {{Question::InitialVote, 0},
                      {Question::DezazAbility, DezazAction::shot},
                      {Question::BossTarget, ScriptedAnswer::none},
                      {Question::DezazTarget, ScriptedAnswer::none}};
    OfflineMatch match(recipe);
    if (!match.PlayUntil(engine, [&] { return match.Host().dayCounter == 10 && match.IsIdle(); }))
        state.SkipWithError("The match did not last");
    // The host's state is restored over the same copy, that of seat 1, again and again.
    for (auto _ : state) benchmark::DoNotOptimize(RestoreSnapshot(match.Copy(1), TakeSnapshot(match.Host())));
}
BENCHMARK(TakeAndRestoreASnapshot)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::classic
