#include <benchmark/benchmark.h>

#include "social/clans/server/ClanDataAdapter.h"

namespace dezaz::social::clans {

namespace {

void ReadAClanOfFiftyMembers(benchmark::State& state) {
    JsonNode members = JsonNode::Array();
    for (int id = 1; id <= 50; ++id) {
        const JsonNode player{{"id", id}, {"profile_name", "نیلوفر"}, {"cup", 900}, {"avatar", {{"current", "7"}}}};
        members.Add({{"id", 100 + id}, {"role", "member"}, {"tag_state", "show"}, {"member", player}});
    }
    const std::string text = JsonNode{{"id", 1}, {"name", "گرگ‌ها"}, {"members", members}}.Dump();
    for (auto _ : state) benchmark::DoNotOptimize(CreateClan(*JsonNode::Parse(text)));
}
BENCHMARK(ReadAClanOfFiftyMembers)->Unit(benchmark::kMicrosecond);

}  // namespace

}  // namespace dezaz::social::clans
