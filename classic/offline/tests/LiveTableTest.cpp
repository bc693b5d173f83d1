/*
 * Plays matches over the messaging path of a live game and lets hosts drop out on the way. What a
 * copy sends goes through its Line, enciphered, into the post. Tick then steps the engine,
 * delivers the post, and has each remaining seat run its due timers and at most one command, which
 * the audit watches. CutHost passes the lead to the next seat by raising host, so seats below host
 * have left, and the loops begin there. ExpectASoundEnd plays on to the first result and checks
 * that no command failed, the copies agree and one result was sent.
 */
#include <gtest/gtest.h>

#include "classic/commands/Payloads.h"
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/flow/CommandFlow.h"
#include "classic/offline/MatchAudit.h"
#include "classic/offline/SeededMatch.h"
#include "classic/online/BaseMessageTransferer.h"
#include "classic/session/IMatchChannel.h"
#include "engine/base/Random.h"
#include "engine/testing/EngineTest.h"
#include "server/support/EncryptionManager.h"
#include "server/support/KeyContaioner.h"

namespace dezaz::classic {
namespace {

// The agents as players of a live match: their texts are enciphered, addressed and carry their sender, and any of
// them can be made the host.
class LiveTableTest : public EngineTest {
protected:
    static constexpr int seats = 11;

    struct Letter {
        int sender;
        std::string text;
        Seats addressees;
    };

    // Serves as both ends of a player's connection: the game sends through SendMessage, which only
    // queues the text, and Deliver hands texts in through OnTransfererRecieveMatchState.
    struct Line final : BaseMessageTransferer, IMatchChannel {
        Line(LiveTableTest& table, int seat) : table(table), seat(seat) {}

        MatchType GetMatchType() const override { return MatchType::Online; }
        void SendMessage(int, const std::string& text, const Seats& to) override {
            table.post.push_back({seat, server::EncryptionManager::Encrypt(text), to});
        }
        void SendMatchState(int, const std::string& text) override { table.results.push_back(text); }
        // Read anew at each call, so every line names the heir as soon as CutHost has raised the
        // number.
        int GetHostId() const override { return table.host; }
        std::vector<realtime::PlayerData> GetInMatchUsersData() const override {
            return GameModel::GenerateUserData(seats);
        }
        std::vector<realtime::UserSmallData> GetUsersData() const override { return {}; }

        LiveTableTest& table;
        int seat;
    };

    struct Player {
        std::shared_ptr<Line> line;
        std::shared_ptr<HostTimer> timer;
        SingleAgentGameplayController agent;
    };

    LiveTableTest() {
        Log::KeepEnabled(false);
        Log::SetEnabled(false);
        InstallOfflineMatchServices();
        server::KeyContaioner container;
        container.keys = {{server::KeyEnums::SecKey, "a key for tests"}};
        // The key has to be set before the first text is sent, because SendMessage enciphers at
        // once.
        server::EncryptionManager::SetKey(container);
    }

    void Start(int seed, const ScriptedAnswers& answers = {}) {
        // Seeding comes before anything is drawn. Tests that draw the moment of a cut use the same
        // generator, so a seed also fixes when the hosts leave.
        Random::Seed(seed);
        MatchRecipe recipe = RecipeForSeed(seed);
        recipe.answers.insert(recipe.answers.end(), answers.begin(), answers.end());
        for (int seat = 0; seat < seats; ++seat) {
            const auto line = std::make_shared<Line>(*this, seat);
            players.push_back(
                {line, std::make_shared<HostTimer>(), {MakeClassicScript(), recipe.Config(), seats, seat, line, line}});
            // Copy looks the seat up in players, so the player must have been added before he gets
            // his ports.
            GiveAgentPorts(Copy(seat), {players.back().timer, std::make_shared<ScriptedAnswers>(recipe.answers)});
        }
        Copy(0).StartGame();
    }

    GameModel& Copy(int seat) const { return players[seat].agent.GetGame(); }

