/*
 * Times the reading of a long reply, the opening of a board and the scrolling of a long list.
 * BoardOf makes the reply for all three. The last two build a DailyBoardClient first, which has
 * the page open before the timing starts.
 */
#include "engine/ui/widgets/RecyclingListView.h"
#include "meta/leaderboards/LeaderboardPanelController.h"
#include "meta/leaderboards/LeaderboardRequests.h"
#include "meta/leaderboards/LeaderboardSingleRowController.h"
#include "meta/menu/bench/MenuClient.h"

namespace dezaz::meta {
namespace {

// Scores fall by one with each rank, from 8999 down to 7000 on a board of 2000, so the rows come
// already in order. The player himself is unplaced.
JsonNode BoardOf(int rowCount) {
    JsonNode players = JsonNode::Array();
    for (int rank = 1; rank <= rowCount; ++rank) {
        players.Add({{"id", rank},
                     {"rank", rank},
                     {"score", 9000 - rank},
                     {"profile_name", "نیلوفر"},
                     {"avatar", {{"current", "7"}}}});
    }
    return {{"top_players", players}, {"player_rank", "-"}, {"player_score", "-"}};
}

struct DailyBoardClient : MenuClient {
    explicit DailyBoardClient(int rowCount) {
        // The answer has to be in place before the tap, which opens the page and so asks for the
        // board.
        backend.AnswerAlways("/api/leaderboard/1/", BoardOf(rowCount));
        player.Tap("leaderboardTab");
        Settle();
    }
};

// Aim: under 20 ms.
void ReadABoardOfTwoThousandRows(benchmark::State& state) {
    const Engine engine;
    // Made outside the loop, so that the time covers parsing and reading but not the writing of
    // the text.
    const std::string text = BoardOf(2000).Dump();
    for (auto _ : state) benchmark::DoNotOptimize(GetSpecificLeaderBoardDataResponseData(*JsonNode::Parse(text)));
}
BENCHMARK(ReadABoardOfTwoThousandRows)->Unit(benchmark::kMillisecond);

// Aim: under 16 ms, and nothing left.
void OpenACachedBoard(benchmark::State& state) {
    DailyBoardClient client(100);
    client.CountLeftovers(state, [&] {
        Scene::Find<LeaderboardPanelController>()->GetLeaderboardTypes();
        client.engine.Step();
    });
}
BENCHMARK(OpenACachedBoard)->Iterations(100)->Unit(benchmark::kMillisecond);

// Aim: no more live rows than the eight in sight and six.
void ScrollABoardOfTwoThousandRows(benchmark::State& state) {
    DailyBoardClient client(2000);
    auto* list = client.player.WaitFor("list").GetComponent<RecyclingListView>();
    int row = 0;
    for (auto _ : state) {
        // The row is raised first, so the targets run from 1 to 2000.
        list->ScrollTo(++row);
        client.engine.Step();
    }
    // Inactive rows count too, or rows kept hidden for reuse would escape the figure.
    state.counters["liveRows"] =
        list->GetObject().GetComponentsInChildren<LeaderboardSingleRowController>(Inactive::Include).size();
}
// The fixed count matches the 2000 rows of the board; change the two together.
BENCHMARK(ScrollABoardOfTwoThousandRows)->Iterations(2000)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::meta
