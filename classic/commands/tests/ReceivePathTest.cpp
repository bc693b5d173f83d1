/*
 * Follows a command from the text that arrives to the step it leads to. Texts are checked and
 * queued, commands start in turn and are filed in the history, and a finished command lets the
 * host, but not a client, run the next step. The tests drive a host and a client copy by hand,
 * using one command that holds the queue and one that fails. Later tests cover repeats, timeouts,
 * rejoining, the final results and the pace of the invoker.
 */
#include "classic/commands/CommandInvoker.h"
#include "classic/model/testing/FullTable.h"
#include "classic/session/testing/LiveCopy.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::receive_path_test {
namespace {

using Steps = std::vector<FlowStep>;

// Holds the queue until the test finishes it, as a command does while the screen shows it.
struct SlowNightfall final : Command<HandleNightCommandData> {
    using Command::Command;
    // Sets the phase but does not finish, so whatever is queued behind it stays there until a test
    // calls Finish.
    void Execute() override { gameModel.Checker().SetCurrentGameState(GameStates::NightActions); }
};

struct Broken final : Command<KillingMurrovaneCommandData> {
    using Command::Command;
    // Stands for a command whose execution goes wrong; the test counts the exceptions it leaves
    // behind.
    void Execute() override { Fail("broken"); }
};

struct ReceivePathTest : EngineTest {
    static MatchScript Script() {
        MatchScript script = RecordingScript();
        script.commands.Attach<SlowNightfall, Broken>();
        return script;
    }

    // The codes in the order of filing. A command that is still waiting in the queue is not among
    // them.
    static std::vector<int> Filed(const LiveCopy& copy) {
        std::vector<int> codes;
        for (const auto& command : copy.model.commandManager.History())
            codes.push_back(static_cast<int>(command->GetOpCode()));
        return codes;
    }

