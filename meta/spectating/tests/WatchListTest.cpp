#include "classic/boards/PlayerInfoPresenterController.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "engine/device/Device.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/Toggle.h"
#include "meta/matchentry/JoinRequests.h"
#include "meta/matchentry/standin/ClassicMatchServers.h"
#include "meta/matchentry/testing/AgentsTest.h"
#include "meta/spectating/RevuzUvGetMatchsRequest.h"
#include "meta/spectating/RevuzUvStrings.h"

namespace dezaz::meta {
namespace {

using standin::Reply;

constexpr char topGamesPath[] = "/api/match/tv/top_games/";

// "kind minutes cups: special player, shown players"
std::string WatchedMatchInShort(const char* json, revuzUvApiType list) {
    // Wraps the one match in a page and reads it at the fixed time of 1000 seconds, so a start at
    // 850 is 150 seconds ago and gives 2 minutes. A missing special player is written as 0.
    const JsonNode page{{"results", JsonNode::Array({*JsonNode::Parse(json)})}};
    const RevuzUvItemDto match = RevuzUvGetMatchsResponse(page, list, DateTime::FromUnixSeconds(1000)).Items.at(0);
    std::string text = Format("{} {} {}: {},", static_cast<int>(match.GameType), match.Time, match.TotalCup,
                              match.SpecialPlayer ? match.SpecialPlayer->UserId : 0);
    for (const PlayerInfo& player : match.Players) text += Format(" {}", player.UserId);
    return text;
}

TEST(WatchListAnswer, ReadsOrdinaryAndOddMatches) {
    using enum revuzUvApiType;
    // In the first case god 9 becomes the special player, and his 50 cups don't count: 1 + 2 + 4 +
    // 8 = 15. The three others with the most xp are shown, and 1 stays before 3 because equal xp
    // keeps the order sent. The later cases cover a start in the future or none at all (0
    // minutes), a god that is null or empty text, and a group's match, where the owner is special
    // instead of the god.
    const std::tuple<const char*, revuzUvApiType, const char*> cases[] = {
        {R"({"start_time":850,"god":{"id":9},"players":[{"id":1,"xp":5,"cup":1},{"id":9,"xp":99,"cup":50},
             {"id":2,"xp":7,"cup":2},{"id":3,"xp":5,"cup":4},{"id":4,"cup":8}]})",
         Random_Top, "0 2 15: 9, 2 1 3"},
        {R"({"start_time":5000,"god":null,"players":[{"id":1}]})", Random_Top, "1 0 0: 0, 1"},
        {R"({"god":""})", Random_Recent, "1 0 0: 0,"},
        {R"({"start_time":400,"god":{"id":9},"owner":{"id":5},"players":[{"id":5},{"id":6}]})", Group_Top,
         "2 10 0: 5, 6"},
        {R"({"owner":null})", Group_Recent, "2 0 0: 0,"},
    };
    for (const auto& [json, list, expected] : cases) EXPECT_EQ(WatchedMatchInShort(json, list), expected) << json;
}

TEST(WatchListAnswer, FollowsOnlyPagesOfTheBackend) {
    // Only the path is kept, and http and https count as the same base. A host that merely begins
    // with the base, or a base that appears further on in the address, gives an empty path.
    const char* cases[][3] = {
        {"https://a.invalid/tv/?page=2", "http://a.invalid", "/tv/?page=2"},
        {"http://a.invalid/tv/", "https://a.invalid", "/tv/"},
        {"http://a.invalid.evil.invalid/tv/", "http://a.invalid", ""},
        {"http://b.invalid/http://a.invalid/", "http://a.invalid", ""},
        {"", "http://a.invalid", ""},
    };
    for (const auto& [address, base, path] : cases) EXPECT_EQ(PathOfPage(address, base), path) << address;
}

struct WatchListTest : AgentsTest {
    WatchListTest() { StartWithAgents(); }

    RecyclingListView& List() { return Get<RecyclingListView>("Popup_RevuzUv/list"); }
    void OpenList() {
        Play({"watchIcon"});
        Player().WaitFor("spactateBtn");
    }
    // Every row has a button of this name, so it is looked up inside row 0.
    void WatchFirstRow() {
        Player().WaitFor("spactateBtn");
        RunFor(1);
        Player().Tap(Driver::PlaceOf(*List().RowOf(0)->Find("spactateBtn")));
    }
    // Row 0 has to be on screen, as the drag starts on it.
    void Pull() {
        const Vec2 top = Driver::PlaceOf(*List().RowOf(0));
        Player().Drag(top, top + Vec2{0, 700});
    }
    // The steps let the list react to the new position before the replies are awaited.
    void ScrollToEnd() {
        List().ScrollToEnd();
        Step(3);
        AwaitReplies();
    }
};

