/*
 * Plays scripted matches and checks, at chosen commands, who is out, what a copy knows and which
 * commands the host has run. A test gives Start a deck and answers, moves on with PlayThrough, and
 * steps in between through a player's strategy, the host's flow or the tables of the copies.
 * PlayThrough waits for a new command, so its calls must follow the order of the match. An
 * Onlooker in place of a seat's ports, or a CountingVoice in place of the voice service, records
 * what happens beside the script.
 */
#include "classic/offline/testing/ScriptedMatchTest.h"

#include "classic/agents/AIAbilityUsePort.h"
#include "classic/agents/AICommonPort.h"
#include "classic/agents/AIPlayerSelectionPort.h"
#include "classic/commands/Payloads.h"
#include "classic/flow/HostFlow.h"
#include "classic/ports/MatchScreenHooks.h"
#include "classic/roles/CitizenRoles.h"
#include "classic/xp/GameActionProcessor.h"
#include "classic/xp/IXpSystemActivationService.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/voice/IVoiceChatService.h"

namespace dezaz::classic {
namespace {

using enum RoleList;
using Q = Question;

// Only the target is needed, since Start adds the shot as the ability of every night. On other
// days the boss falls back on choosing nobody.
ScriptedAnswers Shoot(int seat, int day) {
    return {{.question = Q::BossTarget, .answer = seat, .day = day}};
}

TEST_F(ScriptedMatchTest, CurseBombAndCardsLeadToAWinOfTheDezaz) {
    // On day 1 seat 9 is voted out and takes the Murrovane along, and at night seat 6 is shot
    // while seat 3 gets a bomb with password 2. On day 2 that password is given, seat 8 is voted
    // out, and seat 5 is shot, whom the Doctor healed only in the first night.
    Start(bombTable, VoteOut(9, 1, LastMove::GreenPath) + Shoot(6, 1) + VoteOut(8, 2, LastMove::FinalShot) +
                         Shoot(5, 2) +
                         ScriptedAnswers{{.question = Q::Curse, .answer = 9},
                                         {.question = Q::CardTarget, .answer = 4},
                                         {.question = Q::PlantBomb, .answer = 3, .detail = 2, .day = 1},
                                         {.question = Q::Heal, .answer = 5, .day = 1},
                                         {.question = Q::InquiryVote, .answer = 1},
                                         {.question = Q::BombPassword, .answer = 2}});
    PlayThrough<HandleNightCommandData>();
    EXPECT_EQ(Out(), (Seats{9, 10})) << "the curse takes the Murrovane along";

    EXPECT_TRUE(PlayThrough<AnnounceInquiryVoteResultsCommandData>().canIShowTheResults);
    // The roles stand in the order of leaving: seats 9, 10 and 6.
    EXPECT_EQ(Client().playerController.spectatorRoles, (Roles{NormalCitizen2, Murrovane, DieHard}));
    EXPECT_EQ(Sent<AnnounceEarlyMidDaySleepCommandData>().size(), 1u);

    EXPECT_FALSE(Contains(PlayThrough<AnnounceStartVoteCommandData>().whoCanBeVoted, 4))
        << "the green path shields him";
    EXPECT_EQ(Out(), (Seats{9, 10, 6})) << "the right password defuses the bomb";

    const MatchStatsData& stats = PlayThrough<FinishGameCommandData>().matchStatsData;
    // Six players are left, the dezaz 0, 1 and 2 against 3, 4 and 7. They are as many as the
    // others, which ends the match.
    EXPECT_EQ(Out(), (Seats{9, 10, 6, 8, 5}));
    EXPECT_EQ(stats.winner_side, 1);
    EXPECT_TRUE(Contains(stats.players.at(3).player_acts, "sbcn"));
    EXPECT_EQ(Client().winnerSide, TeamsideRole::Dezaz);
    EXPECT_TRUE(match->IsOver() && Client().isGameFinished);
    EXPECT_EQ(match->TextsDropped(), 0);
}

TEST_F(ScriptedMatchTest, EachCardHasItsEffectOnEveryCopy) {
    struct Case {
        LastMove card;
        int target;
        Seats out;
        // Accepts any table, for the cases in which who is out says enough.
        std::function<bool(const PlayerController&)> holds = [](const auto&) { return true; };
    };
    // Seat 8 is voted out and draws the card in each case. Vertigo swaps his role with that of
    // seat 1. With BeautifulMind he stays in if he names the Murrovane in seat 10, who leaves
    // instead, and goes if he names anybody else.
    const Case cases[] = {
        {LastMove::Vertigo,
         1,
         {8},
         [](const auto& table) { return table.GetRoleType(1) == NormalCitizen1 && table.GetRoleType(8) == Bomber; }},
        {LastMove::SilenceOfLambs, 4, {8}, [](const auto& table) { return table.silencedId == 4; }},
        {LastMove::BeautifulMind, 10, {10}},
        {LastMove::BeautifulMind, 2, {8}},
        {LastMove::GreenPath,
         ScriptedAnswer::none,
         {8},
         [](const auto& table) { return !table.lastMoveModel.isInGreenPath; }},
        // Not on the table, so the host draws one for him.
        {LastMove::Insomnia, nobody, {8}},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(Format("{} on {}", EnumName(test.card), test.target));
        Start(bombTable, VoteOut(8, 1, test.card) + ScriptedAnswers{{Q::CardTarget, test.target}, {Q::Curse, 3}});
        EXPECT_EQ(PlayThrough<HandleNightCommandData>().dayNumber, 1);
        EXPECT_EQ(Out(), test.out);
        EXPECT_TRUE(test.holds(Client().playerController));
        // One card is used up in every case, also when the host draws it, so four are left.
        EXPECT_EQ(Client().playerController.lastMoveModel.availableLastMoves.size(), 4u);
    }
}

TEST_F(ScriptedMatchTest, NobodyIsAskedToFindAMurrovaneWhoIsOut) {
    // Seat 9 leaves on day 1 and takes the Murrovane along, so the card that seat 8 is scripted to
    // draw on day 2 would have nobody to find.
    Start(bombTable,
          VoteOut(9, 1, LastMove::FinalShot) + VoteOut(8, 2, LastMove::BeautifulMind) + ScriptedAnswers{{Q::Curse, 9}});
    PlayThrough<HandleNightCommandData>();
    EXPECT_EQ(Out(), (Seats{9, 10}));
    // The announcement of day 1 ran before the night, so this is the one for seat 8.
    EXPECT_NE(PlayThrough<AnnounceLastMoveCommandData>().selectorLastMove.card, LastMove::BeautifulMind);
}

TEST_F(ScriptedMatchTest, TheRedCarpetSendsItsHolderToDefenceWithoutAVote) {
    StartWithCard(LastMove::RedCarpet, plainTable,
                  VoteOut(8, 1, LastMove::RedCarpet) + ScriptedAnswers{{Q::CardTarget, 4}});
    PlayThrough<HandleNightCommandData>();
    EXPECT_EQ(Out(), Seats{8});
    // Seat 4 is not on the next day's list of those to be voted on, yet he is the only defendant,
    // as nobody else gets a vote.
    EXPECT_FALSE(Contains(PlayThrough<AnnounceStartVoteCommandData>().whoCanBeVoted, 4));
    EXPECT_EQ(PlayThrough<AnnounceInitialVoteResultsCommandData>().inDefencePlayerIds, Seats{4});
    EXPECT_EQ(match->TextsDropped(), 0);
}

TEST_F(ScriptedMatchTest, InsomniaSkipsTheNightAndTheNextToLeaveFindsNoCard) {
    // The stack holds one card. Seat 8 takes it on day 1, so seat 9 finds none on day 2 and the
    // host asks for a last move once in the whole match.
    StartWithCard(LastMove::Insomnia, plainTable, VoteOut(8, 1, LastMove::Insomnia) + VoteOut(9, 2, LastMove::Default));
    EXPECT_EQ(PlayThrough<AnnounceInquiryVoteResultsCommandData>().dayNumber, 2);
    EXPECT_EQ(Out(), Seats{8});
    EXPECT_EQ(PlayThrough<HandleNightCommandData>().dayNumber, 2);
    EXPECT_EQ(Out(), (Seats{8, 9}));
    EXPECT_EQ(Sent<WaitForLastMoveSelectCommandData>().size(), 1u);
    EXPECT_EQ(match->TextsDropped(), 0);
}

TEST_F(ScriptedMatchTest, TheMayorLetsTheVoteStandOrCancelsIt) {
    // Differs from nobody, which is the decision that lets the vote stand.
    constexpr int cancel = -2;
    Roles deck = plainTable;
    deck[4] = Mayor;
    for (const auto& [decision, out] : {std::pair(nobody, Seats{8}), std::pair(cancel, Seats{})}) {
        Start(deck, VoteOut(8, 1, LastMove::FinalShot) + ScriptedAnswers{{Q::MayorDecision, decision}});
        // The command is sent by hand while the final vote is open, so the Mayor decides before
        // its result takes effect.
        PlayThrough<WaitForFinalVoteCommandData>();
        // No step of the script asks him.
        match->Host().Flow().Send(WaitForMayorActionCommandData{.mayorId = 4, .utcNow = Time::UtcNow()});
        PlayThrough<HandleNightCommandData>();
        EXPECT_EQ(Out(), out);
        // Letting the vote stand must cost him nothing: his power and the count in the statistics
        // change only when he cancels.
        EXPECT_EQ(Client().playerController.GetMayor()->powerUsed, decision == cancel);
        EXPECT_EQ(Client().gameLogicController.overalMatchStats.successfulVoteCancelAsMayor, decision == cancel);
        EXPECT_EQ(match->TextsDropped(), 0);
    }
}

TEST_F(ScriptedMatchTest, TheKestruneWritesEveryNightAndShootsEverySecond) {
    Roles deck = plainTable;
    deck[9] = Kestrune;
    // The letter is answered for day 1 alone, while the target holds for every night. The first
    // night thus brings a text and no death although a target is scripted, the second an empty
    // letter and the shot at seat 6.
    Start(deck, {{.question = Q::Letter, .answer = 1, .day = 1}, {Q::KestruneTarget, 6}});
    EXPECT_EQ(PlayThrough<AnnounceKestruneLetterCommandData>().message, "سلام");
    EXPECT_EQ(Out(), Seats());
    EXPECT_EQ(PlayThrough<AnnounceKestruneLetterCommandData>().message, "");
    EXPECT_EQ(Out(), Seats{6});
    EXPECT_EQ(match->TextsDropped(), 0);
}

TEST_F(ScriptedMatchTest, ACitizenWhoIsWonOverShootsThoughTheDeadBossOnceChoseOtherwise) {
    Roles deck = plainTable;
    deck[1] = Pemberlow;
    deck[2] = Magician;
    // In the first night the dezaz win over seat 5. On day 2 the Brontick is voted out, and in the
    // second night seat 5 shoots seat 7. The negotiation is bound to day 1, so that the old choice
    // of a boss who has left must not decide the second night.
    Start(deck, VoteOut(2, 1, LastMove::FinalShot) + VoteOut(0, 2, LastMove::GreenPath) +
                    ScriptedAnswers{{.question = Q::DezazAbility, .answer = DezazAction::negotiation, .day = 1},
                                    {Q::Negotiate, 5},
                                    {Q::CardTarget, 3},
                                    {.question = Q::DezazTarget, .answer = 7, .seat = 5}});
    PlayThrough<WaitForThirdPartOfTheNightActionsCommandData>();
    // The test stops in the last part of the night, before the morning changes the role, and looks
    // at every copy: all must know the choice and its success.
    for (int seat = 0; seat < match->SeatCount(); ++seat) {
        GameModel& copy = match->Copy(seat);
        EXPECT_EQ(copy.dezazNightActionSelector.DetermineNightAction(), DezazAction::negotiation);
        EXPECT_TRUE(copy.negotiationResultHandler.WasNegotiationSuccessful()) << "a returning player is shown it again";
    }
    PlayThrough<DayAnnouncementCommandData>();
    // The new role shows once the morning has been announced.
    EXPECT_EQ(Client().playerController.GetRoleType(5), NormalDezaz);
    EXPECT_EQ(PlayThrough<DayAnnouncementCommandData>().dayAnnouncementData.lastNightKilledIds, Seats{7});
}

TEST_F(ScriptedMatchTest, AVoteExposesTheMurrovaneAndNeverComesToHimAgain) {
    // Seat 10 is the Murrovane. The vote that would put out another player only exposes him, and
    // the next day's list leaves him out.
    Start(bombTable, VoteOut(10, 1, LastMove::FinalShot));
    PlayThrough<AnnounceExposingMurrovaneCommandData>();
    EXPECT_FALSE(Contains(PlayThrough<AnnounceStartVoteCommandData>().whoCanBeVoted, 10));
    EXPECT_EQ(Out(), Seats());
}

TEST_F(ScriptedMatchTest, TheBombKillsItsHolderUnlessHeKnowsThePassword) {
    // Guardian's answer, holder's answer, who is out; the password is 2. If no guardian steps in,
    // the holder in seat 3 answers 1 and dies. A guardian who says 1 dies in his place, though the
    // holder knew the password, and one who says 2 saves everybody.
    const std::tuple<int, int, Seats> cases[] = {{BombCode::noSacrifice, 1, {3}}, {1, 2, {7}}, {2, 1, {}}};
    for (const auto& [guardian, carrier, out] : cases) {
        Start(bombTable, {{.question = Q::PlantBomb, .answer = 3, .detail = 2},
                          {Q::Curse, 9},
                          {Q::Guardian, guardian},
                          {Q::BombPassword, carrier}});
        if (guardian == BombCode::noSacrifice) {
            PlayThrough<WaitForBombCarrierCommandData>();
            // He changes his mind too late.
            match->Host().Flow().UpdateBombCarrierDecision({.password = 2, .selector = 7});
        }
        PlayThrough<AnnounceEarlyMidDaySleepResultCommandData>();
        EXPECT_EQ(Out(), out) << guardian << ", " << carrier;
    }
}

TEST_F(ScriptedMatchTest, AChallengerSpeaksNextAndAGunIsFiredWhenTheTurnEnds) {
    Roles deck = plainTable;
    deck[4] = Gunner;
    // Seat 6 gets the gun in the first night. The turns of day 2 stay open, which leaves time to
    // accept a challenge and to ask for the gun within one turn.
    Start(deck, {{.question = Q::GiveGun, .answer = 6, .day = 1}, {Q::GunShot, 1}, {.question = Q::EndTurn, .day = 2}});
    PlayThrough<DayAnnouncementCommandData>();
    const int speaker = PlayThrough<ActivateVoiceCommandData>().currentSpeakerId;
    const int challenger = speaker == 9 ? 8 : 9;
    match->Copy(speaker).Strategy().AcceptChallenge(challenger, speaker);
    match->Copy(6).Strategy().RequestGunCarrierAbility();
    PlayThrough<WaitForShotGunCarrierCommandData>();
    // The shot has been asked for but not carried out: nobody is out before the turn ends.
    EXPECT_EQ(Out(), Seats());

    const auto& next = PlayThrough<ActivateVoiceCommandData>();
    EXPECT_EQ(Out(), Seats{1});
    EXPECT_EQ(next.currentSpeakerId, challenger);
    EXPECT_TRUE(next.isChallenge);
    // The challenger tries to hand on a challenge of his own, and the turn after his must be an
    // ordinary one.
    match->Copy(challenger).Strategy().AcceptChallenge(5, challenger);
    EXPECT_FALSE(PlayThrough<ActivateVoiceCommandData>().isChallenge) << "a challenger gives no challenge";
    EXPECT_FALSE(Contains(PlayThrough<AnnounceStartVoteCommandData>().whoCanBeVoted, 1));
    EXPECT_TRUE(Sent<AnnounceOfGunCarrierCommandData>().empty());
}

TEST_F(ScriptedMatchTest, AShotInTheLastMomentOfATurnCountsAndAnUnusedRealGunKillsItsHolder) {
    Roles deck = plainTable;
    deck[4] = Gunner;
    for (const bool shoots : {true, false}) {
        Start(deck, {{.question = Q::GiveGun, .answer = 6, .day = 1}, {.question = Q::EndTurn, .day = 2}});
        PlayThrough<DayAnnouncementCommandData>();
        const int speaker = PlayThrough<ActivateVoiceCommandData>().currentSpeakerId;
        // The shot and the end of the turn are sent with no engine step between them, so the host
        // gets both in the same moment and must not let the end of the turn swallow the shot.
        if (shoots) match->Copy(6).Strategy().GunCarrierShot(1);
        match->Copy(speaker).Strategy().messageSender.CreateMessageCommand(TurnEnd{.speaker = speaker},
                                                                           MessageOpcodes::ActivateVoiceChat);
        PlayThrough<AnnounceStartVoteCommandData>();
        // If the gun is not fired, its holder in seat 6 dies of it. Either way no copy may show a
        // holder afterwards.
        EXPECT_EQ(Out(), Seats{shoots ? 1 : 6});
        EXPECT_EQ(Client().playerController.gunCId, nobody);
        EXPECT_EQ(match->TextsDropped(), 0);
    }
}

// Writes down what a screen would show beside the script.
struct Onlooker final : AICommonPort, MatchScreenHooks {
    using AICommonPort::AICommonPort;

