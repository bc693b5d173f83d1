/*
 * Runs the phases of night and day against a test table by handing server messages to the
 * presenters. Deliver plays a message live, with waits, sounds and banners; CatchUp plays it as
 * for a returning player. The tests then advance the clock and look at titles, seat views and the
 * model. Much of the timing matters, since several cases are about a slow display being overtaken
 * by a newer message.
 */
#include "match/board/header/DayAndNightView.h"
#include "match/board/header/PhaseAnnouncerView.h"
#include "match/board/seats/PlayerEliminatedView.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/SeatMarks.h"
#include "match/board/seats/Seats.h"
#include "match/link/contract/ChaosResponses.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/phases/PhaseAnnouncerViewManager.h"
#include "match/phases/night/AnnounceNightEventsPresenter.h"
#include "match/testing/MatchTest.h"

namespace dezaz::match {
namespace {

class NightAndDay : public MatchTest {
protected:
    // The viewing player is number 1, so messages that name 1 are about himself.
    NightAndDay() { SeatPlayers(1); }

    // A view that was never created counts the same as a hidden one.
    template <class Mark>
    static bool Has(int id) {
        const Mark* mark = Match().Get<Seats>().Find<Mark>(id);
        return mark && mark->IsShown();
    }

    static bool IsAnyBannerUp() {
        return std::ranges::any_of(Scene::FindAll<PhaseAnnouncerView>(), &PhaseAnnouncerView::IsShown);
    }
};

// Ids count from zero and seats from one, so ids 2, 4, 7 must read 3, 5, 8. The last case has both
// kinds of death and checks that each sentence chooses singular or plural for itself.
TEST(NightReport, NamesTheKilledAndThenTheAbsent) {
    const std::pair<NightActionResultResponse, std::string> cases[] = {
        {{{}, {}, {}}, "کسی کشته نشد!"},
        {{{}, {}, {2, 4, 7}}, "شماره 3 و 5 و 8 کشته شدند و جمع ما را ترک کردند."},
        {{{}, {0}, {}}, "کسی کشته نشد!\n\nشماره 1 به دلیل تاخیر در بازگشت به بازی کشته شد."},
        {{{}, {4, 6}, {2}},
         "شماره 3 کشته شد و جمع ما را ترک کرد.\n\nشماره 5 و 7 به دلیل تاخیر در بازگشت به بازی کشته شدند."},
    };
    for (const auto& [result, text] : cases)
        EXPECT_EQ(AnnounceNightEventsPresenter::BuildNightAnnouncement(result), text);
}

TEST_F(NightAndDay, ALivingDezazGetsAMicrophoneUntilTheThirdPart) {
    CatchUp(RoleDistributionResponse{{}, RoleType::Dravok});
    // The four seconds that follow leave room for the backdrop change, after which title and
    // microphone appear.
    Deliver(NightAnnouncementResponse{{}, In(0), In(20), 3});
    RunFor(4);
    EXPECT_EQ(Title(), "شروع شب");
    EXPECT_TRUE(IsShown("شب ۳"));
    EXPECT_TRUE(IsShown("microphone"));
    // Part three ended four seconds ago: the microphone must still go, but no time window may be
    // stored for a part that is over.
    CatchUp(NightPartThreeAnnouncementResponse{{}, In(-9), In(-4)});
    EXPECT_FALSE(IsShown("microphone"));
    EXPECT_EQ(Match().Model().GetGameStateAttribute<NightPartThreeAttribute>(), nullptr);
}

// The five messages come without any running time between them, so the earlier coroutines are
// still waiting when the last one lands. The title is taken before the 15 seconds in which they
// could still write over it. The voting turn lasts 30, so the highlight on player 4 must still be
// there at the end.
TEST_F(NightAndDay, AMessageThatOvertakesAnOlderOneLeavesItsOwnState) {
    Deliver(IntroNightAnnouncementResponse{});
    Deliver(NightAnnouncementResponse{{}, In(0), In(20), 1});
    Deliver(NightToDayTransitionResponse{});
    Deliver(DayAnnouncementResponse{{}, 2});
    Deliver(DefenseVotePlayerTurnResponse{{}, Turn(4, 5, 30), true});
    const std::string newest = Title();
    RunFor(15);
    EXPECT_EQ(Title(), newest);
    EXPECT_TRUE(IsShown("روز ۲"));
    EXPECT_TRUE(Match().Get<DayAndNightView>().IsDay());
    EXPECT_TRUE(Has<PlayerHighlightView>(4));
}

TEST_F(NightAndDay, TheDeadGetGravesAndGhostsComeBackOrFollowThem) {
    Deliver(LeftGameResponseModel{{}, 2});
    EXPECT_TRUE(Has<PlayerConnectionView>(2));
    // Player 2 dies while marked as disconnected, and 3 and 4 become ghosts. Id 40 rides along and
    // must not keep player 2 from getting his grave.
    Deliver(NightEliminationResponse{{}, {}, {2, 40}, {}, {3, 4}});
    RunFor(6);
    EXPECT_TRUE(Has<PlayerEliminatedView>(2) && Has<PlayerGhostView>(3) && Has<PlayerGhostView>(4));
    // Only 0 and 1 are named as present. Player 5 therefore gets a connection mark, but 2, who is
    // dead, and 3, a ghost, do not.
    Deliver(RejoinNotificationResponse{{}, 0, {0, 1}, {}});
    EXPECT_FALSE(Has<PlayerConnectionView>(2) || Has<PlayerConnectionView>(3));
    EXPECT_TRUE(Has<PlayerConnectionView>(5));

    Deliver(RevivedPlayerResultResponse{{}, 3});
    EXPECT_FALSE(Match().Get<Seats>().IsOut(3));
    // The ghost's end comes while the banner that announces him is still up.
    Deliver(EliminatedPlayerAnnouncementResponse{{}, {2}, {4}, {}, {6}, false});
    Deliver(EliminatedGhostedPlayerResponse{{}, {2, 4, 6}});
    RunFor(12);
    // Player 3 was revived, so he alone of the three has no grave; 4 and 6 must have changed from
    // ghost to grave.
    for (int id : {3, 4, 6}) {
        EXPECT_FALSE(Has<PlayerGhostView>(id)) << id;
        EXPECT_EQ(Has<PlayerEliminatedView>(id), id != 3) << id;
    }
    EXPECT_FALSE(IsAnyBannerUp());
    EXPECT_TRUE(Has<PlayerWingView>(3));
    // The revived player can die again, and then the wings give way to a grave.
    Deliver(NightEliminationResponse{{}, {}, {3}, {}, {}});
    RunFor(6);
    EXPECT_TRUE(Has<PlayerEliminatedView>(3) && !Has<PlayerWingView>(3));
}

TEST_F(NightAndDay, ACatchUpIsSilentAndImmediate) {
    sounds.clear();
    for (int day = 1; day <= 6; ++day) {
        CatchUp(DayAnnouncementResponse{{}, day});
        CatchUp(DefenseVotingAnnouncementResponse{});
        // The loop removes player day + 1, so days 1 to 6 leave graves on 2 to 7, which is the
        // range checked at the end.
        CatchUp(NormalEliminationVoteResultResponse{{}, {{day + 1, 5}}});
        CatchUp(EliminatedPlayerAnnouncementResponse{{}, {}, {}, {day + 1}, {}, false});
        CatchUp(DayToNightTransitionResponse{});
        CatchUp(NightAnnouncementResponse{{}, In(-30), In(-10), day});
        // The sixth night is left open, so the backdrop must end on night.
        if (day < 6) CatchUp(NightToDayTransitionResponse{});
    }
    Step();
    EXPECT_TRUE(sounds.empty());
    EXPECT_FALSE(IsAnyBannerUp());
    EXPECT_FALSE(Match().Get<DayAndNightView>().IsDay());
    for (int id = 0; id <= 10; ++id) EXPECT_EQ(Has<PlayerEliminatedView>(id), id >= 2 && id <= 7) << id;
}

// At 3.5 seconds the first banner has finished while the second still shows, so the end of the
// first must not have closed its successor. At 5 seconds the second is done too and nothing may
// remain.
TEST_F(NightAndDay, ABannerIsNotClosedByTheOneItReplaced) {
    auto& announcer = Match().Get<PhaseAnnouncerViewManager>();
    const Task<> first = announcer.PresentPhaseAnnouncerAsyncWithCustomTitle(1, "یک");
    const Task<> second = announcer.PresentPhaseAnnouncerAsyncWithCustomTitle(4, "دو");
    RunFor(3.5);
    EXPECT_TRUE(first.IsDone() && IsShown("دو"));
    RunFor(1.5);
    EXPECT_TRUE(second.IsDone());
    EXPECT_FALSE(IsAnyBannerUp());
}

TEST_F(NightAndDay, ChaosIsSpokenThenSettledByHandshakes) {
    Deliver(ChaosStartedAnnouncementResponse{{}, {1, 4, 7}, In(0), In(10)});
    RunFor(5);
    EXPECT_TRUE(IsShown("microphone/whenOn"));
    Player().Tap("Seat1/PlayerSpeakView/button");
    EXPECT_TRUE(IsShown("microphone/whenOff"));
    // Together with the 5 seconds before, this passes the end of the 10 second speech.
    RunFor(6);
    EXPECT_FALSE(IsShown("microphone"));

    // The handshake began two seconds ago and has eight left, so a returning player can still
    // choose.
    CatchUp(ChaosHandshakingResponse{{}, {1, 4, 7}, In(-2), In(8)});
    TapSeat(7);
    Player().Tap("دست می‌دهم");
    EXPECT_EQ(server.Sent<ChaosHandshakingSelectionRequest>().at(0).selectedPlayer, 7);
    Deliver(ChaosHandshakeSelectResponse{{}, 1, 7});
    EXPECT_TRUE(Has<ChaosHandshakingResultView>(1));
    EXPECT_EQ(Title(), "بازیکن شماره 2، بازیکن8 را انتخاب کرد");
    Deliver(ChaosHandshakingResultResponse{{}, true});
    EXPECT_FALSE(Has<ChaosHandshakingResultView>(1));
}

}  // namespace
}  // namespace dezaz::match
