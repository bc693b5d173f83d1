/*
 * Times a whole match with nine default participants, its deliveries thrown away.
 */
#include <benchmark/benchmark.h>

#include "standin/game/players/PlayedMatch.h"

namespace dezaz::standin::game {
namespace {

void ServerMatchAmongNineComputerPlayers(benchmark::State& state) {
    MatchSetup setup{.players = std::vector<Participant>(9)};
    Books books;
    for (auto _ : state) {
        // Each pass plays another seed, so the mean covers many courses of a match.
        ++setup.seed;
        PlayedMatch(setup, books, DateTime(), [](const Delivery&) {}).PlayToTheEnd();
    }
}
BENCHMARK(ServerMatchAmongNineComputerPlayers)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::standin::game