    void UpdateReacts(const std::string& react, int giver) override { Note("{} from {}", react, giver); }
    void AnnounceSendEmote(const AnnounceSendEmoteCommandUIData& emote) override {
        Note("{} for {}", emote.EmoteName, emote.GetterId);
    }
    // Asks canGive at the moment of the announcement, so the note says whether the speaker could
    // still give a challenge then.
    void AnnounceChallenge(int getter, bool, std::function<bool()> canGive) override {
        Note("{} asks {}", getter, canGive() ? "in time" : "too late");
    }
    void HandleGodAction(const GodActionData& action) override { Note("warning for {}", action.getter); }
    // Keeps the first sound only, and calls finish itself, as no real screen is there to do it.
    void FinishGame(TeamsideRole, const Sounds& sounds, Action finish, bool) override {
        Note("{}", EnumName(sounds.front()));
        Call(finish);
    }
    void Note(std::string_view pattern, const auto&... values) { seen.push_back(Format(pattern, values...)); }

    std::vector<std::string> seen;
};

std::shared_ptr<Onlooker> SeatOnlooker(GameModel& copy) {
    const auto onlooker = std::make_shared<Onlooker>(copy, AgentOptions());
    copy.SetPorts(onlooker, std::make_shared<AIPlayerSelectionPort>(copy, AgentOptions()),
                  std::make_shared<AIAbilityUsePort>(copy, AgentOptions()));
    // One object is both port and screen, so what either is told lands in one list, in the order
    // in which it happened.
    copy.screen = onlooker;
    return onlooker;
}

TEST_F(ScriptedMatchTest, TheCityIsPraisedOnlyForAWinWithoutLosses) {
    for (const bool hasLost : {false, true}) {
        // The only dezaz, seat 0, is voted out on day 2, so the citizens win both times. In the
        // second run they have lost seat 5 the day before.
        Start({Brontick, Doctor, NormalCitizen1, NormalCitizen1, NormalCitizen2, NormalCitizen2},
              (hasLost ? VoteOut(5, 1, LastMove::FinalShot) : ScriptedAnswers()) + VoteOut(0, 2, LastMove::FinalShot));
        // Start builds new copies, so the onlooker has to be seated after it and before the match
        // moves.
        const auto onlooker = SeatOnlooker(Client());
        EXPECT_EQ(PlayThrough<FinishGameCommandData>().winnerSide, TeamsideRole::Citizen);
        EXPECT_EQ(onlooker->seen.back(), hasLost ? "Default" : "CityCleanSheet");
    }
}

TEST_F(ScriptedMatchTest, ReactionsEmotesRequestsAndTheGameMastersMattersReachEveryCopy) {
    Roles deck = plainTable;
    deck.push_back(God);
    Start(deck, {{.question = Q::EndTurn, .day = 1}});
    const int speaker = PlayThrough<ActivateVoiceCommandData>().currentSpeakerId;
    const int other = speaker == 3 ? 4 : 3;
    GameModel& copy = match->Copy(7);
    const auto onlooker = SeatOnlooker(copy);
    // Lets a player act, waits until all copies have caught up, and takes away what seat 7 has
    // seen, so that each check starts from an empty list.
    const auto seenAfter = [&](int seat, auto act) {
        act(match->Copy(seat).Strategy());
        CatchUp();
        return Join(std::exchange(onlooker->seen, {}), "; ");
    };
    const auto requestChallenge = [&](auto& player) { player.RequestChallenge(other, speaker); };
    const auto warn = [](auto& player) { player.HandleSendingGodAction(GodAction::PublicWarning, 2); };

    EXPECT_EQ(seenAfter(5, [](auto& player) { player.SendReact("1"); }), "1 from 5");
    // Only seat 5's own copy believes that another player speaks. After that the reaction \"0\" is
    // not shown at seat 7, while \"cat\" still is.
    match->Copy(5).Flow().currentSpeakerId = other;
    EXPECT_EQ(seenAfter(5, [](auto& player) { player.SendReact("0"); }), "") << "for one who is not speaking";
    EXPECT_EQ(seenAfter(5, [](auto& player) { player.SendReact("cat"); }), "cat from 5");
    EXPECT_EQ(seenAfter(5, [](auto& player) { player.SendEmote(5, 2, "rose"); }), "rose for 2");
    EXPECT_EQ(Client().playerController.lastRecievedEmoteNames, (SeatMap<std::string>{{2, "rose"}}));

    EXPECT_EQ(seenAfter(other, requestChallenge), Format("{} asks in time", other));
    // The speaker gives his challenge away, so the same request that was in time before now comes
    // too late.
    match->Copy(speaker).Strategy().AcceptChallenge(other, speaker);
    EXPECT_EQ(seenAfter(other, requestChallenge), Format("{} asks too late", other));

    EXPECT_EQ(seenAfter(gameMasterSeat, warn), "warning for 2");
    // The same warning from an ordinary player reaches nobody.
    EXPECT_EQ(seenAfter(5, warn), "");
    match->Copy(5).Strategy().SendGodScore(4);
    match->Copy(0).Strategy().SendReportGod("SampleUUID", 2);
    CatchUp();
    EXPECT_EQ(copy.playerController.godData.score, 4 + 11);
    EXPECT_EQ(copy.playerController.godData.reports.at(0).reason, 2);
    EXPECT_EQ(match->TextsDropped(), 0);
}

TEST_F(ScriptedMatchTest, EveryCopyCountsAPlayersYesVotesWhileTheXpSystemIsOn) {
    // The service must be there before Start, and it is switched on only after the first day's
    // votes.
    foundation::InstallerRegistration::Create("XpActivationService_ServiceInstaller")->Install();
    // The answer names no day, so seat 4 votes yes on seat 7 every day.
    Start(plainTable, {{.question = Q::InitialVote, .answer = 1, .seat = 4, .about = 7}});
    const PlayerVoteTracker& tracker = match->Copy(9).PlayerVoteTracker;
    PlayThrough<AnnounceInitialVoteResultsCommandData>();
    // The vote of the first day was given while the system was off and is not counted.
    EXPECT_EQ(tracker.GetVoteCount(4), 0);

    foundation::ServiceLocator::Find<IXpSystemActivationService>().SetActivationState(true);
    PlayThrough<AnnounceInitialVoteResultsCommandData>();
    // Skips the votes on other players until the one on seat 7 is open.
    while (PlayThrough<WaitForInitialVoteCommandData>().toBeVoted != 7) {
    }
    // A second yes from seat 4 in the same vote. Day 2 and day 3 count one each, which makes 2, so
    // the repetition adds nothing.
    match->Host().Flow().UpdateInitialVotes({yesVote, 4, 7});
    PlayThrough<AnnounceInitialVoteResultsCommandData>();
    EXPECT_EQ(tracker.GetPlayersWhoVoted(), Seats{4});
    EXPECT_EQ(tracker.GetVoteCount(4), 2);
}

TEST_F(ScriptedMatchTest, AnEarlyExitOfADezazIsChargedOnceThoughTheHostChanges) {
    Start(plainTable, VoteOut(1, 1, LastMove::FinalShot));
    Outcomes posted;
    const auto chargeBeforeMorning = [&](GameModel& host) {
        // A new processor is made for the given copy, as a new host would have one, and is shown
        // the morning's command. It can know of earlier charges only through that copy.
        GameActionProcessor processor(host, [&](const GameModel&, const Outcomes& outcomes) { posted = outcomes; });
        processor.OnSending(Command<DayAnnouncementCommandData>(host, {}));
        // The old value stays if the processor reports nothing, so the empty result in the second
        // night means that it did report, with an empty list.
        return posted;
    };
    PlayThrough<WaitForThirdPartOfTheNightActionsCommandData>();
    EXPECT_EQ(chargeBeforeMorning(match->Copy(4)), (Outcomes{{1, OutcomeType::DezazEarlyEliminationNegative}}));
    PlayThrough<WaitForThirdPartOfTheNightActionsCommandData>();
    // Another copy is asked one night later, and the exit of seat 1 must not be charged again.
    EXPECT_EQ(chargeBeforeMorning(Client()), Outcomes());
}

TEST_F(ScriptedMatchTest, AFailingXpSystemHearsTheHostsStepsAndStopsNone) {
    struct Failing : IGameActionProcessor {
        void Register(const NightDeed&) override {}
        void OnSending(const BasicCommand& command) override {
            // Throws while the host is sending the very first step of the match.
            if (command.As<StartGameCommandData>()) Fail("broken");
        }
    };
    Start(plainTable);
    match->Host().ActionProcessor = std::make_shared<Failing>();
    PlayThrough<EndOfTheIntroNightCommandData>();
    // One failure is recorded, and the match has still reached the end of the intro night.
    EXPECT_EQ(TakeExceptions().size(), 1u);
}

TEST_F(ScriptedMatchTest, TheHandshakeLeavesOneOfTheLastThreeAlone) {
    struct Case {
        // The index is the seat, the value the seat whose hand he wants to shake.
        std::array<int, 3> choices;
        int alone;
        std::size_t rounds;
    };
    // In a circle the three talk again, twice, and then the dezaz loses.
    for (const auto& [choices, alone, rounds] : {Case{{1, 0, 0}, 2, 1}, Case{{1, 2, 0}, 0, 3}}) {
        // The vote leaves seats 0, 1 and 2. With {1, 0, 0} seats 0 and 1 choose each other, so
        // seat 2 is alone after one round. With {1, 2, 0} no two agree, and after the third round
        // the Brontick in seat 0 is put out.
        ScriptedAnswers answers = VoteOut(3, 1, LastMove::FinalShot);
        for (const int seat : {0, 1, 2})
            answers.push_back({.question = Q::Handshake, .answer = choices[seat], .seat = seat});
        Start({Brontick, Doctor, NormalCitizen1, NormalCitizen2}, answers);
        EXPECT_EQ(PlayThrough<FinishGameCommandData>().winnerSide,
                  alone == 0 ? TeamsideRole::Citizen : TeamsideRole::Dezaz);
        EXPECT_EQ(Out(), (Seats{3, alone}));
        EXPECT_EQ(Sent<ActivateSimVoiceCommandData>().size(), rounds);
    }
}

TEST_F(ScriptedMatchTest, TheGameMasterOpensTheBlindDayAndTakesNoOtherPart) {
    Roles deck = plainTable;
    deck.push_back(God);
    ScriptedAnswers answers = {{Q::InquiryVote, 1}};
    // The shots take seats 5 to 9, one a night. That leaves the dezaz 0, 1 and 2 against 3, 4 and
    // 10, which ends the match.
    for (int day = 1; day <= 5; ++day) answers = answers + Shoot(4 + day, day);
    Start(deck, answers);
    EXPECT_EQ(PlayThrough<FinishGodModeGameCommandData>().matchStatsData.god.uuid, "SampleUUID");
    // His one turn is the first of the intro; the loops below check that he gets none later and
    // that nobody votes on him.
    EXPECT_EQ(Sent<ActivateVoiceNoChallengeCommandData>().front()->currentSpeakerId, gameMasterSeat);
    for (const auto* turn : Sent<ActivateVoiceCommandData>()) EXPECT_NE(turn->currentSpeakerId, gameMasterSeat);
    for (const auto* vote : Sent<WaitForInitialVoteCommandData>()) EXPECT_NE(vote->toBeVoted, gameMasterSeat);
    EXPECT_FALSE(data::Field<data::HasReturnedFromMatch>().value);
}

TEST_F(ScriptedMatchTest, NobodyExchangesRolesWithTheGameMaster) {
    Roles deck = plainTable;
    deck.push_back(God);
    // Seat 8 draws Vertigo and points at the game master. He leaves as usual, and the game master
    // keeps his role.
    Start(deck, VoteOut(8, 1, LastMove::Vertigo) + ScriptedAnswers{{Q::CardTarget, gameMasterSeat}});
    PlayThrough<HandleNightCommandData>();
    EXPECT_EQ(Out(), Seats{8});
    EXPECT_EQ(Client().playerController.GetGodId(), gameMasterSeat);
}

TEST_F(ScriptedMatchTest, EveryCopyKnowsWhoWouldOpenTheNextDay) {
    // The opening moves on by three seats and wraps around: with 11 seats, seat 9 is followed by
    // (9 + 3) % 11 = 1. The copies must agree, since any of them may become the host.
    Start(plainTable);
    const int today = PlayThrough<ActivateVoiceCommandData>().firstSpeakerId;
    for (int seat = 0; seat < match->SeatCount(); ++seat)
        EXPECT_EQ(match->Copy(seat).playerController.RegenerateFirstSpeakerId(), (today + 3) % match->SeatCount());
}

TEST_F(ScriptedMatchTest, APlayerWhoStaysAwayIsPassedOverAndThenAnnouncedDead) {
    // No one ends his turn himself, so the day takes its full length and the absence grows long
    // enough to count.
    Start(plainTable, {{.question = Q::EndTurn}});
    PlayThrough<EndOfTheIntroNightCommandData>();
    // He is the last in the queue, so his turn is still to come when he goes away.
    const int absent = match->Host().playerController.InQueuePlayerList.back();
    ForEachTable([=](PlayerController& table) { table.AddOffline(absent); });
    PlayThrough<AnnounceStartVoteCommandData>();
    // One copy is made to think that he has only just left, and another that he is back. After the
    // night both must have taken over the host's view.
    Client().playerController.offlineModelList.GetById(absent)->offlineTime = Time::UtcNow();
    match->Copy(1).playerController.RemoveFromOfflinesList(absent);
    PlayThrough<HandleNightCommandData>();
    ForEachTable([=](const PlayerController& table) {
        EXPECT_EQ(table.offlineModelList.GetOfflineDead(), Seats{absent}) << "whatever the copy's own clock says";
    });
    EXPECT_EQ(PlayThrough<DayAnnouncementCommandData>().deadOfflines, Seats{absent});
    EXPECT_EQ(Out(), Seats{absent});
    // Eleven players less the absent one: his turn is passed over.
    EXPECT_EQ(Sent<ActivateVoiceCommandData>().size(), 10u);
}

TEST_F(ScriptedMatchTest, HostileTextsAreDroppedAndTheMatchGoesOn) {
    // The card is drawn but its target is left out, which gives the test a step in which the green
    // path is awaited.
    Start(plainTable, VoteOut(5, 1, LastMove::GreenPath) + ScriptedAnswers{{Q::CardTarget, ScriptedAnswer::none}});
    const auto message = [](MessageOpcodes kind, const std::string& value) {
        return ToJson(MessageCommandData{{{.opCode = OpCode::MessageCommand, .dayNumber = 1}}, value, kind}).Dump();
    };
    // A text counts as dropped when the last seat's history has not grown and a warning was
    // logged. Both are counted just before the text is sent, so earlier warnings do not help.
    const auto expectDropped = [&](const std::string& text) {
        const std::size_t linesBefore = logLines.size();
        const std::size_t commandsBefore = Client().commandManager.History().size();
        match->Bus().BroadcastMessage(0, text);
        ASSERT_TRUE(match->PlayUntil(*engine, [&] { return match->IsIdle(); }));
        EXPECT_EQ(Client().commandManager.History().size(), commandsBefore) << text;
        EXPECT_TRUE(std::any_of(logLines.begin() + linesBefore, logLines.end(), [](const LogEntry& line) {
            return line.kind == LogKind::Warning;
        })) << text;
    };

    PlayThrough<WaitForInitialVoteCommandData>();
    // Broken texts, unknown or wrongly typed kinds, a seat that is not at the table and commands
    // with fields left out or empty.
    for (const char* text : {"", "{\"opCode\":", "[68]", R"({"opCode":999})", R"({"opCode":"68"})", R"({"opCode":45})",
                             R"({"opCode":68,"killedPlayer":40})", R"({"opCode":68,"killedPlayer":[3]})",
                             R"({"opCode":3,"whoCanBeVoted":[]})", R"({"opCode":24})"})
        expectDropped(text);
    // These messages are well formed as such, but hold a voter in seat 40, a value that is no
    // vote, or answers to questions that are not being asked.
    expectDropped(message(MessageOpcodes::InitialVote, R"({"Item1":1,"Item2":40,"Item3":2})"));
    expectDropped(message(MessageOpcodes::InitialVote, "yes"));
    expectDropped(message(MessageOpcodes::Handshake, R"({"Item1":1,"Item2":2})"));
    expectDropped(message(MessageOpcodes::GunCarrierShot, R"({"Item1":1,"Item2":2})"));

    PlayThrough<WaitForFinalVoteCommandData>();
    // Seat 5 is the defendant, so a final vote on seat 3 has no place.
    expectDropped(message(MessageOpcodes::FinalVote, R"({"Item1":1,"Item2":3})"));

    PlayThrough<WaitForGreenPathSelectCommandData>();
    // The green path is awaited, so neither a choice for another card nor a second draw fits.
    expectDropped(message(MessageOpcodes::VertigoSelect, "0"));
    expectDropped(message(MessageOpcodes::LastMove, R"({"Item1":5,"Item2":0})"));

    PlayThrough<DayAnnouncementCommandData>();
    // Seat 5 is out as scripted and all roles are as dealt, so nothing of the above has left a
    // trace.
    EXPECT_EQ(Out(), Seats{5});
    EXPECT_EQ(Client().roleCardController.GetRoleTypes(), plainTable);
}

TEST_F(ScriptedMatchTest, ALateEndOfTheLastTurnDoesNotMoveTheMatchAgain) {
    Start(plainTable, {{.question = Q::EndTurn}});
    PlayThrough<HandleIntroNightCommandData>();
    const int last = Sent<ActivateVoiceNoChallengeCommandData>().back()->currentSpeakerId;
    // His countdown has ended the turn already and the night has begun. His own message comes
    // after that and is taken without a complaint, but it must not start another step.
    match->Copy(last).Strategy().messageSender.CreateMessageCommand(TurnEnd{.speaker = last},
                                                                    MessageOpcodes::ActivateVoiceChat);
    PlayThrough<EndOfTheIntroNightCommandData>();
    EXPECT_EQ(match->TextsDropped(), 0);
}

TEST_F(ScriptedMatchTest, TheAuditNoticesACopyThatDrifts) {
    Start(plainTable);
    PlayThrough<EndOfTheIntroNightCommandData>();
    // Only the copy of seat 4 is changed, without a command, as a real drift would be.
    match->Copy(4).playerController.AddSpectator(7);
    // PlayThrough would not do here, since it expects the audit to have found nothing.
    ASSERT_TRUE(match->PlayUntil(*engine, [&] { return match->Host().isNight; }));
    EXPECT_NE(audit.Verdict().Message().find("seats 0 and 4 disagree on who is in the game"), std::string::npos);
}

// Shared by all agents, so it counts how many of them did a thing.
class CountingVoice final : public Object, public realtime::IVoiceChatService {
public:
    void JoinRoom(const std::string& roomId, bool, Action) override { joined.push_back(roomId); }
    // The callback is kept and not called, so the test decides when the room comes, or that it
    // never does.
    void CreateRoom(Callback<const std::string&> onCreated) override { giveRoom = std::move(onCreated); }
    void ActivateUserTalkAbility() override { ++talkers; }
    void Authenticate(Action) override {}
    void LeaveRoom() override {}
    void RejoinRoom(Action) override {}
    void GiveAccessToSpeak(bool) override {}
    void Deafen() override {}
    void Undeafen() override {}
    void DeactivateUserTalkAbility() override {}
    void AdjustOutputVolume(int) override {}
    void Logout() override {}
    void KillSession() override {}
    bool SetMutePlayerLocally(bool state) override { return state; }
    void ForceDisableMic() override {}

