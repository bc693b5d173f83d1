/*
 * Times four jobs of the clan feature: reading a clan from JSON text, handing a state to a
 * listener, installing the services and adding a page to a long list. The first two share the clan
 * that ClanOfFifty builds. The list benchmark also checks its outcome after the timed loop.
 */
#include <benchmark/benchmark.h>

#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "social/clans/pages/SuggestedClansPresenter.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/server/ClanDataAdapter.h"
#include "social/clans/views/PagedListView.h"
#include "social/hub/bench/SocialPageClient.h"

namespace dezaz::social::clans {

namespace {

JsonNode ClanOfFifty() {
    JsonNode members = JsonNode::Array();
    for (int id = 1; id <= 50; ++id) {
        const JsonNode player{{"id", id}, {"profile_name", "نیلوفر"}, {"cup", 900}, {"avatar", {{"current", "7"}}}};
        members.Add({{"id", 100 + id}, {"role", "member"}, {"tag_state", "show"}, {"member", player}});
    }
    return {{"id", 1}, {"name", "گرگ‌ها"}, {"members", members}};
}

// Aim: 1 ms.
void ReadAClanOfFiftyMembers(benchmark::State& state) {
    // Made once outside the loop, so the time covers Parse and CreateClan but not the building of
    // the JSON.
    const std::string text = ClanOfFifty().Dump();
    for (auto _ : state) benchmark::DoNotOptimize(CreateClan(*JsonNode::Parse(text)));
}
BENCHMARK(ReadAClanOfFiftyMembers)->Unit(benchmark::kMicrosecond);

// Aim: 100 µs. The page reads the container, so its data is the stored state with what is derived from it.
void HandAClanOfFiftyToAListener(benchmark::State& state) {
    const SocialPageClient client;
    const ClanState loaded{.isKnown = true, .clan = CreateClan(ClanOfFifty())};
    ClanContainer clans;
    // Asks for the role and the tag state on every Emit, so the time includes working them out;
    // DoNotOptimize keeps the unused results from being optimised away.
    clans.changed.Connect([&] { benchmark::DoNotOptimize(std::pair(clans.GetUserClanRole(), clans.GetTagState())); });
    for (auto _ : state) {
        // Copies the state in each round, and that copy is part of the time.
        clans.state = loaded;
        clans.changed.Emit();
    }
}
BENCHMARK(HandAClanOfFiftyToAListener)->Iterations(2000)->Unit(benchmark::kMicrosecond);

// Aim: 1 ms.
void StartTheClanFeature(benchmark::State& state) {
    const Engine engine;
    for (auto _ : state) {
        foundation::InstallerRegistration::Create("DuraRodeFeatureInitializer")->Install();
        // Empties the locator so that the next round installs from nothing; this is timed too.
        foundation::ServiceLocator::Clear();
    }
}
BENCHMARK(StartTheClanFeature)->Iterations(200)->Unit(benchmark::kMicrosecond);

Task<Result<PaginatedData<Clan>>> BenchPageOfClans(int pageNumber) {
    // Each page names a next one, so the list can go on asking for as many rounds as the benchmark
    // runs.
    PaginatedData<Clan> page{.nextPage = pageNumber + 1};
    // Page 1 brings 500 clans and any other page 10. Ids come from the page: 1000 to 1499 on page
    // 1, 2000 to 2009 on page 2, so none repeats.
    for (int row = 0; row < (pageNumber == 1 ? 500 : 10); ++row)
        page.items.push_back({.id = pageNumber * 1000 + row, .name = "گرگ‌های شب"});
    co_return page;
}

// Aim: 8 ms, and no row is made for it.
void AddTenClansToFiveHundred(benchmark::State& state) {
    SocialPageClient client;
    auto& page = *Scene::Find<SuggestedClansPresenter>(Inactive::Include);
    page.SetActive(true);
    page.GetObject().GetComponentInChildren<PagedListView>()->Show<ClanRowItemPresenter, Clan>(BenchPageOfClans);
    // Gives the first page time to arrive before the rows are noted and the timing starts.
    client.engine.RunFor(1);
    auto& list = *page.GetObject().GetComponentInChildren<RecyclingListView>();
    // The row objects before the loop. The same query afterwards must give the same ones, which
    // shows that rows were reused.
    const auto rows = page.GetObject().GetComponentsInChildren<ClanRowItemPresenter>(Inactive::Include);
    for (auto _ : state) {
        // One request and one engine step make a round, and each round has to add its ten clans
        // within that step.
        list.onNearEnd.Emit();
        client.engine.Step();
    }
    // After 20 rounds this expects 500 + 10 * 20 = 700 clans.
    Expect(list.Count() == 500 + 10 * state.iterations(), "The list has {} clans", list.Count());
    Expect(rows == page.GetObject().GetComponentsInChildren<ClanRowItemPresenter>(Inactive::Include), "Rows were made");
}
BENCHMARK(AddTenClansToFiveHundred)->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::social::clans
