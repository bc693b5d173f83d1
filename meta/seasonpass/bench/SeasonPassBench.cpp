#include <benchmark/benchmark.h>

#include "meta/seasonpass/testing/SeasonReplies.h"

namespace dezaz::meta::season {
namespace {

void ReadSeasonOfAHundredLevels(benchmark::State& state) {
    const SeasonReplies replies = SeasonReplies::WithLevels(100);
    const std::string detail = replies.detail.Dump();
    for (auto _ : state)
        benchmark::DoNotOptimize(
            SeasonPassDataAdapter::Convert(replies.season, *JsonNode::Parse(detail), replies.status));
}
BENCHMARK(ReadSeasonOfAHundredLevels)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::meta::season