    void Deliver(const Letter& letter) {
        // No addressees means everybody, the sender included. Players who have left get nothing.
        for (int seat = host; seat < seats; ++seat) {
            if (letter.addressees.empty() || Contains(letter.addressees, seat))
                players[seat].line->OnTransfererRecieveMatchState(0, letter.text, letter.sender);
        }
    }

    // One frame. Hosts leave in the order of their seats.
    void Tick() {
        // While there is work, time moves by one frame; otherwise it jumps by half a second, so a
        // countdown of 30 seconds takes about 60 ticks.
        const bool isBusy = !post.empty() || Copy(host).commandManager.HasQueuedCommands();
        engine->Step(isBusy ? Engine::frameSeconds : 0.5f);
        // The post is emptied before it is delivered. What a copy sends in reply goes into the new
        // list and waits for the next tick, and the loop does not run over a list that grows.
        for (const Letter& letter : std::exchange(post, {})) Deliver(letter);
        for (int seat = host; seat < seats; ++seat) {
            players[seat].timer->RunWhatIsDue();
            // A stalled seat still gets its texts and runs its timers; only its commands pile up.
            if (seat != stalledSeat) RunOneCommand(Copy(seat));
        }
    }

    void RunOneCommand(GameModel& copy) {
        const auto& history = copy.commandManager.History();
        // HandleCommands may find nothing ready to run, so the audit is told of a command only
        // when the history has grown.
        const std::size_t before = history.size();
        audit.BeforeNextCommand(copy);
        copy.commandManager.HandleCommands();
        if (history.size() > before) audit.OnCommandRun(copy, *history.back());
    }

    bool TickUntil(const std::function<bool()>& condition) {
        // The limit keeps a match that stands still from hanging the test. The condition is asked
        // once more at the end, so the last tick counts too.
        for (int frame = 0; frame < 40000 && !condition(); ++frame) Tick();
        return condition();
    }

    void CutHost() {
        // What the leaving host has sent but nobody has received is lost with him. This has to
        // happen while host still names him.
        std::erase_if(post, [this](const Letter& letter) { return letter.sender == host; });
        // The audit is given the old number before it goes up; from here on host is the heir and
        // host - 1 the player who left.
        audit.Forget(host++);
        for (int seat = host; seat < seats; ++seat) Copy(seat).playerController.AddOffline(host - 1);
        Copy(host).Strategy().HandleChangeHost();
        // The copies look for texts to send again only after the heir has taken over, so that
        // these reach him and not the player who left.
        for (int seat = host; seat < seats; ++seat) Copy(seat).Strategy().messageSender.CheckResendMessageToHost();
    }

    void ExpectASoundEnd() {
        ASSERT_TRUE(TickUntil([&] { return !results.empty(); }))
            << "it stands still after " << Copy(host).commandManager.History().back()->Name();
        // The first result may come while other copies still have commands waiting, so each queue
        // is emptied before its failures are counted.
        for (int seat = host; seat < seats; ++seat) {
            while (Copy(seat).commandManager.HasQueuedCommands()) RunOneCommand(Copy(seat));
            EXPECT_EQ(Copy(seat).commandManager.failedCommands, 0);
        }
        EXPECT_EQ(audit.Verdict().Message(), "");
        // A second result would mean that the end had been reported twice, for instance by an old
        // host and his heir.
        EXPECT_EQ(results.size(), 1u);
    }

