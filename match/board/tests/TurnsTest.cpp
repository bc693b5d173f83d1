/*
 * Follows speaking turns through the table: the footer buttons, the title, the marks on the seats
 * and the header timer. Turns and reactions arrive as delivered messages, live or caught up on,
 * and the tests let time run so that banners can pass before they look. The fixture's two helpers
 * turn the screen into sets and lists that can be compared whole, so an extra button or mark fails
 * as surely as a missing one.
 */
#include "data/store/DataFields.h"
#include "engine/templates/Resources.h"
#include "match/board/header/HeaderTimerView.h"
#include "match/board/reactions/ChallengeViews.h"
#include "match/board/reactions/ReactionViews.h"
#include "match/board/seats/SeatMarks.h"
#include "match/board/turns/PlayerSpeakView.h"
#include "match/link/contract/ChallengeResponses.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/EndResponses.h"
#include "match/link/contract/ReactionResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/testing/TableTest.h"

namespace dezaz::match {
namespace {

class TurnsTest : public TableTest {
protected:
    // Collects those of the seven footer buttons that are on screen. A set is used so that their
    // order does not matter.
    static std::set<std::string> ShownButtons() {
        std::set<std::string> shown;
        for (const char* name : {"skipTurn", "microphone", "like", "dislike", "stickers", "challenge", "exitMatch"}) {
            if (Driver::IsShown(Format("footerButtons/{}", name))) shown.insert(name);
        }
        return shown;
    }

