/*
 * Measures a season of 100 levels in three ways: reading the replies, opening the page for the
 * first time and scrolling its list. The reading needs no client. The other two share
 * SeasonPageClient, which gives the service a prepared season through Hold instead of fetching
 * one.
 */
#include <benchmark/benchmark.h>

#include "data/store/DataFields.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/menu/bench/MenuClient.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/page/Popup_SeasonPassMainPage.h"
#include "meta/seasonpass/testing/SeasonReplies.h"
#include "server/support/Utility.h"

namespace dezaz::meta::season {
namespace {

// Aim: under 5 ms.
void ReadSeasonOfAHundredLevels(benchmark::State& state) {
    const SeasonReplies replies = SeasonReplies::WithLevels(100);
    // Dumped once outside the loop, while the parsing stays inside and is timed along with the
    // conversion.
    const std::string detail = replies.detail.Dump();
    for (auto _ : state)
        benchmark::DoNotOptimize(
            SeasonPassDataAdapter::Convert(replies.season, *JsonNode::Parse(detail), replies.status));
}
BENCHMARK(ReadSeasonOfAHundredLevels)->Unit(benchmark::kMillisecond);

// It paints in software, at full size.
struct SeasonPageClient : MenuClient {
    SeasonPageClient() {
        Screen::Attach(MakeSoftwareDevice(1080, 1920));
        engine.Step();
        SeasonReplies replies = SeasonReplies::WithLevels(100);
        // The season starts now and lasts 30 * 86400 seconds, which is 30 days, so it is active
        // whenever the benchmark runs.
        replies.season.Set("start_date", ToText(server::Utility::GetDateTimeUtc().ToUnixSeconds()));
        replies.season.Set("duration", 30 * 86400);
        SeasonPass().Hold(replies.Convert());
        data::Field<data::HasPlayerSeenSeasonPassTutorialForTheFirstTime>().SetValue(true);
    }

    void OpenPage() {
        Popup_SeasonPassMainPage::Open();
        // Waits until the popup counts as open, with 5 as the limit; one more step then follows
        // within the measured time.
        engine.RunUntil([] { return foundation::Popups().GetOpenPopupCount() > 0; }, 5);
        engine.Step();
    }
};

// Aim: under 100 ms. Only the first opening has everything to bake.
void FirstPictureOfASeasonOfAHundredLevels(benchmark::State& state) {
    // Made outside the loop, so starting the client is not timed.
    SeasonPageClient client;
    for (auto _ : state) client.OpenPage();
}
// One iteration, as further ones would find things baked and lower the mean.
BENCHMARK(FirstPictureOfASeasonOfAHundredLevels)->Iterations(1)->Unit(benchmark::kMillisecond);

// Aim: only the rows in sight exist, so no others are baked. Every frame brings a further one.
void ScrollASeasonOfAHundredLevels(benchmark::State& state) {
    SeasonPageClient client;
    client.OpenPage();
    // Lets the page settle, so that its opening is not timed with the scrolling.
    client.engine.RunFor(1);
    auto* list = client.player.WaitFor("levelList").GetComponent<RecyclingListView>();
    int row = 0;
    for (auto _ : state) {
        list->ScrollTo(++row);
        client.engine.Step();
    }
    // Counts the children beside the last row, which tells how many rows exist at the end;
    // recycling should keep it well below 100.
    state.counters["liveRows"] = list->RowOf(row)->Parent()->ChildCount();
}
// Scrolling starts at row 1, so 90 iterations end at row 90 and stay within the 100 levels.
BENCHMARK(ScrollASeasonOfAHundredLevels)->Iterations(90)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::meta::season
