/*
 * Plays out matches by delivering messages and tapping buttons, then reads from the fixture's
 * voice object whether the microphone is open, whom a player hears and which rooms were joined.
 * The first test covers the rules phase by phase, in both the live and the catch-up form of each
 * message. The others cover what happens around a phase: refused joins, another player's return,
 * the player's own mutes and leaving early. Several of them wipe or invert the voice state on
 * purpose, so that a correct result can only come from the code under test.
 */
#include "engine/templates/Resources.h"
#include "match/board/turns/OwnMicrophone.h"
#include "match/link/contract/ChaosResponses.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/InquiryResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/testing/TableTest.h"

namespace dezaz::match {
namespace {

using TableVoiceTest = TableTest;

// Player 3 is the client in all cases but the game master's, and player 2 is dead throughout. That
// is why citizen 3 hears nobody in the turn of 2, and why a living dezaz at night hears teammate 1
// but not teammate 2. The speaker's own id is never expected among those he hears: in the chaos of
// 3, 6 and 7 he hears 6 and 7.
TEST_F(TableVoiceTest, EachPhaseSaysWhoSpeaksAndWhoIsHeard) {
    enum Who { citizen, dezaz, deadDezaz, gameMaster };
    const Message night = Message::Live(NightAnnouncementResponse{});
    const auto turnOf = [](int speaker) { return Message::Live(DayPlayerSpeakingResponse{{}, Turn(speaker, -1, 30)}); };
    const struct {
        Who who;
        Message message;
        bool speaks;
        std::set<int> hears;
    } cases[] = {
        {citizen, turnOf(3), true, {}},
        {citizen, turnOf(4), false, {4}},
        {citizen, turnOf(2), false, {}},
        {citizen, night, false, {}},
        {citizen, Message::Live(DefenseSpeakingTurnResponse{{}, Turn(5, -1, 30)}), false, {5}},
        {citizen, Message::Live(InquiryVotingResponse{}), false, {}},
        {citizen, Message::Live(ChaosStartedAnnouncementResponse{{}, {3, 6, 7}}), true, {6, 7}},
        {citizen, Message::Live(GameMasterChallengeSpeakingResponse{{}, Turn(11, -1, 30)}), false, {11}},
        {dezaz, night, true, {1}},
        {dezaz, Message::Live(NightPartThreeAnnouncementResponse{}), false, {}},
        {deadDezaz, night, false, {1}},
        {deadDezaz, turnOf(3), false, {}},
        {gameMaster, night, false, {1, 3}},
        {gameMaster, Message::Live(GameMasterChallengeSpeakingResponse{{}, Turn(11, -1, 30)}), true, {}},
    };
    voice->rosterSize = 12;
    SeatPlayersWithGameMaster(3);
    GameModel& model = Match().Model();
    model.Edit<MyTeammatesAttribute>().SetTeammates({{1, RoleType::Dravok}, {2, RoleType::Trickster}});
    // At night the game master is expected to hear 1 and 3 but not the Doctor 4, so the roles
    // given here decide that case. Player 2 drops out because he is dead.
    model.Set(PlayersRoleAttribute{
        {{1, RoleType::Dravok}, {2, RoleType::Trickster}, {3, RoleType::Negotiator}, {4, RoleType::Doctor}}});
    for (const auto& each : cases) {
        for (Envelope form : {Envelope::Live, Envelope::CatchUp}) {
            SCOPED_TRACE(Format("{} as {}", each.message.In(form).Name(), each.who));
            const int me = each.who == gameMaster ? gameMasterId : 3;
            model.Set(MyLogicalIdAttribute{me});
            model.Set(
                MySideAttribute{each.who == dezaz || each.who == deadDezaz ? WinnerSide::Dezaz : WinnerSide::Citizen});
            // The second entry merely repeats 2 unless the case is about a dead dezaz, when player
            // 3 is out as well.
            model.Set(EliminatedPlayersAttribute{{2, each.who == deadDezaz ? 3 : 2}});
            // Both resets put the voice into a wrong state first: nobody muted, and the microphone
            // opposite to what is expected. A message that left the voice alone would therefore
            // fail.
            voice->muted.clear();
            voice->isMicrophoneOn = !each.speaks;
            PresenterRegistry::InvokePresenters(each.message.In(form));
            EXPECT_EQ(voice->isMicrophoneOn, each.speaks);
            EXPECT_EQ(voice->HeardBy(me), each.hears);
        }
    }
}

TEST_F(TableVoiceTest, ACitizenWhoReturnsAtNightHearsNobodyFromTheMomentHeIsInTheRoom) {
    // Two refusals and one success make the three equal entries expected in the list of joins.
    voice->refusedJoins = 2;
    OpenMatch({Message::Live(StartMessage(3)), Message::Live(NightAnnouncementResponse{{}, In(-5), In(40)})});
    ASSERT_TRUE(RunUntil([&] { return voice->InRoom(); }, 10));
    // So short a wait demands that the muting comes with the joining, not with some later refresh.
    RunFor(0.1);
    EXPECT_EQ(voice->joins, std::vector(3, Format("3@{}", matchId)));
    EXPECT_EQ(voice->HeardBy(3), std::set<int>());
}

TEST_F(TableVoiceTest, AnotherPlayersReturnNeitherOpensAClosedMicrophoneNorEndsAnOwnMute) {
    auto start = StartMessage(3);
    start.playersVoiceChats = {{matchId, 4, "four"}, {matchId, 5, "five"}};
    OpenMatch({Message::Live(start)});
    BeginTurn(3);
    RunFor(2);
    EXPECT_TRUE(voice->isMicrophoneOn);
    Player().Tap("microphone");
    Deliver(RejoinNotificationResponse{{}, 5, {}, {{matchId, 5, "anew"}}});
    RunFor(4);
    EXPECT_FALSE(voice->isMicrophoneOn);
    EXPECT_TRUE(Driver::IsShown("microphone/whenOff"));
    // The new voice id of player 5 replaces his old entry; a third entry would mean that it had
    // been added beside it.
    ASSERT_EQ(voice->map.size(), 2);
    EXPECT_EQ(voice->map[1].voiceChatId, "anew");

    BeginTurn(4);
    TapSeat(4, "PlayerSpeakView/button");
    Deliver(RejoinNotificationResponse{{}, 5});
    // Stands for a voice service that has forgotten its mutes. Within the next seconds they must
    // return, including the listener's own mute of 4, though 4 is the speaker whom the phase
    // allows.
    voice->muted.clear();
    RunFor(4);
    EXPECT_EQ(voice->HeardBy(3), std::set<int>());

    // A new turn ends the mute even when the same player speaks again, and the next own turn
    // reopens the microphone that was closed by a tap earlier.
    BeginTurn(4);
    EXPECT_EQ(voice->HeardBy(3), std::set{4});
    EXPECT_FALSE(Driver::IsShown("muteIcon"));
    BeginTurn(3);
    EXPECT_TRUE(voice->isMicrophoneOn);
}

// The ring and the footer button switch one shared state, so a tap on either must show on the
// other.
TEST_F(TableVoiceTest, TheBadgeOnTheSpeakersOwnRingIsAMicrophoneButtonToo) {
    SeatPlayers(3);
    BeginTurn(3);
    EXPECT_FALSE(Driver::IsShown("muteIcon"));
    TapSeat(3, "PlayerSpeakView/button");
    EXPECT_FALSE(voice->isMicrophoneOn);
    EXPECT_TRUE(Driver::IsShown("muteIcon"));
    Player().Tap("microphone");
    EXPECT_TRUE(voice->isMicrophoneOn);
    EXPECT_FALSE(Driver::IsShown("muteIcon"));
}

TEST_F(TableVoiceTest, TheGameMastersMicrophoneStaysAsHisButtonShowsIt) {
    SeatPlayersWithGameMaster(gameMasterId);
    const GameMasterChallengeSpeakingResponse speech{{}, Turn(gameMasterId, -1, 60)};
    CatchUp(speech);
    Player().Tap("muteOption");
    // The turn of another player closes the microphone but must not forget that the game master
    // had closed it himself. When his speech is caught up again, it stays closed until he taps.
    BeginTurn(2);
    CatchUp(speech);
    EXPECT_FALSE(voice->isMicrophoneOn);
    Player().Tap("muteOption");
    EXPECT_TRUE(voice->isMicrophoneOn);
}

TEST_F(TableVoiceTest, APlayerWhoLeavesAtOnceNeverEntersTheRoom) {
    OpenMatch();
    Deliver(StartMessage(3));
    // The scene is replaced straight after the start message, before any join has been made. The
    // ten seconds that follow give a leftover attempt time to show itself.
    Resources::Define("Scenes/Nowhere", "<Scene/>");
    Scene::Load("Nowhere");
    RunFor(10);
    EXPECT_TRUE(voice->joins.empty());
}

}  // namespace

}  // namespace dezaz::match