    std::vector<Player> players;
    std::vector<Letter> post;
    std::vector<std::string> results;
    MatchAudit audit;
    int host = 0;
    int stalledSeat = nobody;
};

TEST_F(LiveTableTest, NobodyCanSpeakForTheHostOrForAnotherPlayer) {
    Start(1);
    ASSERT_TRUE(TickUntil([&] { return Copy(0).Checker().GetCurrentGameState() == GameStates::FinalVote; }));
    GameModel& cheat = Copy(4);
    // Seat 4 sends a command that only the host may give, a score in the name of seat 5 and a text
    // that is not enciphered. None of them may change what seat 7 knows.
    cheat.Flow().Send(FinishGameCommandData{.winnerSide = TeamsideRole::Joker});
    cheat.Strategy().messageSender.CreateMessageCommand(GodScore{.score = 99, .sender = 5},
                                                        MessageOpcodes::SendGodScore);
    post.push_back({4, "not even enciphered"});
    ExpectASoundEnd();
    EXPECT_NE(Copy(7).winnerSide, TeamsideRole::Joker);
    EXPECT_EQ(Copy(7).Strategy().droppedTexts, 2);
    EXPECT_EQ(Copy(7).playerController.godData.score, GodFinishedGameData().score);
}

TEST_F(LiveTableTest, ACopyThatFallsADayBehindCatchesUp) {
    Start(2);
    ASSERT_TRUE(TickUntil([&] { return Copy(0).isNight; }));
    // Seat 6 runs nothing from the first night until the host is in day 3, while texts go on
    // reaching it. That none is dropped shows that a late copy still accepts them in order.
    stalledSeat = 6;
    ASSERT_TRUE(TickUntil([&] { return Copy(0).dayCounter == 3; }));
    stalledSeat = nobody;
    ExpectASoundEnd();
    EXPECT_EQ(Copy(6).Strategy().droppedTexts, 0);
}

TEST_F(LiveTableTest, AChoiceThatTheHostReadsSomeStepsLateIsNotPassedOn) {
    Start(2);
    CommandFlow& flow = Copy(0).Flow();
    ASSERT_TRUE(TickUntil([&] { return Copy(0).isNight; }));
    // Nothing ticks between the count and the calls, so anything that the host passed on would
    // show up in the post at once. Votes are handed in at night and a night choice by day, each
    // outside its own step.
    std::size_t sent = post.size();
    flow.UpdateInquiryVotes({yesVote, 1});
    flow.UpdateInitialVotes({yesVote, 1, 2});
    flow.UpdateFinalVotes({1, nobody});
    EXPECT_EQ(post.size(), sent);

    ASSERT_TRUE(TickUntil([&] { return !Copy(0).isNight; }));
    sent = post.size();
    flow.UpdateNightActionSelection({.selectorId = 2, .role = Copy(0).playerController.GetRoleType(2)});
    EXPECT_EQ(post.size(), sent);
}

TEST_F(LiveTableTest, AnHeirsCountdownDoesNotRepeatTheStepThatStillWaitsInHisQueue) {
    Start(3, {{.question = Question::Card}});
    ASSERT_TRUE(TickUntil([&] {
        return Copy(1).Checker().GetCurrentGameState() == GameStates::LastMoveSelection && post.empty() &&
               Copy(1).commandManager.IsIdle();
    }));
    // The heir is stalled before the host's time runs out, so the step that follows reaches his
    // queue but does not run.
    stalledSeat = 1;
    Copy(0).Strategy().CheckHostTimeout();
    Tick();
    CutHost();
    // The engine moves on a minute without running any player's timer. In the next tick the heir's
    // countdown is overdue while the queued step is still waiting, and he must not send that step
    // a second time.
    engine->Step(60);
    Tick();
    stalledSeat = nobody;
    ExpectASoundEnd();
    EXPECT_EQ(Copy(2).Strategy().droppedTexts, 0);
}

// A player who has just come back has no countdown running, so he has nothing to go by but the last command.
class HeirWithoutCountdownTest : public LiveTableTest {
protected:
    template <class Data>
    bool HostHasRun() const {
        // After a cut this is the heir's own history, so it also shows which commands he ran
        // before he took over.
        const auto& history = Copy(host).commandManager.History();
        return FindIf(history, [](const auto& command) { return command->template As<Data>() != nullptr; });
    }