    // Lists the ids of the seats whose view of type V is up, in table order. A seat may have no
    // such view yet, so Find is checked for null first.
    template <class V>
    static std::vector<int> SeatsWith() {
        std::vector<int> ids;
        for (int id : Table().All()) {
            if (const V* view = Table().Find<V>(id); view && view->IsShown()) ids.push_back(id);
        }
        return ids;
    }
};

TEST_F(TurnsTest, EachPlayerGetsTheButtonsOfHisPartInTheTurn) {
    const auto day = [](int speaker) { return Message::Live(DayPlayerSpeakingResponse{{}, Turn(speaker, 7, 60)}); };
    // Titles count players from one, so speaker 4 appears as 5. The blind day offers no challenge
    // even though it was allowed. The last row is an ordinary day without a new permission, which
    // shows that the one given for speaker 5 does not carry over.
    const struct {
        Message turn;
        bool mayChallenge;
        std::string_view title;
        std::set<std::string> buttons;
    } cases[] = {
        {Message::Live(BlindDayPlayerSpeakingResponse{{}, Turn(4, 7, 60)}),
         true,
         "صحبت بازیکن 5",
         {"like", "dislike", "stickers"}},
        {day(5), true, "صحبت بازیکن 6", {"like", "dislike", "stickers", "challenge"}},
        {day(3), false, "زمان صحبت شما", {"skipTurn", "microphone"}},
        {day(6), false, "صحبت بازیکن 7", {"like", "dislike", "stickers"}},
    };
    SeatPlayers(3);
    for (const auto& each : cases) {
        // The permission is delivered ahead of the turn it applies to.
        if (each.mayChallenge) Deliver(PlayerChallengeAvailabilityResponse{{}, true});
        PresenterRegistry::InvokePresenters(each.turn);
        RunFor(6);
        EXPECT_EQ(Title(), each.title);
        EXPECT_EQ(ShownButtons(), each.buttons) << each.title;
        EXPECT_EQ(SeatsWith<PlayerSpeakView>().size(), 1);
        EXPECT_EQ(SeatsWith<NextPlayerView>(), std::vector{7});
        // The header timer belongs to the player's own speech, and skipTurn is the button that
        // marks it.
        EXPECT_EQ(Match().Get<HeaderTimerView>().IsRunning(), each.buttons.contains("skipTurn"));
    }
    // Once eliminated, the player gets no buttons in the turns of others.
    Eliminate(3);
    BeginTurn(7);
    EXPECT_EQ(ShownButtons(), std::set<std::string>());
}

TEST_F(TurnsTest, ATurnThatIsOvertakenDuringItsBannerNeverShows) {
    SeatPlayers(3);
    Deliver(DayPlayerSpeakingResponse{{}, Turn(3, 4, 60)});
    // After 1.3 seconds the banner of the player's own turn is still up. The next speaker's turn
    // must cancel what would have followed it, so no microphone and no timer may appear later.
    RunFor(1.3);
    Deliver(DayPlayerSpeakingResponse{{}, Turn(4, -1, 60)});
    RunFor(6);
    EXPECT_EQ(SeatsWith<PlayerSpeakView>(), std::vector{4});
    EXPECT_FALSE(ShownButtons().contains("microphone"));
    EXPECT_FALSE(Match().Get<HeaderTimerView>().IsRunning());

    Deliver(DefenseSpeakingTurnResponse{{}, Turn(3, -1, 60)});
    // Here the defence is overtaken by a cleaning of the states and not by another turn, and again
    // nothing of it may come up after the wait.
    Match().Ui().CleanStates({GameplayState::DaySpeakingState, GameplayState::PlayerDefendSpeakState});
    RunFor(6);
    EXPECT_EQ(ShownButtons(), std::set<std::string>());
}

TEST_F(TurnsTest, AReturnShowsTheRunningDefenceAsFarAsItHasRunAndNoneThatIsOver) {
    SeatPlayers(3);
    // This defence ended 30 seconds ago, so coming back to the match shows no speaker.
    CatchUp(DefenseSpeakingTurnResponse{{}, {4, 3, In(-60), In(-30)}});
    EXPECT_TRUE(SeatsWith<PlayerSpeakView>().empty());
    // Started 30 seconds ago and ending in 10, the speech has 10 of 40 seconds left, which is
    // 0.25. The tolerance allows for the time that the test itself takes.
    CatchUp(DefenseSpeakingTurnResponse{{}, {3, -1, In(-30), In(10)}});
    EXPECT_NEAR(Table().Find<PlayerSpeakView>(3)->RemainingPercent(), 0.25, 0.02);
    Player().Tap("skipTurn");
    EXPECT_EQ(server.Sent<SkippingSpeakRequestModel>().at(0).requesterId, 3);
}

TEST_F(TurnsTest, LikesShareACooldownAndOnlyOwnedStickersAreOffered) {
    // Three stickers are owned but one is unknown to the game, so two slots are expected below.
    data::Field<data::StickerInventory>().SetValue({"spine_2", "unknown", "4"});
    SeatPlayers(3);
    BeginTurn(4);
    Player().Tap("footerButtons/like");
    BeginTurn(5);
    // The dislike falls into the cooldown begun by the like, although another player is speaking
    // by now. The count of one request stands for the like alone, and after three seconds the same
    // button works.
    Player().Tap(Driver::PlaceOf(Player().WaitFor("footerButtons/dislike")));
    EXPECT_EQ(server.sent.size(), 1);
    RunFor(3);
    Player().Tap("footerButtons/dislike");
    EXPECT_EQ(server.Sent<PlayerDisLikeRequest>().size(), 1);

    Player().Tap("footerButtons/stickers");
    EXPECT_EQ(Player().WaitFor("stickerSlotsContainer").ChildCount(), 2);
    Player().Tap("Sticker_4");
    EXPECT_EQ(server.Sent<PlayerStickerRequest>().at(0).StickerId, "4");
    // Choosing a sticker closes the panel.
    EXPECT_FALSE(Driver::IsShown("StickerPanelView"));
}

TEST_F(TurnsTest, OnlyTheSpeakerCanAcceptAChallenge) {
    SeatPlayers(3);
    BeginTurn(4);
    Deliver(ChallengeDemandResponse{{}, 6});
    RunFor(1);
    // Player 4 is speaking, so a tap by player 3 on the demand must send nothing.
    Player().Tap(Driver::PlaceOf(Table().Find<PlayerChallengeView>(6)->GetObject()));
    EXPECT_TRUE(server.sent.empty());

    BeginTurn(3);
    // Two demands are open at once. The request has to name the one that was tapped, and the
    // acceptance clears both, leaving its mark on seat 8.
    for (int id : {6, 8}) Deliver(ChallengeDemandResponse{{}, id});
    RunFor(1);
    TapSeat(8, "PlayerChallengeView/content");
    EXPECT_EQ(server.Sent<ChallengeAcceptRequest>().at(0).challengeDemandant, 8);
    Deliver(ChallengeAcceptResponse{{}, 8});
    RunFor(1);
    EXPECT_TRUE(SeatsWith<PlayerChallengeView>().empty());
    EXPECT_EQ(SeatsWith<PlayerChallengeAcceptedView>(), std::vector{8});
}

TEST_F(TurnsTest, ReactionsLeaveNothingBehindAndUnknownSeatsChangeNothing) {
    // Eight players are seated, so the ids 9, -1 and 400 used below have no seat.
    SeatPlayers(3, 8);
    // Sends each kind of reaction to one player, including a sticker that does not exist and a
    // ping type outside the known ones.
    const auto react = [](int id) {
        Deliver(PlayerLikeResponse{{}, id});
        Deliver(PlayerDislikeResponse{{}, id});
        Deliver(PlayerStickerResponse{{}, id, "spine_1"});
        Deliver(PlayerStickerResponse{{}, id, "unknown"});
        Deliver(PlayerPingResponse{{}, 3, id, PingType::Accuse});
        Deliver(PlayerPingResponse{{}, id, 2, static_cast<PingType>(7)});
    };
    // The comma runs the six seconds first and then counts, so that passing effects are over.
    // Inactive components count as well, which would reveal views that are hidden but pile up.
    const auto countWhenCalm = [&] { return RunFor(6), Scene::FindAll<Component>(Inactive::Include).size(); };
    react(5);
    RunFor(1);
    EXPECT_EQ(SeatsWith<OtherLikeView>(), std::vector{5});
    EXPECT_TRUE(Driver::IsShown("AccusingPing"));
    // The baseline is taken after a first round, as that round may create views which stay for
    // reuse. Further rounds, on the same seat or on none, must add nothing.
    const size_t components = countWhenCalm();
    for (int id : {5, 5, 9, -1, 400}) react(id);
    // Demands and turns from players without a seat are held to the same rule.
    Deliver(ChallengeDemandResponse{{}, 9});
    Deliver(DayPlayerSpeakingResponse{{}, Turn(9, 10, 30)});
    EXPECT_EQ(countWhenCalm(), components);
    EXPECT_TRUE(SeatsWith<PlayerStickerReactionView>().empty());
}

TEST_F(TurnsTest, ADeadPlayerMayLeaveUnlessHisDeathHasEndedTheMatch) {
    SeatPlayers(3);
    BeginTurn(4);
    Deliver(PlayerGhostResponse{});
    RunFor(4);
    EXPECT_EQ(ShownButtons(), std::set<std::string>());
    Deliver(PlayerDeathResponse{});
    RunFor(1);
    // The match ends one second after the death. The four seconds that follow would let a delayed
    // exit button appear, and it must not.
    Deliver(FinishGameResponse{});
    RunFor(4);
    EXPECT_FALSE(Driver::IsShown("exitMatch"));
}

TEST_F(TurnsTest, ADeadPlayerSeesTheSpeechThatBeginsDuringHisBanner) {
    SeatPlayers(3);
    BeginTurn(3, 4);
    Eliminate(3);
    Deliver(PlayerDeathResponse{});
    // Right after the death no button is up, not even the exit. The speech of player 4 starts at
    // this moment and must still be shown afterwards, with the exit as the one button left.
    EXPECT_EQ(ShownButtons(), std::set<std::string>());
    Deliver(DayPlayerSpeakingResponse{{}, Turn(4, 5, 60)});
    RunFor(6);
    EXPECT_EQ(SeatsWith<PlayerSpeakView>(), std::vector{4});
    EXPECT_EQ(ShownButtons(), std::set<std::string>{"exitMatch"});
}

TEST_F(TurnsTest, LeavingTellsTheServerAndForgetsTheMatch) {
    // Defines an empty scene under this name, so that leaving the match has somewhere to go.
    Resources::Define("Scenes/Meta", "<Scene/>");
    SeatPlayers(3);
    CatchUp(PlayerDeathResponse{});
    Player().Tap("exitMatch");
    Player().Tap("confirmExit");
    EXPECT_EQ(server.Sent<ExitGameRequestModel>().at(0).requesterId, 3);
    // The stored match id has to be emptied as well as the server told.
    EXPECT_EQ(data::Field<data::ZuraMatchId>().value, "");
}

}  // namespace

}  // namespace dezaz::match
