/*
 * Runs a whole offline match in one process and checks that its agents stay in step. The host
 * sends a hundred votes, each agent applies them to its own model through CountVote, and the
 * histories and tallies are compared. A second, idle session shows that nothing leaks from one
 * match into another.
 */
#include "classic/session/testing/LiveCopy.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::session_test {
namespace {

using OfflineSessionTest = EngineTest;

// It has to call Finish, or the queue would not go on to the next vote.
struct CountVote final : Command<UpdateInitialVotesCommandData> {
    using Command::Command;
    void Execute() override {
        gameModel.AddVote(data.voteOfPlayerToPlayer);
        Finish();
    }
};

TEST_F(OfflineSessionTest, ElevenAgentsRunTheSameTextsInOrderEachOnItsOwnModel) {
    MatchScript script = RecordingScript();
    // Takes the place of the vote command from RecordingScript, which finishes without counting.
    script.commands.Attach<CountVote>();
    const MultipleAgentGameplayController session(script, {}, 11), other(script, {}, 2);
    for (const auto& agent : session.GetAllAgents())
        agent.GetGame().Checker().SetCurrentGameState(GameStates::InitialVote);
    GameModel& host = session.GetAgent(0).GetGame();

    // The numbers vary with the text so that a lost or swapped vote can show: text 13 carries 1, 2
    // and 4.
    for (int text = 0; text < 100; ++text)
        host.Flow().Send(UpdateInitialVotesCommandData{.voteOfPlayerToPlayer = {text % 2, text % 11, 10 - text % 7}});
    session.GetAgent(3).GetGame().Strategy().SendGodScore(2);
    // The host has 101 commands to run, the hundred votes and the score sent by agent 3.
    for (int frame = 0; frame < 101; ++frame) session.HandleCommands();

    for (const auto& agent : session.GetAllAgents()) {
        const GameModel& model = agent.GetGame();
        const auto& history = model.commandManager.History();
        ASSERT_EQ(history.size(), agent.IsHost() ? 101u : 100u) << "only the host takes a message";
        for (int text = 0; text < 100; ++text) EXPECT_EQ(history[text]->Number(), text);
        EXPECT_EQ(model.initialVotes, host.initialVotes);
        EXPECT_EQ(model.Strategy().droppedTexts, 0);
    }
    EXPECT_EQ(host.initialVotes.begin()->first, 10);
    EXPECT_EQ(static_cast<RecordingFlow&>(host.Flow()).answers.size(), 1u);
    EXPECT_TRUE(other.GetAgent(0).GetGame().commandManager.IsIdle());
    // Instance names the first model of the session built last, although the other session did all
    // the work.
    EXPECT_EQ(GameModel::Instance(), &other.GetAgent(0).GetGame());
}

}  // namespace
}  // namespace dezaz::classic::session_test