    void CutHostWhenAllWait() {
        // Waiting until the heir has run everything makes sure that no step is lost with the host.
        // His timer is stopped before the cut, so he takes over with nothing counting down.
        ASSERT_TRUE(TickUntil([&] { return post.empty() && Copy(host + 1).commandManager.IsIdle(); }));
        players[host + 1].timer->Stop();
        CutHost();
    }
};

TEST_F(HeirWithoutCountdownTest, HeEndsTheNightAfterAChoiceInItsLastPart) {
    Start(3);
    ASSERT_TRUE(TickUntil([&] { return HostHasRun<WaitForThirdPartOfTheNightActionsCommandData>(); }));
    Copy(0).Flow().UpdateNightActionSelection({.selectorId = 2, .role = Copy(0).playerController.GetRoleType(2)});
    CutHostWhenAllWait();
    // The count is taken after the cut, so only a step that comes under the heir's lead can raise
    // it.
    const int stepsBefore = Copy(host).Flow().StepsSeen();
    ASSERT_TRUE(TickUntil([&] { return Copy(host).Flow().StepsSeen() > stepsBefore; }));
    EXPECT_TRUE(TickUntil([&] { return HostHasRun<DayAnnouncementCommandData>(); }));
    ExpectASoundEnd();
}

TEST_F(HeirWithoutCountdownTest, APlayerWhoDoesNotDrawHisCardLeavesAllTheSame) {
    Start(3, {{.question = Question::Card}});
    ASSERT_TRUE(TickUntil([&] { return HostHasRun<WaitForLastMoveSelectCommandData>(); }));
    // The night has to come on the same day: a heir who skipped ahead would have a higher count.
    const int day = Copy(0).dayCounter;
    CutHostWhenAllWait();
    ASSERT_TRUE(TickUntil([&] { return Copy(host).isNight; }));
    EXPECT_EQ(Copy(host).dayCounter, day);
    EXPECT_FALSE(Copy(host).playerController.IsPlayerInGame(Copy(host).playerController.lastExitPlayerId));
    ExpectASoundEnd();
}

TEST_F(HeirWithoutCountdownTest, APlayerWhoDoesNotPlayHisCardLeavesAllTheSame) {
    // The card is drawn, but the question for its target gets no answer, so the host is cut while
    // he waits for the choice.
    Start(3, {{Question::Card, static_cast<int>(LastMove::GreenPath)}, {.question = Question::CardTarget}});
    ASSERT_TRUE(TickUntil([&] { return HostHasRun<WaitForGreenPathSelectCommandData>(); }));
    // Taken from the old host before he is cut, and later looked up on the heir's copy.
    const int leaving = Copy(0).playerController.lastExitPlayerId;
    CutHostWhenAllWait();
    ASSERT_TRUE(TickUntil([&] { return Copy(host).isNight; }));
    EXPECT_FALSE(Copy(host).playerController.IsPlayerInGame(leaving));
}

// The parameter is the seed of the match.
class HostLeavesTest : public LiveTableTest, public testing::WithParamInterface<int> {};

TEST_P(HostLeavesTest, TheNextPlayerLeadsTheMatchToItsEnd) {
    Start(GetParam());
    // Asks whoever is host at that moment, so it stays right after a cut.
    const auto isDecided = [&] { return Copy(host).winnerSide != TeamsideRole::None; };
    for (int cut = 0; cut < 3; ++cut) {
        // Each host leads for a drawn number of steps and then a few more frames, so cuts also
        // fall between the sending and the running of a command. A match that is decided early
        // gets fewer cuts.
        const int steps = Copy(host).Flow().StepsSeen() + Random::Range(1, 100);
        ASSERT_TRUE(TickUntil([&] { return Copy(host).Flow().StepsSeen() >= steps || isDecided(); }));
        for (int frame = Random::Range(0, 4); frame > 0; --frame) Tick();
        if (!isDecided()) CutHost();
    }
    // With no cut at all, the seed would have tested nothing.
    EXPECT_GT(host, 0);
    ExpectASoundEnd();
}
// The end of the range is excluded, so the seeds are 1 to 6.
INSTANTIATE_TEST_SUITE_P(Seeds, HostLeavesTest, testing::Range(1, 7));

}  // namespace
}  // namespace dezaz::classic