    LiveCopy host{FullDeck(), 0, Script()};
    LiveCopy client{FullDeck(), 4, Script()};
};

TEST_F(ReceivePathTest, ABadTextIsDroppedWithALogLineAndTheMatchGoesOn) {
    // Each text fails for a reason of its own, among them an unassigned code, a seat of 40, a
    // command of the night outside that phase, and a host's command from seat 3. In the last one
    // seat 3 sends a pair without itself, while the pair {1, 3} from the same seat passes below.
    const std::pair<std::string, int> texts[] = {
        {"", 0},
        {"[1,2]", 0},
        {R"({"opCode":11})", 0},
        {R"({"opCode":174})", 0},
        {R"({"opCode":45})", 0},
        {R"({"opCode":69})", 0},
        {R"({"opCode":70,"murrovaneId":[3]})", 0},
        {R"({"opCode":70,"murrovaneId":40})", 0},
        {R"({"opCode":28,"inGamePlayerIds":[1,-1]})", 0},
        {R"({"opCode":46,"nextGameState":99})", 0},
        {R"({"opCode":1,"playerRoles":[3,10],"whoCanSpeak":[1]})", 0},
        {R"({"opCode":0,"playersData":[{"id":0}]})", 0},
        {R"({"opCode":24})", 0},
        {R"({"opCode":39})", 3},
        {R"({"opCode":39})", unknownSeat},
        {R"({"opCode":41,"ids":{"Item1":1,"Item2":2}})", 3},
    };
    for (const auto& [text, sender] : texts) {
        const int before = client.strategy.droppedTexts;
        client.ReceiveText(text, sender);
        EXPECT_EQ(client.strategy.droppedTexts, before + 1) << text;
    }
    // Handed to the channel as bare JSON, without Encipher. It must not be filed, which is why the
    // history at the end holds a single 39.
    client.channel->OnTransfererRecieveMatchState(39, R"({"opCode":39})", 0);
    EXPECT_TRUE(WasLogged("Seat 4 dropped a text"));

    client.Receive(SendReactCommandData{.ids = {1, 3}}, 3);
    // Keys are told apart by case: the text counts as 39, and the extra key neither replaces the
    // code nor spoils the text.
    client.ReceiveText(R"({"opCode":39,"OPCODE":24})", 0);
    client.RunQueue();
    EXPECT_EQ(Filed(client), (std::vector{41, 39}));
}

TEST_F(ReceivePathTest, OnlyTheHostMovesOnAndOnlyOnceHisCopyHasFinished) {
    for (LiveCopy* copy : {&host, &client}) {
        copy->Receive(HandleNightCommandData());
        copy->Receive(KillingMurrovaneCommandData());
        copy->Receive(SendReactCommandData{.ids = {1, 3}}, 3);
        copy->RunQueue();
        // The nightfall command has started but not finished, so even the host has no next step
        // yet.
        EXPECT_EQ(copy->flow.steps, Steps{});
        const auto nightfall = copy->model.commandManager.History().back();
        nightfall->Finish();
        // Finishing twice must count once; otherwise the host would run the step after nightfall a
        // second time.
        nightfall->Finish();
        copy->RunQueue();
        EXPECT_EQ(Filed(*copy), (std::vector{28, 70, 41})) << "a command that fails must not hold the queue";
        // The reaction came later but is one of the kinds that are not remembered, so the last
        // command to resume from is still the one before it.
        EXPECT_EQ(copy->strategy.lastReceivedCommand->GetOpCode(), OpCode::KillingMurrovane);
    }
    EXPECT_EQ(host.flow.steps, (Steps{FlowStep::WaitForFirstPartOfNightActions, FlowStep::CallCheckEndGame}));
    EXPECT_EQ(client.flow.steps, Steps{});
    // One failure for each copy. The host's steps above still include the one that follows the
    // failed command.
    EXPECT_EQ(TakeExceptions().size(), 2u);
}

TEST_F(ReceivePathTest, ACopyThatIsBehindJudgesThePhaseWhenTheCommandsTurnComes) {
    client.Receive(HandleNightCommandData());
    // The phase is not yet NightActions when this arrives, but it will be once the nightfall ahead
    // of it has run. The vote behind it is in the wrong phase even at its turn, so it is the one
    // dropped.
    client.Receive(EndOfTheNightCommandData());
    client.Receive(WaitForInitialVoteCommandData{.toBeVoted = 1});
    client.RunQueue();
    client.model.commandManager.History().back()->Finish();
    client.RunQueue();

    EXPECT_EQ(Filed(client), (std::vector{28, 24}));
    EXPECT_EQ(client.strategy.droppedTexts, 1);
}

TEST_F(ReceivePathTest, RepeatsAreJudgedWithinOneDay) {
    client.model.Checker().SetCurrentGameState(GameStates::InitialVote);
    const auto passes = [&](std::string_view text) {
        const int before = client.strategy.droppedTexts;
        client.ReceiveText(text, 0);
        return client.strategy.droppedTexts == before;
    };
    // A repeat is found even with another command in between, as the third text shows. What makes
    // two commands the same depends on the kind: a new toBeVoted or nextGameState makes a new one,
    // a new maxNightActionCount does not, and 39 may repeat freely.
    const std::pair<const char*, bool> texts[] = {
        {R"({"opCode":4,"toBeVoted":1})", true},
        {R"({"opCode":4,"toBeVoted":2})", true},
        {R"({"opCode":4,"toBeVoted":1})", false},
        {R"({"opCode":46,"nextGameState":7})", true},
        {R"({"opCode":46,"nextGameState":7})", false},
        {R"({"opCode":46,"nextGameState":9})", true},
        {R"({"opCode":39})", true},
        {R"({"opCode":39})", true},
        {R"({"opCode":28})", true},
        {R"({"opCode":28,"maxNightActionCount":3})", false},
        {R"({"opCode":28,"dayNumber":1})", true},
    };
    for (const auto& [text, isNew] : texts) {
        EXPECT_EQ(passes(text), isNew) << text;
        if (!isNew) client.model.commandManager.HandleCommands();
    }
    // The very text refused before counts as new on another day.
    client.model.dayCounter = 2;
    EXPECT_TRUE(passes(R"({"opCode":28})"));
}

TEST_F(ReceivePathTest, ATimeOutRunsTheStepThatWasDueWhenTheWaitBeganOnTheHostOnce) {
    for (LiveCopy* copy : {&host, &client}) {
        copy->flow.SetOnCompleteVoice(1);
        copy->strategy.SetOnTimeoutAction(OpCode::ActivateVoice);
        // Changed after the wait was set, to show that the step was fixed when the timeout was
        // set: the value 1 gave DefenseVoiceChat, and that is what must run.
        copy->flow.SetOnCompleteVoice(0);
        copy->strategy.CheckHostTimeout();
        copy->strategy.CheckHostTimeout();
        copy->strategy.SetOnTimeoutAction(OpCode::AnnounceInitialVote);
        // Default withdraws the step set just before, so the check that follows runs nothing.
        copy->strategy.SetOnTimeoutAction(OpCode::Default);
        copy->strategy.CheckHostTimeout();
    }
    EXPECT_EQ(host.flow.steps, Steps{FlowStep::DefenseVoiceChat});
    EXPECT_EQ(client.flow.steps, Steps{});
}

TEST_F(ReceivePathTest, AReturningPlayerRunsNothingBeforeHisSnapshot) {
    client.model.StopExecutingCommandsUntilRejoinProcessGotComplete();
    // The unreadable entry is skipped without losing its neighbours. Code 47 can be read but is of
    // a kind not kept in history, so only 28 is filed from this list.
    client.strategy.DecodeCommandAndAddToHistory(
        {LiveCopy::Encipher(R"({"opCode":28})"), "rubbish", LiveCopy::Encipher(R"({"opCode":47})")});
    client.Receive(KillingMurrovaneCommandData());
    client.Receive(SendGameDataCommandData());
    // Refused as a repeat, since 28 is already in the history for this day. The one sent after the
    // day counter moves is the second 28 in the expected list.
    client.Receive(HandleNightCommandData());
    client.model.dayCounter = 1;
    client.Receive(HandleNightCommandData());
    client.RunQueue();

    EXPECT_EQ(Filed(client), (std::vector{28, 70, 37, 28}));
    EXPECT_EQ(client.model.Checker().GetCurrentGameState(), GameStates::NightActions);
}

TEST_F(ReceivePathTest, TheHostSendsTheResultsWhenHisFinishCommandHasRun) {
    // The stats must be in the model before the command runs, as the text sent afterwards is made
    // from them.
    host.model.matchStatsData =
        MatchStatsData{.winner_side = 2, .end_time = 7, .players = {{"u", RoleList::Doctor, {"dsh-a"}}}};
    host.Receive(FinishGameCommandData());
    host.RunQueue();

    ASSERT_EQ(host.channel->sent.size(), 1u);
    EXPECT_EQ(host.channel->sent[0].opCode, 6969);
    EXPECT_EQ(
        host.channel->sent[0].json.Dump(),
        R"({"match_status":1,"winner_side":2,"end_time":7,"players":[{"uuid":"u","role":5,"player_acts":["dsh-a"]}]})");
}

// The invoker takes over the part that RunQueue plays elsewhere, so the test counts frames.
// Commands may arrive before it is ready, but they wait.
TEST_F(ReceivePathTest, TheInvokerStartsOneCommandAFrameOnceItIsReady) {
    CommandInvoker& invoker = SceneObject::Create("Invoker").AddComponent<CommandInvoker>();
    client.model.SetupCommandInvoker(invoker);
    client.Receive(FinishGameCommandData());
    client.Receive(HandleNightCommandData());
    bool isIdle = false;
    // Queued behind both commands, so it runs only when the last of them has finished and not
    // merely started.
    invoker.AddToPendingCommandList([&] { isIdle = true; });
    Step(3);
    EXPECT_EQ(Filed(client).size(), 0u);

    invoker.SetReadyToExecute();
    Step();
    EXPECT_EQ(Filed(client).size(), 1u);
    Step(3);
    EXPECT_FALSE(isIdle) << "the last command still runs";
    client.model.commandManager.History().back()->Finish();
    Step();
    EXPECT_TRUE(isIdle);
}

}  // namespace
}  // namespace dezaz::classic::receive_path_test
