/*
 * Checks what a player does on becoming host in the middle of a match: he waits out the rest of
 * the old host's last step and then runs the step that follows it. The tests feed a copy the old
 * host's command, make it host, answer the wait it asked for and look at the flow steps recorded.
 * Other cases show what cancels the resumption and what must not.
 */
#include "classic/model/testing/FullTable.h"
#include "classic/session/testing/LiveCopy.h"
#include "engine/testing/EngineTest.h"
#include "server/support/Utility.h"

namespace dezaz::classic::host_change_test {
namespace {

using HostChangeTest = EngineTest;
using Steps = std::vector<FlowStep>;

struct Heir : LiveCopy {
    Heir() : LiveCopy(FullDeck(), 1) {
        model.Checker().SetCurrentGameState(GameStates::DaySpeaking);
        // The same speakers that Speech announces, so the queue and the command agree until a test
        // changes the queue.
        model.playerController.InQueuePlayerList = {5, 6};
    }

    // The queue runs first, so that the old host's last command has had its turn when the change
    // of host is handled.
    void TakeOver() {
        RunQueue();
        channel->hostId = 1;
        strategy.HandleChangeHost();
    }

    // Answers the wait that the takeover asked the ports for, then runs what that released. The
    // steps returned are all those recorded so far, not just the new ones.
    Steps EndWait() {
        ports->Reply();
        RunQueue();
        return flow.steps;
    }
};

ActivateVoiceCommandData Speech(float secondsAgo) {
    return {.remianSpeakers = {5, 6}, .utcNow = server::Utility::GetDateTimeUtc().AddSeconds(-secondsAgo)};
}

TEST_F(HostChangeTest, TheNewHostLetsTheOldHostsStepRunOutAndThenGoesOn) {
    const auto expect = [](auto last, float wait, Steps steps) {
        Heir heir;
        heir.Receive(last);
        heir.TakeOver();
        EXPECT_EQ(heir.ports->asked, std::vector{Format("StartRetryWait {}", wait)});
        EXPECT_EQ(heir.flow.steps, Steps{});
        EXPECT_EQ(heir.EndWait(), steps);
        // Taking over and resuming must send nothing to the peers by itself.
        EXPECT_TRUE(heir.channel->sent.empty());
    };
    ActivateVoiceCommandData defence = Speech(0), challenge = Speech(5);
    defence.isDefence = challenge.isChallenge = true;

    // The waits fit a total of 46 less the seconds gone: 15 seconds ago leaves 31. After 50
    // seconds nothing would be left, and 6 is expected instead. The challenge fits a total of 26,
    // so 5 seconds ago leaves 21.
    expect(Speech(15), 31, {FlowStep::CheckDayVoiceChat});
    expect(Speech(50), 6, {FlowStep::CheckDayVoiceChat});
    expect(defence, 46, {FlowStep::DefenseVoiceChat});
    expect(challenge, 21, {FlowStep::CheckDayVoiceChat});
    expect(KillingMurrovaneCommandData(), 16, {FlowStep::CallCheckEndGame});
    expect(ChangeGameStateCommandData{.nextGameState = GameStates::FinalVote}, 6, {FlowStep::GoToFinalVote});
}

TEST_F(HostChangeTest, HeGoesOnThoughTheQueueChangesMeanwhile) {
    Heir heir;
    heir.Receive(Speech(0));
    heir.TakeOver();
    // The game master has kicked the next speaker and asked for the floor.
    heir.model.playerController.InQueuePlayerList = {10, 6};
    EXPECT_EQ(heir.EndWait(), Steps{FlowStep::CheckDayVoiceChat});
}

TEST_F(HostChangeTest, HeDoesNotResumeAfterAnotherHostsStep) {
    Heir heir;
    heir.Receive(Speech(10));
    heir.TakeOver();
    // Seat 2 hosts for a moment and its step arrives, then seat 1 is host again. That newer step
    // makes the first wait stale, so its end must run nothing even though the heir is host by
    // then.
    heir.channel->hostId = 2;
    heir.Receive(Speech(0), 2);
    heir.channel->hostId = 1;
    EXPECT_EQ(heir.EndWait(), Steps{});
}

TEST_F(HostChangeTest, AShotIsNotLostThoughAChallengeWasAskedForSince) {
    Heir heir;
    // The step already due after the voice turn has to win over the challenge, although the
    // challenge is the last command received.
    heir.flow.onCompleteVoice = FlowStep::AnnounceGunCarrierShotResult;
    heir.Receive(AnnounceChallengeCommandData{.getterGiverIds = {4, 5}});
    heir.TakeOver();
    EXPECT_EQ(heir.EndWait(), Steps{FlowStep::AnnounceGunCarrierShotResult});
}

TEST_F(HostChangeTest, HeDoesNotResumeAfterAStepOfHisOwnButDoesAfterPassingOnAChoice) {
    Heir stepped, relayed;
    for (Heir* heir : {&stepped, &relayed}) {
        heir->Receive(HandleNightCommandData());
        heir->TakeOver();
    }
    // A step of his own moves the match on, so resuming as well would run the night twice. Passing
    // on a player's choice leaves the night where it was, and the resumption is still needed.
    stepped.flow.Send(WaitForFirstPartOfTheNightActionsCommandData());
    relayed.flow.Send(UpdateNightActionSelectionCommandData());

    EXPECT_EQ(stepped.EndWait(), Steps{});
    EXPECT_EQ(relayed.EndWait(), Steps{FlowStep::WaitForFirstPartOfNightActions});
}

// With no command received there is no step to wait out, so SetupGame is expected without any
// reply from the ports.
TEST_F(HostChangeTest, BeforeAnyCommandHeStartsTheScript) {
    Heir heir;
    heir.TakeOver();
    heir.RunQueue();
    EXPECT_EQ(heir.flow.steps, Steps{FlowStep::SetupGame});
}

}  // namespace
}  // namespace dezaz::classic::host_change_test