TEST_F(WatchListTest, PagesToItsEndChangesTabsAndOpensProfiles) {
    OpenList();
    for (int pull = 0; pull < 3; ++pull) ScrollToEnd();
    EXPECT_GE(List().Count(), 24);
    // Opening loads the first page and two scrolls load the others. The third scroll finds the end
    // and must not ask again.
    EXPECT_EQ(backend.Requests(topGamesPath).size(), 3u);

    // The group's answer is held back so that the return to the random tab overtakes it. If it
    // were still used, group rows would appear among the ten random ones.
    backend.Delay("/api/match/tv/group/top_games/", 0.5);
    Get<Toggle>("groupTab").SetIsOn(true);
    Get<Toggle>("randomTab").SetIsOn(true);
    AwaitReplies();
    EXPECT_EQ(List().Count(), 10);
    EXPECT_FALSE(IsShown("groupTitle")) << "the overtaken answer adds nothing";

    Pull();
    AwaitReplies();
    // Three pages, one load for the return to the tab and one for the pull make five.
    EXPECT_EQ(backend.Requests(topGamesPath).size(), 5u) << "a pull loads the list again";

    // Now the pull itself is overtaken: its answer comes after the change of tab, and the refresh
    // icon must still go away.
    backend.Delay(topGamesPath, 0.5);
    Pull();
    Get<Toggle>("groupTab").SetIsOn(true);
    AwaitReplies();
    EXPECT_FALSE(IsShown("refreshIcon")) << "an overtaken pull ends too";
    Play({"specialPlayer"});
    Player().WaitFor("Popup_Profile");
}

TEST_F(WatchListTest, TheRecentListsAreServedToo) {
    for (const auto kind : {revuzUvApiType::Random_Recent, revuzUvApiType::Group_Recent}) {
        std::vector<RevuzUvItemDto> matches;
        std::make_shared<RevuzUvGetMatchsRequest>(kind, "")->SendRequest(
            [&](const RevuzUvGetMatchsResponse& page) { matches = page.Items; }, {});
        // The callback writes to the local vector, so the reply has to arrive before this round of
        // the loop ends.
        AwaitReplies();
        // An assertion rather than an expectation, because back() needs a row.
        ASSERT_EQ(matches.size(), 10u);
        EXPECT_EQ(matches.back().GameType == RevuzUvGameType::Group, kind == revuzUvApiType::Group_Recent);
    }
    EXPECT_EQ(backend.Requests("/api/match/tv/group/most_recent/").size(), 1u);
}

TEST_F(WatchListTest, AnEndedMatchLosesItsRowWhoeverSaysSo) {
    Play({"watchIcon", "groupTab"});
    Player().WaitFor("groupTitle");
    // Taps the first row and expects it to vanish with the message, leaving no loading overlay
    // behind. Joining the two ids checks in one go that both are empty.
    const auto expectRowLost = [this](int rowsLeft) {
        WatchFirstRow();
        WatchUntil([&] { return List().Count() == rowsLeft; }, 60);
        Player().WaitFor(RevuzUvStrings::GameEnded);
        EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
        EXPECT_EQ(data::Field<data::LastMatchID>().value + data::Field<data::LastSpectatingID>().value, "");
    };
    data::Field<data::NakamaServerKey>().SetValue("");
    expectRowLost(9);
    MatchServers(standin::ClassicMatchServers(*backend.Lock())).Store();
    expectRowLost(8);
    // The first loss took sample-1-0, so sample-1-1 was the second. Its end has to be learned
    // without this request.
    EXPECT_EQ(backend.Requests("/api/match/sample-1-1/can_spectate/").size(), 0u);
}

TEST_F(WatchListTest, AFailureClosesTheListAndARunningMatchCanBeWatched) {
    // Only the first request is refused, so the list opens normally afterwards.
    backend.AnswerOnce(topGamesPath, Reply::Refusal(500));
    Play({"watchIcon"});
    Player().WaitFor(RevuzUvStrings::ResponseError);
    Player().WaitUntilGone("Popup_RevuzUv");

    OpenList();
    // Waits until the agents' match has reached its first day. The crew may still be empty and an
    // agent may have no model yet, so both are checked first.
    WatchUntil([this] {
        return !crew.IsEmpty() && crew.Agents().front()->Model() && crew.Agents().front()->Model()->dayCounter == 1;
    });
    // The running match is in the first row, because the backend puts samples behind real matches.
    WatchFirstRow();
    WatchUntil(IsAtTheTable, 120);
    EXPECT_TRUE(Screen()->Boards().AmIWatching());
    EXPECT_FALSE(IsShown("Popup_RevuzUv"));

    Play({"spectatorDeeplinkButton", "shareLink"});
    EXPECT_TRUE(Device::Clipboard().GetText().ends_with(data::Field<data::LastSpectatingID>().value))
        << Device::Clipboard().GetText();

    // After the return the player is offered to rejoin, and accepting must make him a spectator
    // again, not a player.
    LeaveAndComeBack();
    Player().WaitFor("Popup_RejoinSpectator");
    RunFor(1.1);
    Player().Tap("yesButton");
    WatchUntil(IsAtTheTable, 120);
    EXPECT_TRUE(Screen()->Boards().AmIWatching());
}

}  // namespace
}  // namespace dezaz::meta
