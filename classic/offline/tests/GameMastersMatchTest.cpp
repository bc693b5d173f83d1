// What the game master's kicks and turns do to a match that goes on meanwhile.
#include "classic/commands/Payloads.h"
#include "classic/flow/HostFlow.h"
#include "classic/offline/testing/ScriptedMatchTest.h"

namespace dezaz::classic {
namespace {

using enum RoleList;
using Q = Question;

// The game master is dealt in behind the eleven players of plainTable, which makes his seat
// gameMasterSeat. A deck of another size would put him elsewhere.
class GameMastersMatchTest : public ScriptedMatchTest {
protected:
    // Into the first day's first turn, whose speaker it returns.
    int StartWithGameMaster() {
        Roles deck = plainTable;
        deck.push_back(God);
        // An EndTurn without an answer leaves the speaker's turn open, so a test has time to act
        // within it.
        Start(deck, {{.question = Q::EndTurn, .day = 1}});
        PlayThrough<EndOfTheIntroNightCommandData>();
        return PlayThrough<ActivateVoiceCommandData>().currentSpeakerId;
    }
};

TEST_F(GameMastersMatchTest, TheGameMastersKicksAndBansCountOnceOnEveryCopy) {
    StartWithGameMaster();
    OnlineGamePlayStrategy& god = match->Copy(gameMasterSeat).Strategy();
    const auto act = [&](GodAction action, int target) {
        god.HandleSendingGodAction(action, target);
        CatchUp();
    };

    // The gun is put on every copy by hand, because no command carries it here and the copies must
    // agree.
    ForEachTable([](PlayerController& table) { table.SetGun(5, BulletType::Real); });
    // Seat 5 is marked for the end of the night and then put out at once, twice, and the game
    // master aims at himself. All this counts as one kick, so a second is left, which seat 6 uses
    // up.
    for (const GodAction kick : {GodAction::EndOfNightKick, GodAction::InstantKick, GodAction::InstantKick})
        act(kick, 5);
    act(GodAction::InstantKick, gameMasterSeat);
    EXPECT_EQ(Out(), Seats{5});
    EXPECT_TRUE(god.CanGodUseKickAbility());
    act(GodAction::EndOfNightKick, 6);
    EXPECT_FALSE(god.CanGodUseKickAbility());

    EXPECT_EQ(Client().playerController.gunCId, nobody) << "a gun goes with its holder";

    // Seat 1 counts once though it is named twice, so after seats 1 and 2 one permission is left,
    // and seat 3 takes it.
    for (const int seat : {1, 1, 2}) act(GodAction::VotePermission, seat);
    EXPECT_TRUE(god.CanGodTakeVotePermission());
    act(GodAction::VotePermission, 3);
    EXPECT_FALSE(god.CanGodTakeVotePermission());

    // Asking three times does not use the right up, and he still gets the floor afterwards.
    for (int request = 0; request < 3; ++request) act(GodAction::SpeakPermission, gameMasterSeat);
    EXPECT_TRUE(god.CanGodChallenge());
    EXPECT_TRUE(match->PlayUntil(*engine, [&] { return match->Host().Flow().currentSpeakerId == gameMasterSeat; }));

    // Seat 5 was marked for the end of the night too, but he is out already, so the morning names
    // seat 6 alone.
    EXPECT_EQ(PlayThrough<DayAnnouncementCommandData>().dayAnnouncementData.godKickPlayerIds, Seats{6});
    EXPECT_EQ(match->Copy(3).playerController.spectatorsId, (Seats{5, 6}));
}

TEST_F(GameMastersMatchTest, AKickedPlayerGetsNoChallengeThatHeHasAskedFor) {
    const int speaker = StartWithGameMaster();
    // The challenger must not be the speaker himself, so seat 4 stands in when seat 3 has the
    // floor.
    const int kicked = speaker == 3 ? 4 : 3;
    match->Copy(gameMasterSeat).Strategy().HandleSendingGodAction(GodAction::InstantKick, kicked);
    CatchUp();
    // The speaker accepts only after CatchUp has put the player out on every copy, so the host has
    // to turn down a challenge that looks valid in itself.
    match->Copy(speaker).Strategy().AcceptChallenge(kicked, speaker);
    EXPECT_NE(PlayThrough<ActivateVoiceCommandData>().currentSpeakerId, kicked);
}

TEST_F(GameMastersMatchTest, AChallengeThatIsAskedForAfterTheTurnIsNotPassedOn) {
    Start(plainTable);
    PlayThrough<AnnounceStartVoteCommandData>();
    HostFlow& flow = static_cast<HostFlow&>(match->Host().Flow());
    // The vote has been announced, so no turn is left to which a challenge could belong. It is
    // given to the host's flow directly, and the history must hold no announcement of it.
    flow.AnnounceChallenge({.getter = 4, .giver = flow.currentSpeakerId});
    CatchUp();
    EXPECT_TRUE(Sent<AnnounceChallengeCommandData>().empty());
}

TEST_F(GameMastersMatchTest, AChallengerSpeaksOnceMoreAtMostThoughTheGameMasterTakesTheFloorBeforeHim) {
    const int speaker = StartWithGameMaster();
    const int challenger = speaker == 3 ? 4 : 3;
    match->Copy(speaker).Strategy().AcceptChallenge(challenger, speaker);
    CatchUp();
    // The challenge is accepted first, yet the game master speaks next. Counted up to the vote,
    // the challenger has one turn, so the turn in between has not given him a second.
    match->Copy(gameMasterSeat).Strategy().HandleSendingGodAction(GodAction::SpeakPermission, gameMasterSeat);
    EXPECT_EQ(PlayThrough<ActivateVoiceCommandData>().currentSpeakerId, gameMasterSeat);
    PlayThrough<AnnounceStartVoteCommandData>();
    EXPECT_EQ(std::ranges::count(Sent<ActivateVoiceCommandData>(), challenger,
                                 [](const auto* turn) { return turn->currentSpeakerId; }),
              1);
}

TEST_F(GameMastersMatchTest, NobodyVotesOnAGameMasterWhoAsksForTheFloorTooLate) {
    Roles deck = plainTable;
    deck.push_back(God);
    Start(deck);
    PlayThrough<WaitForInitialVoteCommandData>();
    match->Copy(gameMasterSeat).Strategy().HandleSendingGodAction(GodAction::SpeakPermission, gameMasterSeat);
    // The request comes when the voting has begun. The next vote is about somebody else, and his
    // right to speak remains unused.
    EXPECT_NE(PlayThrough<WaitForInitialVoteCommandData>().toBeVoted, gameMasterSeat);
    EXPECT_TRUE(match->Copy(gameMasterSeat).Strategy().CanGodChallenge());
}

TEST_F(GameMastersMatchTest, AKickDoesNotSaveThePlayerWhomTheVoteHasPutOut) {
    Roles deck = plainTable;
    deck.push_back(God);
    // The card question without an answer stands ahead of the card that VoteOut adds, so seat 8
    // does not draw and the match waits at his last move while seat 5 is kicked.
    Start(deck, ScriptedAnswers{{.question = Q::Card}} + VoteOut(8, 1, LastMove::Default));
    PlayThrough<WaitForLastMoveSelectCommandData>();
    match->Copy(gameMasterSeat).Strategy().HandleSendingGodAction(GodAction::InstantKick, 5);
    PlayThrough<HandleNightCommandData>();
    // Seat 5 comes first because the kick works at once, while seat 8 leaves when his wait is
    // over.
    EXPECT_EQ(Out(), (Seats{5, 8}));
}

TEST_F(GameMastersMatchTest, AKickAmongTheLastThreeEndsTheirHandshake) {
    // The vote takes seat 3, which leaves 0, 1 and 2 with an unanswered handshake. The game master
    // sits in seat 4 of this short deck. Once seat 2 is kicked, the Brontick faces the Doctor
    // alone and the dezaz win.
    Start({Brontick, Doctor, NormalCitizen1, NormalCitizen2, God},
          VoteOut(3, 1, LastMove::FinalShot) + ScriptedAnswers{{.question = Q::Handshake}});
    PlayThrough<WaitForHandshakeCommandData>();
    match->Copy(4).Strategy().HandleSendingGodAction(GodAction::InstantKick, 2);
    EXPECT_EQ(PlayThrough<FinishGodModeGameCommandData>().winnerSide, TeamsideRole::Dezaz);
}

TEST_F(GameMastersMatchTest, ADefendantWhomTheGameMasterKicksIsNotPutToTheVote) {
    Roles deck = plainTable;
    deck.push_back(God);
    const ScriptedAnswers alsoVoteOutSix = VoteOut(6, 1, LastMove::FinalShot);
    // When seat 5 is the only defendant, his kick leaves nothing to vote on and no final vote is
    // held. With seat 6 beside him there is one final vote, and it puts out seat 6.
    for (const bool isAlone : {true, false}) {
        Start(deck, VoteOut(5, 1, LastMove::FinalShot) + (isAlone ? ScriptedAnswers() : alsoVoteOutSix) +
                        ScriptedAnswers{{.question = Q::EndTurn, .answer = 0, .day = 1}});
        PlayThrough<AnnounceInitialVoteResultsCommandData>();
        match->Copy(gameMasterSeat).Strategy().HandleSendingGodAction(GodAction::InstantKick, 5);
        CatchUp();
        EXPECT_EQ(Out(), Seats{5});
        PlayThrough<HandleNightCommandData>();
        EXPECT_EQ(Out(), isAlone ? Seats{5} : (Seats{5, 6}));
        EXPECT_EQ(Sent<WaitForFinalVoteCommandData>().size(), isAlone ? 0u : 1u);
    }
}

TEST_F(GameMastersMatchTest, AKickWhileTheVotesAreToldLeavesTheOthersToBePutOut) {
    for (const Seats& leaders : {Seats{5}, Seats{5, 6}}) {
        Start(plainTable, VoteOut(5, 1, LastMove::FinalShot) + VoteOut(6, 1, LastMove::FinalShot));
        PlayThrough<WaitForFinalVoteCommandData>();
        // The kick and the result of the vote are written into every copy by hand, and the host
        // then runs the check himself, so that seat 5 is out between the two. With leaders {5}
        // nobody is asked for a last move; with {5, 6} one player is, seat 6.
        ForEachTable([&](PlayerController& table) {
            table.AddSpectator(5);
            table.playersWithEqualVotes = leaders;
        });
        match->Host().Flow().Run(FlowStep::CheckEqualVoting);
        PlayThrough<HandleNightCommandData>();
        EXPECT_EQ(Out(), leaders.size() == 1 ? Seats{5} : (Seats{5, 6}));
        EXPECT_EQ(Sent<WaitForLastMoveSelectCommandData>().size(), leaders.size() - 1);
    }
}

TEST_F(GameMastersMatchTest, AKickOvertakesTheListOfDefendants) {
    Start(plainTable);
    PlayThrough<WaitForInitialVoteCommandData>();
    ForEachTable([](PlayerController& table) { table.AddSpectator(5); });
    // The list still names seat 5, as if it had been on its way when he was kicked. The copy that
    // receives it keeps {6} out of {5, 6}, and a final vote on seat 5 finds no place.
    match->Host().Flow().Send(AnnounceInitialVoteResultsCommandData{.inDefencePlayerIds = {5, 6}, .canDefense = {5}});
    PlayThrough<AnnounceInitialVoteResultsCommandData>();
    Client().AddVote(FinalVote{1, 5});
    EXPECT_EQ(Client().playerController.inDefensePlayerIds, Seats{6});
    EXPECT_EQ(Client().finalVotes.Find(5), nullptr);
}

TEST_F(GameMastersMatchTest, ARightGuessDoesNotBringAKickedPlayerBack) {
    Roles deck = bombTable;
    deck.push_back(God);
    // Seat 10 is the Murrovane of bombTable, so the guess of seat 8 is right and would otherwise
    // keep him in and put out seat 10. Seat 8 does not draw, and BeautifulMind is the only card
    // that the host can draw for him.
    StartWithCard(
        LastMove::BeautifulMind, deck,
        ScriptedAnswers{{.question = Q::Card}, {Q::CardTarget, 10}, {Q::Curse, 3}} + VoteOut(8, 1, LastMove::Default));
    PlayThrough<WaitForLastMoveSelectCommandData>();
    match->Copy(gameMasterSeat).Strategy().HandleSendingGodAction(GodAction::InstantKick, 8);
    PlayThrough<HandleNightCommandData>();
    EXPECT_EQ(Sent<AnnounceBeautifulMindCommandData>().size(), 1u);
    EXPECT_EQ(Out(), Seats{8});
}

}  // namespace
}  // namespace dezaz::classic
