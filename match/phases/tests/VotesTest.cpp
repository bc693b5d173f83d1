/*
 * Checks the votes, the lottery and the last-move cards as player 1 sees and uses them. Messages
 * are fed in live or as a catch-up, taps go through the simulated player, and the requests that
 * reach the fake server are compared with what one player may send. The turns last a few seconds,
 * so the running times in the tests are chosen to fall just before or after an end.
 */
#include "engine/base/Strings.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/SeatMarks.h"
#include "match/board/seats/Seats.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/InquiryResponses.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/phases/lastmove/LastMoveDistributeCardView.h"
#include "match/testing/MatchTest.h"

namespace dezaz::match {
namespace {

class Votes : public MatchTest {
protected:
    Votes() { SeatPlayers(1); }

    // The position is looked up once and both taps go to that point, so the second still lands
    // there if the first has removed the button. Step runs before the lookup, so the button is
    // found in a table that has been updated.
    void TapMyVoteTwice() {
        const Vec2 place = (Step(), Driver::PlaceOf(Player().WaitFor("myVote", 1)));
        Player().Tap(place);
        Player().Tap(place);
    }

    // Meant for a seat that has already been highlighted, because the view found is used directly.
    static bool IsHighlighted(int id) { return Match().Get<Seats>().Find<PlayerHighlightView>(id)->IsShown(); }
};

// Six taps over three kinds of vote must leave three requests. In the second turn the player on
// the stand is number 1 himself, and he may still vote there because the message says so.
TEST_F(Votes, TwoTapsSendOneVote) {
    Deliver(DefenseVotePlayerTurnResponse{{}, Turn(3, 4, 5), true});
    TapMyVoteTwice();
    Deliver(NormalEliminationVotePlayerTurnResponse{{}, Turn(1, -1, 5), true});
    TapMyVoteTwice();
    Deliver(InquiryVotingResponse{{}, In(0), In(5)});
    TapMyVoteTwice();
    ASSERT_EQ(server.sent.size(), 3);
    EXPECT_EQ(server.Sent<DefenseVoteDemandRequest>().at(0).Candidate, 3);
    EXPECT_EQ(server.Sent<NormalEliminationVoteDemandRequest>().at(0).requesterId, 1);
    EXPECT_EQ(server.Sent<InquiryVoteDemandRequest>().size(), 1);
}

// Each case starts from an open turn against player 2 with the button showing, then lets one thing
// happen that must take it away. The ghost case has to stay last: it changes player 1 himself, so
// a later case would not get its button back.
TEST_F(Votes, TheButtonIsOnlyForWhoMayStillVote) {
    const std::pair<const char*, Action> cases[] = {
        {"closed to him", [] { Deliver(DefenseVotePlayerTurnResponse{{}, Turn(3, 4, 5), false}); }},
        {"on himself", [] { Deliver(DefenseVotePlayerTurnResponse{{}, Turn(1, 2, 5), true}); }},
        {"voted before his return", [] { CatchUp(VoteDemandResponse{{}, {1}, 6}); }},
        {"turn over", [] { CatchUp(DefenseVotePlayerTurnResponse{{}, Turn(3, 4, -1), true}); }},
        {"time up", [&] { RunFor(5.5); }},
        {"a ghost",
         [] {
             CatchUp(NightEliminationResponse{{}, {}, {}, {1}, {}});
             Deliver(InquiryVotingResponse{{}, In(0), In(5)});
         }},
    };
    for (const auto& [name, happen] : cases) {
        Deliver(DefenseVotePlayerTurnResponse{{}, Turn(2, 3, 5), true});
        EXPECT_TRUE(IsShown("myVote")) << name;
        happen();
        EXPECT_FALSE(IsShown("myVote")) << name;
    }
}

// The first turn ends at second 2 and the second at second 6. The check at second 3 falls after
// the first end, which must clear only player 3; by second 7 player 4 must be cleared too.
TEST_F(Votes, TheEndOfOneTurnLeavesTheNextPlayerMarked) {
    Deliver(NormalEliminationVotePlayerTurnResponse{{}, Turn(3, 4, 2), true});
    RunFor(1);
    Deliver(NormalEliminationVotePlayerTurnResponse{{}, Turn(4, -1, 5), true});
    RunFor(2);
    EXPECT_TRUE(IsHighlighted(4) && !IsHighlighted(3));
    RunFor(4);
    EXPECT_FALSE(IsHighlighted(4));
}

// Players 2 and 5 appear as seats 3 and 6. The first count still stands after 2.8 seconds and has
// given way by 3.3, so each title has to hold for about three seconds.
TEST_F(Votes, CountsAreShownOneAfterTheOther) {
    Deliver(NormalEliminationVoteResultResponse{{}, {{2, 3}, {5, 1}}});
    ASSERT_TRUE(RunUntil([] { return Title().starts_with("بازیکن شماره3،"); }));
    RunFor(2.8);
    EXPECT_EQ(Title(), "بازیکن شماره3،" + Isolate("3") + "رای");
    RunFor(0.5);
    EXPECT_EQ(Title(), "بازیکن شماره6،" + Isolate("1") + "رای");
}

// The last move is still running at the return, with 15 seconds left, and its catch-up must sweep
// away the counts that the earlier message put up.
TEST_F(Votes, TheCountsAreGoneOnAReturnDuringTheLastMove) {
    CatchUp(NormalEliminationVoteResultResponse{{}, {{2, 3}}});
    Step();
    EXPECT_TRUE(IsShown("votesCount"));
    CatchUp(LastMoveCardAnnouncement{{}, 2, 3, LastMoveCardType::GreenPath, In(-1), In(15)});
    RunFor(1);
    EXPECT_FALSE(IsShown("votesCount"));
}

// Two results arrive in a row; after the popup is closed, the button must bring back the later
// one, of day 3.
TEST_F(Votes, TheLastInquiryCanBeOpenedAgain) {
    CatchUp(InquiryVoteResultAnnouncementResponse{{}, 5, 3, 1, 2});
    CatchUp(InquiryVoteResultAnnouncementResponse{{}, 4, 2, 1, 3});
    Player().Tap("InquiryResultPopupView/closeButton");
    Player().WaitUntilGone("InquiryResultPopupView", 1);
    Player().Tap("inquiryResult");
    Player().WaitFor("اخرین استعلام روز ۳", 1);
}

// The victim is 6 in all three rounds, tried with a single participant, with a repeated id and the
// far-off id 40, and with seven participants.
TEST_F(Votes, TheLotteryStopsOnItsVictimAndClosesInTime) {
    for (const std::vector<int>& participants : {std::vector{6}, {2, 6, 6, 40}, {0, 2, 3, 4, 5, 6, 7}}) {
        Deliver(RandomExitAnnouncementResponse{{}, participants, 6, In(0), In(13)});
        // The parent of the victim's mark gives the middle of the strip, and the item lying less
        // than one unit from it is the one that stopped there.
        const float middle = Driver::PlaceOf(*Player().WaitFor("victimMark", 10.5).Parent()).x;
        const auto isInTheMiddle = [&](const SceneObject* item) {
            return std::abs(Driver::PlaceOf(*item).x - middle) < 1;
        };
        const auto& items = Player().WaitFor("strip").Children();
        const auto stopped = std::ranges::find_if(items, isInTheMiddle);
        ASSERT_NE(stopped, items.end());
        EXPECT_EQ((*stopped)->Name(), "candidate6");
        // The lottery has 13 seconds: the mark must come within 10.5, and the view must be gone at
        // most 3.5 after that.
        Player().WaitUntilGone("LotteryOfDeathView", 3.5);
    }
}

TEST_F(Votes, TheLeavingPlayerDrawsACardThatAllThenSee) {
    Deliver(LastMoveCardAnnouncement{{}, 1, 3, LastMoveCardType::SilenceOfLambs, In(0), In(15)});
    Player().WaitFor("pickableCard");
    Player().Tap("pickableCard");
    Player().WaitFor("سکوت بره‌ها", 1);
    Player().WaitUntilGone("LastMoveCardPickerView", 3);
    // Drawing sends nothing, since the announcement already carried the card.
    EXPECT_TRUE(server.sent.empty());

    // The same card is now shown by the result message, which is how the other players see it.
    Deliver(LastMoveCardSelectionResultResponse{{}, LastMoveCardType::SilenceOfLambs});
    Player().WaitFor("سکوت بره‌ها", 4);
    Deliver(SilenceOfLambsSelectionResultResponse{{}, 4});
    RunFor(8);
    EXPECT_EQ(Scene::Find<LastMoveDistributeCardView>(), nullptr);
    const auto* silence = Match().Get<Seats>().Find<PlayerSilenceView>(4);
    EXPECT_TRUE(silence->IsShown());
    // Player 4 dies in the night, which must lift his silence. The catch-up below silences him
    // again, to check that becoming a ghost lifts it too.
    Deliver(NightActionResultResponse{{}, {}, {4}});
    EXPECT_FALSE(silence->IsShown());

    CatchUp(SilenceOfLambsSelectionResultResponse{{}, 4});
    EXPECT_TRUE(silence->IsShown());
    CatchUp(NightEliminationResponse{{}, {}, {}, {4}, {}});
    EXPECT_FALSE(silence->IsShown());
}

// The first result comes straight before an announcement that would let player 1 draw, and the
// second result follows one second later. By then the draw is settled, so no card may be left to
// pick and the green path must be showing.
TEST_F(Votes, AResultThatOvertakesTheDrawOpensNoPicker) {
    Deliver(LastMoveCardSelectionResultResponse{{}, LastMoveCardType::FaceOff});
    Deliver(LastMoveCardAnnouncement{{}, 1, 5, LastMoveCardType::GreenPath, In(0), In(15)});
    RunFor(1);
    Deliver(LastMoveCardSelectionResultResponse{{}, LastMoveCardType::GreenPath});
    RunFor(5);
    EXPECT_FALSE(IsShown("pickableCard"));
    EXPECT_TRUE(IsShown("مسیر سبز"));
}

}  // namespace
}  // namespace dezaz::match
