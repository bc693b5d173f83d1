/*
 * Tests boards from the reading of a reply to what stands on the screen. The first test builds
 * response objects straight from JSON. The others play the page by its captions and object names,
 * wait for the replies, and then check what is shown and how many requests the backend received.
 * Some script a bad answer or change the backend's world between steps.
 */
#include "app/testing/ClientTest.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/leaderboards/LeaderboardManager.h"
#include "meta/leaderboards/LeaderboardRequests.h"
#include "meta/leaderboards/LeaderboardSingleRowController.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/MatchTypes.h"

namespace dezaz::meta {
namespace {

struct LeaderboardsTest : ClientTest {
    void OpenPage() {
        Play({"leaderboardTab", "روزانه"});
        AwaitReplies();
        RunFor(0.5f);
    }
    // The empty string counts requests for the list of boards, and "1/" those for the daily board.
    size_t Asked(const std::string& board) { return backend.Requests("GET /api/leaderboard/" + board).size(); }
};

// Rank and score go in as text, because the dash of an unplaced player has to fit the same fields.
JsonNode BoardReply(const char* rank, const char* score, const char* rewards = "[]") {
    return *JsonNode::Parse(Format(R"({"top_players": [{"rank": 1}, {"rank": 2}, {"rank": 3}],
        "player_rank": "{}", "player_score": "{}", "leaderboard_rewards": {}})",
                                   rank, score, rewards));
}

TEST_F(LeaderboardsTest, RewardsFollowTheRangesAndNobodyIsShownInventedCups) {
    StartAsGuest();
    data::Field<data::CupCount>().SetValue(77);
    // The two ranges overlap at rank 3 on purpose, to settle which one wins.
    const char* ranges = R"([{"from_rank": 1, "to_rank": 3, "package": {"items": [{"amount": 500}]}},
                             {"from_rank": 3, "to_rank": 2000000000, "package": {"items": [{"amount": 200}]}}])";
    const GetSpecificLeaderBoardDataResponseData placed(BoardReply("3", "40", ranges));
    EXPECT_EQ(placed.leaderboardRowDatas[1].rewardAmount, 500);
    // Rank 3 lies in both ranges, and the later one decides.
    EXPECT_EQ(placed.leaderboardRowDatas[2].rewardAmount, 200);
    EXPECT_EQ(placed.thisPlayerLeaderboardSingleRowData.rewardAmount, 200);
    // Rank 9 lies within the second range but not among the three rows listed, and no reward is
    // expected.
    EXPECT_EQ(GetSpecificLeaderBoardDataResponseData(BoardReply("9", "1", ranges))
                  .thisPlayerLeaderboardSingleRowData.rewardAmount,
              0);

    const auto unplaced =
        GetSpecificLeaderBoardDataResponseData(BoardReply("-", "-")).thisPlayerLeaderboardSingleRowData;
    // An unplaced player reads as noRank with no cups; the 77 he owns must not pass for a score on
    // this board.
    EXPECT_EQ(std::pair(unplaced.rank, unplaced.cupAmount), std::pair(-1, 0));
    const auto total = GetTotalLeaderboardResponse(BoardReply("-", "-")).thisPlayerLeaderboardSingleRowData;
    // The total board reads the same dashes otherwise: rank 10000, and the cups the player really
    // has.
    EXPECT_EQ(std::pair(total.rank, total.cupAmount), std::pair(10000, 77));
    // In turn: a rank that is no number, rewards that are no list, and a range with nothing in it.
    // Each has to be refused with an Error.
    for (const JsonNode& bad : {BoardReply("x", "1"), BoardReply("1", "1", "7"), BoardReply("1", "1", "[{}]")}) {
        EXPECT_THROW(GetSpecificLeaderBoardDataResponseData{bad}, Error) << bad.Dump();
    }
}

