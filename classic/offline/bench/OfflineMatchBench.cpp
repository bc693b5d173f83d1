#include <benchmark/benchmark.h>

#include "classic/offline/OfflineMatch.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/loop/Engine.h"

namespace dezaz::classic {
namespace {

MatchRecipe PlainRecipe(int seats) {
    Roles deck = {RoleList::Brontick, RoleList::Doctor, RoleList::Detective};
    deck.insert(deck.end(), (seats - 4) / 3, RoleList::NormalDezaz);
    deck.resize(seats, RoleList::NormalCitizen1);
    return {.deck = deck};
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
        Random::Seed(++seed);
        OfflineMatch match(recipe);
        if (!match.PlayToEnd(engine)) state.SkipWithError("The match did not end");
        texts += match.TextsSent();
    }
    using benchmark::Counter;
    state.counters["texts"] = Counter(texts, Counter::kAvgIterations);
    state.counters["per2000Texts"] = Counter(texts / 2000, Counter::kIsRate | Counter::kInvert);
    state.counters["perTextAndAgent"] = Counter(texts * agents, Counter::kIsRate | Counter::kInvert);
}
BENCHMARK(PlayAWholeMatch)->DenseRange(5, 11, 2)->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::classic
