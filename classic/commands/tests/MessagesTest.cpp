/*
 * Checks how the host treats messages from players, and how a player repeats his own message to a
 * new host. A message has to suit the phase, come from the seat entitled to send it and be well
 * formed; then it leads to one recorded answer or flow step, and otherwise it is dropped. The host
 * tests build a prepared copy, deliver a text and count what was recorded. The last test works
 * from the player's side, where an unanswered message is sent again when the host changes.
 */
#include "classic/model/testing/FullTable.h"
#include "classic/session/testing/LiveCopy.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::messages_test {
namespace {

using namespace seat;
using MessagesTest = EngineTest;
using Kind = MessageOpcodes;

// The Detective speaks, the citizen is leaving and the Tavrosk holds the gun.
struct Host : LiveCopy {
    // Sets up the state by which senders are told apart: the speaker, the seat that is leaving and
    // the holder of the gun. Tests that need another speaker change it afterwards.
    explicit Host(GameStates phase) : LiveCopy(FullDeck(), 0) {
        model.Checker().SetCurrentGameState(phase);
        flow.currentSpeakerId = detective;
        flow.onCompleteVoice = FlowStep::CheckDayVoiceChat;
        model.playerController.lastExitPlayerId = citizen;
        model.playerController.gunCId = tavrosk;
        // The report on the game master names its sender by uuid and not by seat, so the doctor
        // needs one that the test text can quote.
        model.playerController.players[doctor].playerData.uuid = "doc";
    }

    // Returns everything recorded since the host was made, not the effect of this message alone. A
    // test therefore uses a fresh host or compares two results.
    int Deliver(Kind kind, std::string value, int sender) {
        Receive(MessageCommandData{.message = std::move(value), .messageOpcode = kind}, sender);
        RunQueue();
        return static_cast<int>(flow.answers.size() + flow.steps.size());
    }
};

TEST_F(MessagesTest, AMessageReachesItsStepFromItsOwnerAndFromNobodyElse) {
    using enum GameStates;
    struct Case {
        GameStates phase;
        Kind kind;
        std::string value;
        int owner;
        std::string step;
    };
    // Texts are written out in full because the answer must repeat them exactly; later tests use
    // shorter ones. Some rows carry a bare value such as "2", which names no sender, so there only
    // the sending seat and the host's state can tell the owner from others.
    const Case cases[] = {
        {NightActions, Kind::DoctorHeal, R"({"si":4,"sr":5,"selectedId":2,"snd":13,"p":0,"message":null})", doctor,
         "UpdateNightActionSelection"},
        {InitialVote, Kind::InitialVote, R"({"Item1":1,"Item2":4,"Item3":5})", doctor, "UpdateInitialVotes"},
        {InquiryVote, Kind::InquiryVote, R"({"Item1":1,"Item2":4})", doctor, "UpdateInquiryVotes"},
        {FinalVote, Kind::FinalVote, R"({"Item1":4,"Item2":-1})", doctor, "UpdateFinalVotes"},
        {LastMoveSelection, Kind::LastMove, R"({"Item1":9,"Item2":3})", citizen, "AnnounceLastMove"},
        {LastMoveSelection, Kind::VertigoSelect, "2", citizen, "SetVertigoOnPlayer"},
        {LastMoveSelection, Kind::GreenPath, "-1", citizen, "AnnounceGreenPath"},
        {LastMoveSelection, Kind::RedPath, "2", citizen, "AnnounceRedCarpet"},
        {LastMoveSelection, Kind::SilentOfLambs, "2", citizen, "AnnounceSilentOfLambs"},
        {LastMoveSelection, Kind::BeautifulMind, R"({"Item1":10,"Item2":22})", citizen, "AnnounceBeautifulMind"},
        {DaySpeaking, Kind::RequestChallenge, R"({"Item1":4,"Item2":5})", doctor, "AnnounceChallenge"},
        {DaySpeaking, Kind::AcceptChallenge, R"({"Item1":4,"Item2":5})", detective, "SetupChallengeVoice"},
        {DaySpeaking, Kind::ActivateVoiceChat, R"({"Item1":false,"Item2":5,"Item3":false})", detective, ""},
        {DaySpeaking, Kind::GunCarrierAbility, "7", tavrosk, "UpdateGunCarrierAbilityPopup"},
        {DaySpeaking, Kind::GunCarrierShot, R"({"Item1":7,"Item2":1})", tavrosk, "WaitForGunCarrierShot"},
        {DaySpeaking, Kind::SendGodAbilityAction, R"({"Item1":4,"Item2":2,"Item3":16})", god, "SendUpdateGodAction"},
        {DaySpeaking, Kind::SendEmote, R"({"SenderId":4,"GetterId":2,"EmoteName":"rose"})", doctor,
         "AnnounceSendEmote"},
        {EarlySleep, Kind::BombPassword, R"({"Item1":3,"Item2":4})", doctor, "UpdateBombCarrierDecision"},
        {Handshake, Kind::Handshake, R"({"Item1":4,"Item2":2})", doctor, "AnnounceHandshakeSelect"},
        {Finish, Kind::SendGodReport, R"({"Item1":"doc","Item2":11})", doctor, "UpdateReportGod"},
        {Finish, Kind::SendGodScore, R"({"Item1":-2,"Item2":4})", doctor, "UpdateGodScore"},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.value);
        Host host(test.phase);
        // The wrong seats send first. Their messages must leave the count at 0 and must not use up
        // the text, since the owner sends the very same one next and has to get through.
        EXPECT_EQ(host.Deliver(test.kind, test.value, bomber), 0);
        EXPECT_EQ(host.Deliver(test.kind, test.value, unknownSeat), 0);
        ASSERT_EQ(host.Deliver(test.kind, test.value, test.owner), 1);
        // A row without a step name checks the count alone. In the others the first answer is the
        // right one to read, because nothing was recorded before the owner's message.
        if (!test.step.empty()) EXPECT_EQ(host.flow.answers[0], test.step + " " + test.value);
    }
}