    Callback<const std::string&> giveRoom;
    std::vector<std::string> joined;
    int talkers = 0;
};

class VoicedMatchTest : public ScriptedMatchTest {
protected:
    // Registered after the base class has installed its services and before Start builds the
    // agents.
    VoicedMatchTest() { foundation::ServiceLocator::Register(voice); }

    std::shared_ptr<CountingVoice> voice = std::make_shared<CountingVoice>();
};

TEST_F(VoicedMatchTest, EverybodyJoinsTheHostsRoomAndAtNightOnlyLivingDezazTalk) {
    Start(plainTable, VoteOut(1, 1, LastMove::FinalShot));
    // Start has already asked for the room, which is why the callback can be called right after
    // it.
    voice->giveRoom("r7");
    PlayThrough<WaitForFirstPartOfTheNightActionsCommandData>();
    EXPECT_EQ(voice->joined, std::vector<std::string>(11, "r7"));
    // Of the dezaz in seats 0, 1 and 2, seat 1 has been voted out by then.
    EXPECT_EQ(voice->talkers, 2);
}

TEST_F(VoicedMatchTest, ARoomThatNeverComesDoesNotHoldTheMatchUp) {
    Start(plainTable);
    // After 19 seconds the host is still waiting for the room, and two seconds later he has sent
    // his first text without one. The room that comes then is not used, and nobody joins it.
    RunFor(19);
    EXPECT_EQ(match->TextsSent(), 0);
    RunFor(2);
    voice->giveRoom("late");
    EXPECT_EQ(match->TextsSent(), 1);
    PlayThrough<StartGameCommandData>();
    EXPECT_TRUE(voice->joined.empty());
}

TEST_F(VoicedMatchTest, TheHostCountsHisMatchesByCalendarDay) {
    // The second start falls on the same date as the first and counts on. The third is two minutes
    // later but past midnight, so the count begins again at 1.
    const std::pair<const char*, int> starts[] = {
        {"2026-03-01T10:00:00Z", 1}, {"2026-03-01T23:59:00Z", 2}, {"2026-03-02T00:01:00Z", 1}};
    for (const auto& [moment, count] : starts) {
        // The clock has to be set before Start, which does the counting.
        Time::SetUtcNow(*DateTime::Parse(moment));
        Start(plainTable);
        EXPECT_EQ(data::Field<data::MatchCounter>().value, count) << moment;
    }
}

TEST_F(ScriptedMatchTest, AGreenPathShieldsFromOneVoteHoweverThatEnds) {
    Roles deck = plainTable;
    deck[10] = Murrovane;
    // No card is left for the second to leave, the Murrovane is only exposed, or nobody has to leave.
    for (const int votedOut : {7, 10, nobody}) {
        // Seat 8 takes the only card on day 1 and shields seat 4.
        StartWithCard(LastMove::GreenPath, deck,
                      VoteOut(8, 1, LastMove::GreenPath) + VoteOut(votedOut, 2, LastMove::Default) +
                          ScriptedAnswers{{Q::CardTarget, 4}, {Q::Curse, 5}});
        // The shield is given after the first day's vote has begun, holds on the second day and is
        // gone on the third. The list must lack seat 4 exactly when he is shielded.
        for (const bool isShielded : {false, true, false})
            EXPECT_NE(Contains(PlayThrough<AnnounceStartVoteCommandData>().whoCanBeVoted, 4), isShielded) << votedOut;
        EXPECT_EQ(Out(), votedOut == 7 ? (Seats{8, 7}) : Seats{8});
    }
}

TEST_F(ScriptedMatchTest, AQuillardWhoLeavesBeforeHisTimeIsNotAnnouncedDeadAgain) {
    Roles deck = plainTable;
    deck[4] = Quillard;
    // Seat 4 makes his inquiry in the first night, and the next morning lists him as one whom the
    // moderator will take out. He is voted out that same day, so the following morning must not
    // name him as killed.
    Start(deck, VoteOut(4, 2, LastMove::FinalShot) + ScriptedAnswers{{Q::Inquire, 1}});
    PlayThrough<DayAnnouncementCommandData>();
    EXPECT_EQ(Client().moderatorEliminatedPlayersModel.moderatorEliminatedPlayerIds, Seats{4});
    EXPECT_EQ(PlayThrough<DayAnnouncementCommandData>().dayAnnouncementData.lastNightKilledIds, Seats());
    EXPECT_EQ(Out(), Seats{4});
}

TEST_F(ScriptedMatchTest, TheAbsenceOfARevivedPlayerCountsFromHisRevival) {
    Roles deck = plainTable;
    deck[4] = Thessamar;
    // In one run seat 9 goes offline before he is shot and comes back while he is dead; in the
    // other he goes offline while dead and stays away.
    for (const bool isBack : {true, false}) {
        Start(deck, Shoot(9, 1) + ScriptedAnswers{{Q::Revive, 9}, {.question = Q::EndTurn}, {Q::Inquire}});
        PlayThrough<EndOfTheIntroNightCommandData>();
        if (isBack) ForEachTable([](PlayerController& table) { table.AddOffline(9); });
        PlayThrough<DayAnnouncementCommandData>();
        EXPECT_EQ(Out(), Seats{9});
        if (isBack) ForEachTable([](PlayerController& table) { table.RemoveFromOfflinesList(9); });

        PlayThrough<WaitForThirdPartOfTheNightActionsCommandData>();
        if (!isBack) ForEachTable([](PlayerController& table) { table.AddOffline(9); });
        // Taken away by hand on all copies, so the check after the morning shows that the revival
        // gives it back.
        ForEachTable([](PlayerController& table) { table.players[9].canChallenge = false; });
        // The revival brings him in both times, even when he is away, because his absence while
        // dead does not count yet.
        PlayThrough<DayAnnouncementCommandData>();
        EXPECT_EQ(Out(), Seats());
        EXPECT_TRUE(Client().playerController.players[9].canChallenge);
        // One more day has passed since the revival. The player who stayed away is now out for his
        // absence, and the one who came back is not charged for the earlier one.
        PlayThrough<DayAnnouncementCommandData>();
        EXPECT_EQ(Out(), isBack ? Seats() : Seats{9});
    }
}

}  // namespace
}  // namespace dezaz::classic
