#include <benchmark/benchmark.h>

#include "engine/loop/Engine.h"
#include "meta/leaderboards/LeaderboardRequests.h"

namespace dezaz::meta {
namespace {

void ReadABoardOfTwoThousandRows(benchmark::State& state) {
    const Engine engine;
    JsonNode players = JsonNode::Array();
    for (int rank = 1; rank <= 2000; ++rank) {
        players.Add({{"id", rank},
                     {"rank", rank},
                     {"score", 9000 - rank},
                     {"profile_name", "نیلوفر"},
                     {"avatar", {{"current", "7"}}}});
    }
    const std::string text = JsonNode{{"top_players", players}, {"player_rank", "-"}, {"player_score", "-"}}.Dump();
    for (auto _ : state) benchmark::DoNotOptimize(GetSpecificLeaderBoardDataResponseData(*JsonNode::Parse(text)));
}
BENCHMARK(ReadABoardOfTwoThousandRows)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::meta