TEST_F(MessagesTest, AMessageThatIsMalformedOrOutOfPlaceIsDropped) {
    using enum GameStates;
    // All are sent by the doctor, and several differ in one value from a text accepted above: the
    // initial vote ends in 6 instead of 5, and the challenge request names 6 instead of 5. Others
    // are right in form but come in the wrong phase or from a player without the gun.
    const std::tuple<GameStates, Kind, const char*> cases[] = {
        {NightActions, Kind::DoctorHeal, "{"},
        {NightActions, Kind::DoctorHeal, R"({"si":4,"sr":5,"selectedId":40})"},
        {NightActions, Kind::DezazTarget, R"({"si":4,"sr":3,"selectedId":2})"},
        {DaySpeaking, Kind::DoctorHeal, R"({"si":4,"sr":5,"selectedId":2})"},
        {InitialVote, Kind::InitialVote, R"({"Item1":1,"Item2":4,"Item3":6})"},
        {DaySpeaking, Kind::RequestChallenge, R"({"Item1":4,"Item2":6})"},
        {DaySpeaking, Kind::ActivateVoiceChat, R"({"Item2":4})"},
        {DaySpeaking, Kind::GunCarrierShot, R"({"Item1":4,"Item2":1})"},
        {DaySpeaking, Kind::SendGodAbilityAction, R"({"Item1":4,"Item2":2,"Item3":4})"},
        {LastMoveSelection, Kind::LastMove, R"({"Item1":4,"Item2":3})"},
        {Handshake, Kind::Handshake, R"({"Item1":4,"Item2":-1})"},
        {DaySpeaking, Kind::GroupChat, "null"},
        {DaySpeaking, static_cast<Kind>(77), "1"},
    };
    for (const auto& [phase, kind, value] : cases) {
        // A fresh host for each case, since droppedTexts and the result of Deliver both keep
        // counting up.
        Host host(phase);
        EXPECT_EQ(host.Deliver(kind, value, doctor), 0) << value;
        EXPECT_EQ(host.strategy.droppedTexts, 1) << value;
    }
}

