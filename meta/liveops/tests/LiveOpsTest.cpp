/*
 * Checks the live events from the parsing of their replies to a match played for one of them. The
 * first test hands JSON straight to the response types. The others use a fixture that runs the
 * game against a backend in the test's hands. Where event buttons are needed, the backend must be
 * filled before the start, since the home page asks for the events while it starts.
 */
#include "data/store/DataFields.h"
#include "engine/graphics/Label.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/testing/TapPlayer.h"
#include "meta/leaderboards/LeaderboardManager.h"
#include "meta/leaderboards/standin/Boards.h"
#include "meta/liveops/LiveOpsButtonController.h"
#include "meta/liveops/LiveOpsController.h"
#include "meta/liveops/LiveOpsEvents.h"
#include "meta/liveops/Popup_LiveOpsMainPage.h"
#include "meta/matchentry/MatchTypeNames.h"
#include "meta/matchentry/testing/MatchEntryTest.h"
#include "server/request/Send.h"
#include "standin/game/GameDesk.h"

namespace dezaz::meta {
namespace {

TEST(LiveOpsReplies, LeaveOutBadEventsKeepFiveAndRankTheWinners) {
    // Of nine entries, the bare 0, the negative duration and the null price are to go. That leaves
    // six, of which five are kept.
    const GetAllLiveOpsEventsResponse events(*JsonNode::Parse(
        R"([0, {"id": 9, "duration": -1}, {"id": 8, "ticket_price": null}, {"id": 1, "state": 0}, {"id": 2, "state": 3}, {"id": 3}, {"id": 4}, {"id": 5}, {"id": 6}])"));
    ASSERT_EQ(events.liveOps.size(), 5u);
    EXPECT_EQ(events.liveOps[0].liveOpsState, LiveOpsState::Upcoming);
    EXPECT_EQ(events.liveOps[1].liveOpsState, LiveOpsState::Active);

    // Each winner prints as rank, colon, user id and avatar id, so "1:27" is rank 1, user 2,
    // avatar 7. Users 1 and 3 tie at 5 points and keep their order, with ranks of their own and an
    // empty avatar id. User 9 must not appear.
    const GetAllLiveOpsWinnersResponse result(*JsonNode::Parse(R"([{"winners": [{"id": 9}]},
        {"winners": [{"id": 1, "score": 5}, {"id": 2, "score": 8, "avatar": {"current": 7}}, {"id": 3, "score": 5}]}])"));
    std::string order;
    for (const LeaderboardRowData& winner : result.winners)
        order += Format("{}:{}{} ", winner.rank, winner.userId, winner.avatarId);
    EXPECT_EQ(order, "1:27 2:1 3:3 ");
    // Two days and nine minutes: the zero hours and the 59 seconds are left out.
    EXPECT_EQ(Popup_LiveOpsMainPage::GetFormattedTimeSpan(2 * 86400 + 9 * 60 + 59), "۲ روز ۹ دقیقه");
}

struct LiveOpsTest : MatchEntryTest {
    // The number of the current period is also the running event's id, so one more gives the
    // upcoming event.
    int RunningEvent() { return standin::BoardPeriod::OfLength(*backend.Lock(), 7).Number(); }
    // Position 0 is the running event and 1 the upcoming one. A failed ASSERT here leaves only
    // this helper, and the calling test goes on.
    void OpenEvent(int order) {
        ASSERT_TRUE(RunUntil([] { return Scene::FindAll<LiveOpsButtonController>().size() == 3; }));
        Scene::FindAll<LiveOpsButtonController>()[order]->OpenLiveOpsEvent();
        Play({"bannerButton"});
        RunFor(1.5f);
        AwaitReplies();
        Step(2);
    }
};

TEST_F(LiveOpsTest, EachStateHasItsPageAndTheRunningEventStartsItsMatch) {
    backend.Lock()->AddSamples();
    StartAsGuest();
    const auto upcoming = server::Send<GetSpecificLiveOpsEventRequest>(RunningEvent() + 1);
    AwaitReplies();
    EXPECT_EQ(upcoming.Get()->liveOpsElement.liveOpsState, LiveOpsState::Upcoming);
    OpenEvent(1);
    EXPECT_TRUE(IsShown("upcomingTimer"));
    EXPECT_FALSE(IsShown("startEventMatch"));
    Player().Back();
    OpenEvent(2);
    EXPECT_TRUE(IsShown("LiveOpsLeaderboardRow"));
    EXPECT_FALSE(IsShown("startEventMatch"));
    Player().Back();

    const std::string board = Format("GET /api/leaderboard/{}/", standin::firstEventBoardId + RunningEvent());
    // Only the first request for the board is refused, so the retry gets the real rows.
    backend.AnswerOnce(board, standin::Reply::Refusal(400));
    OpenEvent(0);
    Play({"Popup_Message/closeButton", "retry"});
    Player().WaitFor("thisPlayerLeaderboardSingleRow");
    EXPECT_TRUE(IsShown("LiveOpsLeaderboardRow"));
    EXPECT_FALSE(IsShown("LiveOpsLeaderboardRow/tagPlace")) << "an event shows no clans";
    Play({"lastHistory"});
    AwaitReplies();
    EXPECT_EQ(backend.Requests(board + "history/").size(), 1u);
    EXPECT_TRUE(IsShown("infoBarHistoryGameobject"));
    Play({"showMultipliers", "LiveOpsMultiplierSingle"});
    EXPECT_TRUE(IsShown("۵۰۰")) << "five times the fee, and five times the prize";
    Play({"submitMultiplier", "startEventMatch"});
    ASSERT_TRUE(RunUntil([] { return data::Field<data::DesiredMatchTypeName>().value == match_type_names::liveOps; }));
}

TEST_F(LiveOpsTest, AOneOffIntroductionComesOnceForEachEvent) {
    StartAsGuest();
    // Every controller is new, so what was shown must be remembered in the stored field. Id 12
    // comes before 1 on purpose of the check: ",12" already contains ",1", and yet 1 must still be
    // added.
    for (const int id : {12, 1, 12, 1})
        std::make_shared<LiveOpsController>(LiveOpsElement{.id = id}, nullptr, 0)->ShowIntroductionPopupOneOff();
    EXPECT_EQ(data::Field<data::LiveOpsShownPopupIds>().value, ",12,1");
    Player().WaitFor("Popup_LiveOpsIntroduction");
}

TEST_F(LiveOpsTest, AMatchOfTheEventGivesATicketAndItsStarsCountOnTheBoard) {
    backend.Lock()->AddSamples();
    // The seed and the role are fixed, and the lobby takes no time.
    backend.Lock()->Memory<standin::game::GameDesk>().settings = {
        .seed = 4, .lobbySeconds = 0, .role = match::RoleType::Doctor};
    StartAtHome();
    OpenEvent(0);
    Play({"startEventMatch"});
    ASSERT_TRUE(RunUntil([] { return Scene::Name() != "Meta"; }, 60));
    ASSERT_TRUE(match::TapPlayer(*engine).PlayToTheFinish());
    Play({"openResultButton"});
    RunFor(3.5);
    // The experience report may or may not come up here.
    if (IsShown("XpReportPopupView")) Player().Back();
    Play({"continueButton"});
    AwaitMainMenu();
    // A board is kept for an hour.
    engine->Step(3601);
    RunFor(3);
    Player().WaitFor("SupportBannerView");
    OpenEvent(0);
    EXPECT_EQ(Get<Label>("showTickets/label").Text(), "۱");
    const auto& board = foundation::ServiceLocator::Find<LeaderboardManager>().GetleaderboardShownRowData();
    // The player's row must show as many stars as the backend holds for him.
    EXPECT_EQ(board.thisPlayerLeaderboardSingleRowData.cupAmount, backend.Lock()->holdings.Amount(PlayerId(), "star"));
}

}  // namespace
}  // namespace dezaz::meta
