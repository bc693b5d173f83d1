/*
 * Plays the game master's part and the players' view of him, and checks what is shown and which
 * requests go out. TakeOffice seats everyone and grants the permission to act, with player 3 as
 * the default target; TapAndSettle then walks through the buttons. Deliver brings a message live,
 * CatchUp brings one that a returning player has missed.
 */
#include "match/board/seats/Seats.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/testing/MatchTest.h"

namespace dezaz::match {
namespace {

struct GameMasterTest : MatchTest {
    // Waits for each target to appear and lets 0.6 pass before each tap and after the last, so
    // that whatever a tap opens has settled.
    void TapAndSettle(std::initializer_list<std::string_view> targets) {
        for (const std::string_view target : targets) {
            Player().WaitFor(target);
            RunFor(0.6);
            Player().Tap(target);
        }
        RunFor(0.6);
    }
    void TakeOffice() {
        SeatPlayersWithGameMaster(gameMasterId);
        Deliver(GameMasterActionPermissionGrantedResponse{.DefaultSelectedTarget = 3});
    }
};

TEST_F(GameMasterTest, AConfirmedAbilityNamesTheSelectedPlayerAndNeverHimself) {
    TakeOffice();
    TapAndSettle({"kick/button", "warning/button"});
    // Opening the warning choices has closed the kick choices.
    EXPECT_FALSE(IsShown("directKick"));
    TapAndSettle({"privateWarning", "تایید"});
    ASSERT_EQ(server.Sent<GameMasterPrivateWarningRequest>().size(), 1u);
    EXPECT_EQ(server.Sent<GameMasterPrivateWarningRequest>()[0].Target, 3);
    EXPECT_EQ(server.Sent<GameMasterPrivateWarningRequest>()[0].requesterId, gameMasterId);

    TapSeat(6);
    // This grant names the game master himself as the default, yet seat 6, tapped before it, stays
    // the target of the kick below.
    Deliver(GameMasterActionPermissionGrantedResponse{.DefaultSelectedTarget = gameMasterId});
    // The vote revocation is declined at its confirmation, so only the elimination is sent.
    TapAndSettle({"revokeVote/button", "انصراف", "kick/button", "directKick", "تایید"});
    EXPECT_TRUE(server.Sent<GameMasterRevokeVotePermissionRequest>().empty());
    ASSERT_EQ(server.Sent<GameMasterInstantEliminationRequest>().size(), 1u);
    EXPECT_EQ(server.Sent<GameMasterInstantEliminationRequest>()[0].Target, 6);
}

TEST_F(GameMasterTest, OnlyALongHoldReservesOrCancelsASpeech) {
    TakeOffice();
    Step();
    // The hold needed lies between 1.5 and 2.2. The first long hold reserves, the second cancels
    // because the server's answer came in between, and the third sends nothing since the
    // permission is gone.
    Player().Hold("speech", 1.5);
    EXPECT_TRUE(server.Sent<GameMasterReserveChallengeSpeakingRequest>().empty());
    Player().Hold("speech", 2.2);
    Deliver(GameMasterReservedChallengeSpeakingResponse());
    Player().Hold("speech", 2.2);
    Deliver(GameMasterActionsPermissionRevokeResponse());
    Player().Hold("speech", 2.2);
    EXPECT_EQ(server.Sent<GameMasterReserveChallengeSpeakingRequest>().size(), 1u);
    EXPECT_EQ(server.Sent<GameMasterRevokeChallengeSpeakingRequest>().size(), 1u);
}

TEST_F(GameMasterTest, HeKeepsSeeingTheRoleOfWhomTheMartyrExposes) {
    TakeOffice();
    CatchUp(GameMasterPlayerRoleBinding{{}, {{3, RoleType::Dravok}}});
    // Player 3's role is known already when the inquiry result about him arrives, and its label
    // must outlast that.
    CatchUp(MartyrInquiryResultResponse{{}, 3});
    RunFor(1);
    EXPECT_TRUE(IsShown("دراوک"));
}

TEST_F(GameMasterTest, AKickLeadsToThePollAndTheRatingButNotAfterAReturn) {
    SeatPlayersWithGameMaster(0);
    // Both the listed player 2 and the target 9 end up eliminated, but with a catch-up no dialog
    // opens.
    CatchUp(GameMasterInstantEliminationResponse{.DeadPlayerIds = {2}, .Target = 9});
    CatchUp(GameMasterPrivateWarningResponse());
    RunFor(8);
    EXPECT_TRUE(Match().Get<Seats>().IsEliminated(2) && Match().Get<Seats>().IsEliminated(9));
    EXPECT_FALSE(IsShown("MessageDialogView"));

    Deliver(GameMasterInstantEliminationResponse{.Target = 7});
    // Answering no to the poll leads on to the rating, where badButton sends Disqualified.
    TapAndSettle({"خیر", "badButton"});
    ASSERT_EQ(server.Sent<GameMasterScoreRequest>().size(), 1u);
    EXPECT_EQ(server.Sent<GameMasterScoreRequest>()[0].Score, GameMasterScoreType::Disqualified);
    EXPECT_EQ(backend.Requests("POST /api/report/").size(), 1u);
}

TEST_F(GameMasterTest, TheRatingButtonRestsAfterAPressAlsoWhileItIsHidden) {
    SeatPlayersWithGameMaster(0);
    Deliver(GameMasterScoreAvailabilityResponse{.IsAvailable = true});
    // The last tap comes right after a rating and opens nothing.
    TapAndSettle({"rateGod", "goodButton", "rateGod"});
    EXPECT_FALSE(IsShown("goodButton"));
    Deliver(GameMasterScoreAvailabilityResponse{.IsAvailable = false});
    // The rest runs out while the button is hidden, so it works at once when it is back.
    RunFor(80);
    Deliver(GameMasterScoreAvailabilityResponse{.IsAvailable = true});
    TapAndSettle({"rateGod", "noVoteButton"});
    RunFor(80);
    TapAndSettle({"rateGod"});
    Player().WaitFor("goodButton");
    // Going back sends no score, which leaves the two from goodButton and noVoteButton.
    Player().Back();
    Player().WaitUntilGone("goodButton");
    EXPECT_EQ(server.Sent<GameMasterScoreRequest>().size(), 2u);
}

}  // namespace
}  // namespace dezaz::match