TEST_F(MessagesTest, APlayerWhoIsOutNeitherVotesNorActsAndOneWithoutAVoteStillAsksForAnInquiry) {
    using enum GameStates;
    struct Case {
        GameStates phase;
        Kind kind;
        const char* value;
        // Both numbers are expected results of Deliver: 0 when the message is refused, 1 when it
        // leads to an answer or step.
        int whenOut;
        int withoutVote;
    };
    // The vote rows come in pairs that differ in one value. In the initial vote an Item1 of 1 is
    // refused and 0 passes; in the final vote an Item2 of 5 is refused and -1 passes. A player who
    // may not vote can thus still answer without casting one.
    const Case cases[] = {
        {NightActions, Kind::DoctorHeal, R"({"si":4,"sr":5,"selectedId":2})", 0, 1},
        {InquiryVote, Kind::InquiryVote, R"({"Item1":1,"Item2":4})", 0, 1},
        {InitialVote, Kind::InitialVote, R"({"Item1":1,"Item2":4,"Item3":5})", 0, 0},
        {InitialVote, Kind::InitialVote, R"({"Item1":0,"Item2":4,"Item3":5})", 1, 1},
        {FinalVote, Kind::FinalVote, R"({"Item1":4,"Item2":5})", 0, 0},
        {FinalVote, Kind::FinalVote, R"({"Item1":4,"Item2":-1})", 1, 1},
    };
    for (const Case& test : cases) {
        Host out(test.phase), voteless(test.phase);
        // Being out and having lost the vote are separate states, kept in separate places. The
        // second player still heals at night and still answers the inquiry, so those rows expect 0
        // for the first and 1 for the second.
        out.model.playerController.AddSpectator(doctor);
        voteless.model.playerController.godVotePermissionTakenIds = {doctor};
        EXPECT_EQ(out.Deliver(test.kind, test.value, doctor), test.whenOut) << test.value;
        EXPECT_EQ(voteless.Deliver(test.kind, test.value, doctor), test.withoutVote) << test.value;
    }
}

TEST_F(MessagesTest, ARepeatCountsOnlyForTheKindsThatMayRepeatAndForTheGameMastersTurns) {
    Host host(GameStates::NightActions);
    // Tells whether the second sending raised the count above the first. Comparing the two totals
    // lets one host serve all the calls, whatever was recorded earlier.
    const auto sendTwice = [&](Kind kind, const char* value, int sender) {
        const int afterFirst = host.Deliver(kind, value, sender);
        return host.Deliver(kind, value, sender) > afterFirst;
    };
    EXPECT_FALSE(sendTwice(Kind::DoctorHeal, R"({"si":4,"sr":5})", doctor));
    EXPECT_TRUE(sendTwice(Kind::DezazTarget, R"({"si":1,"sr":6})", magician));
    EXPECT_FALSE(sendTwice(Kind::ActivateVoiceChat, R"({"Item2":5})", detective));
    // With the game master as speaker the same kind of message that was refused as a repeat just
    // before must count twice.
    host.flow.currentSpeakerId = god;
    EXPECT_TRUE(sendTwice(Kind::ActivateVoiceChat, R"({"Item2":16})", god));
}

TEST_F(MessagesTest, ANewHostGetsTodaysUnansweredMessageAgain) {
    LiveCopy client(FullDeck(), doctor);
    MessageSender& sender = client.strategy.messageSender;
    const auto heal = [&] {
        sender.CreateMessageCommand(RoleActionsData{doctor, RoleList::Doctor, boss}, Kind::DoctorHeal);
    };
    // Plays the host's broadcast of a night action. The role is looked up by the actor's seat, so
    // that the two always match.
    const auto answer = [&](int actor, int target) {
        client.Receive(UpdateNightActionSelectionCommandData{.roleActionsData = {actor, FullDeck()[actor], target}},
                       client.channel->hostId);
    };
    // True only if a text was added, it equals the one sent last before, and it goes to the new
    // host alone. The list of sent texts must not be empty when this is called, so heal has to
    // come first.
    const auto resendsTo = [&](int newHost) {
        client.channel->hostId = newHost;
        // A copy, because the resend may add to the original list and the earlier last text is
        // still needed for the comparison.
        const std::vector<LiveCopy::Sent> before = client.channel->sent;
        sender.CheckResendMessageToHost();
        const LiveCopy::Sent& last = client.channel->sent.back();
        return client.channel->sent.size() > before.size() && last.json == before.back().json &&
               last.addressees == Seats{newHost};
    };

    // Order matters here: this answer comes before the heal and so cannot belong to it. The next
    // one comes after the heal, but its actor is the boss and the doctor is only the target.
    answer(doctor, citizen);
    heal();
    answer(boss, doctor);
    EXPECT_TRUE(resendsTo(1)) << "neither an earlier answer nor one that names him as target is his";
    // The doctor as actor, after his heal: now the message is answered, and a further change of
    // host must send nothing.
    answer(doctor, boss);
    EXPECT_FALSE(resendsTo(2));
    heal();
    // The second heal is unanswered as well, but it belongs to the day before once the counter
    // moves, so it is not repeated.
    ++client.model.dayCounter;
    EXPECT_FALSE(resendsTo(3));
}

}  // namespace
}  // namespace dezaz::classic::messages_test