TEST_F(LeaderboardsTest, ABoardIsKeptOverARestartAndOpensAPlayersCard) {
    backend.Lock()->AddSamples();
    StartAsGuest();
    OpenPage();
    // Rows are recycled, so the count of row objects stays small however long the board is.
    EXPECT_LT(Scene::FindAll<LeaderboardSingleRowController>().size(), 20u);
    Play({"هفتگی", "هفته قبل"});
    AwaitReplies();
    EXPECT_TRUE(IsShown("infoBarHistoryGameobject"));
    Play({"leaderboardBanner", "bannerButton", "LeaderboardRow"});
    ASSERT_TRUE(RunUntil([&] { return IsShown("Popup_Profile"); }));

    Restart();
    AwaitMainMenu();
    OpenPage();
    EXPECT_TRUE(IsShown("LeaderboardRow"));
    // Still one request each, counted from before the restart, so the page was filled from what
    // had been kept.
    EXPECT_EQ(Asked(""), 1u);
    EXPECT_EQ(Asked("1/"), 1u);
    foundation::ServiceLocator::Find<LeaderboardManager>().GetLeaderboardTypesFromServer({}, {}, false, true);
    AwaitReplies();
    EXPECT_EQ(Asked(""), 2u) << "at the start-up the cache is passed over";
}

TEST_F(LeaderboardsTest, AFailedBoardSaysSoAndAFinishedMatchPutsThePlayerOnIt) {
    StartAsGuest();
    OpenPage();
    // No samples were added and the guest has played nothing, so the board is empty and shows its
    // invitation.
    EXPECT_TRUE(IsShown("هنوز کسی در این جدول نیست. اولین نفر باش!"));
    // A number where the list belongs makes the reader refuse the reply. It is given once, so the
    // retry gets a real board.
    backend.AnswerOnce("/api/leaderboard/2/", JsonNode{{"top_players", 5}});
    Play({"هفتگی", "Popup_Message/closeButton", "retry"});
    AwaitReplies();
    EXPECT_FALSE(IsShown("retry"));
    {
        const int id = data::OwnPlayerId();
        // Held just inside these braces: the world must be let go before the page asks the backend
        // again.
        const auto world = backend.Lock();
        standin::MatchBooks books(*world);
        books.Open("match", standin::FindMatchType("simple")->id, {{id}});
        books.Settle("match", {{.playerId = id, .hasWon = true}});
    }
    // This board was empty when first opened, so the row can appear only if the finished match is
    // taken up.
    Play({"روزانه"});
    AwaitReplies();
    Step(2);
    EXPECT_TRUE(IsShown("LeaderboardRow"));
    EXPECT_TRUE(IsShown("۲۵"));
}

TEST_F(LeaderboardsTest, MissingBoardsAreAskedForAgainWithTheSupportersAndAlone) {
    backend.Lock()->AddSamples();
    StartAsGuest();
    // The boards are refused each time but the supporters once, so one retry brings the supporters
    // back and leaves the boards missing.
    backend.AnswerAlways("/api/leaderboard/", standin::Reply::Refusal(500));
    backend.AnswerOnce("/api/advance_supporter/", standin::Reply::Refusal(500));
    Play({"leaderboardTab"});
    AwaitReplies();
    Play({"Popup_Message/closeButton", "retry"});
    AwaitReplies();
    EXPECT_TRUE(IsShown("SupportBannerView"));
    // The second request shows that the supporters' retry asked for the boards as well.
    EXPECT_EQ(Asked(""), 2u);

    // With the scripts gone the backend answers for itself, and retryBoards has to bring the
    // boards in while the supporters stay.
    backend.ClearScripts();
    Play({"Popup_Message/closeButton", "retryBoards"});
    AwaitReplies();
    EXPECT_TRUE(IsShown("SupportBannerView") && IsShown("روزانه"));
    EXPECT_FALSE(IsShown("retryBoards"));
}

}  // namespace
}  // namespace dezaz::meta
