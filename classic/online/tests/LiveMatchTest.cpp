/*
 * Plays a whole match between eleven agents, each with its own copy of the game and its own
 * channel to the test service. The fixture gathers the players, fills the shared holder and builds
 * the agents, whose scene-ready messages get the match going. From then on PlayUntil alternates
 * between delivering messages, running timers and draining command queues until a condition holds.
 * The test takes the host away in mid-game and checks that the copies still agree at the end.
 */
#include "classic/agents/AIPortController.h"
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/model/GameDataManagers.h"
#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "classic/online/DezazNakamaModel.h"
#include "classic/session/MultipleAgentGameplayController.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/testing/RealtimeTest.h"
#include "server/support/EncryptionManager.h"
#include "server/support/KeyContaioner.h"

namespace dezaz::classic {
namespace {

constexpr int liveSeatCount = 11;

// An agent's copy of the match on a real channel, wired as the match scene would.
struct LiveAgent {
    explicit LiveAgent(realtime::TestPlayer& player)
        : channel(std::make_shared<DezazNakamaModel>(*player.connection)),
          agent(classic::MakeClassicScript(), classic::LoadShippedGameConfig(), liveSeatCount, player.Seat(), channel,
                channel) {
        // Turned off so that the player does not answer host probes besides the channel.
        player.answersProbes = false;
        classic::GiveAgentPorts(model, {timer});
        channel->Setup(model);
        channel->RegisterOnChangeHostCallback([this] { model.Strategy().HandleChangeHost(); });
        // Registered by each agent, but only the host starts the game; the others get it through
        // their channels.
        channel->RegisterStartGameCommandsCallback([this] {
            if (agent.IsHost()) model.StartGame();
        });
        // Sent last, once the callbacks are in place, because the start commands can follow as
        // soon as the others are ready too.
        channel->SendMatchState(realtime::opcode::sceneReady, {});
    }

    // Queued commands that may not run yet count as idle, or the loop that drains the queue would
    // never end.
    bool IsBusy() const {
        return model.commandManager.HasQueuedCommands() && model.commandManager.CanExecuteNextCommand();
    }

    // The order of these members matters: the agent is built with the channel, and the model is a
    // reference into the agent.
    std::shared_ptr<classic::HostTimer> timer = std::make_shared<classic::HostTimer>();
    std::shared_ptr<DezazNakamaModel> channel;
    classic::SingleAgentGameplayController agent;
    classic::GameModel& model = agent.GetGame();
};

class LiveMatchTest : public realtime::RealtimeTest {
protected:
    LiveMatchTest() {
        server::KeyContaioner keys;
        keys.keys = {{server::KeyEnums::SecKey, "test-key"}};
        server::EncryptionManager::SetKey(keys);
        GatherMatch(liveSeatCount);

        std::vector<realtime::RoomPlayerData> room;
        for (const auto& player : players) room.push_back({.profileName = player->uuid, .uuid = player->uuid});
        foundation::ServiceLocator::Register(&players.back()->Presences());
        foundation::ServiceLocator::Register(&holder);
        holder.FillIngamePlayerData(room);
        for (const auto& player : players) agents.push_back(std::make_unique<LiveAgent>(*player));
    }

    // Runs all that has arrived, and leaps over the time in which everybody waits for the host's timer.
    bool PlayUntil(const std::function<bool()>& condition) {
        while (!condition()) {
            Settle();
            // Nobody can go on, so the clock leaps to the first agent's timer, plus one frame so
            // that the due time is surely passed. Without a pending timer nothing more can happen,
            // and the condition decides.
            if (std::ranges::none_of(agents, &LiveAgent::IsBusy)) {
                const auto wait = agents.front()->timer->SecondsUntilDue();
                if (!wait) return condition();
                engine->Step(static_cast<float>(*wait) + Engine::frameSeconds);
            }
            for (const auto& agent : agents) {
                agent->timer->RunWhatIsDue();
                while (agent->IsBusy()) agent->model.commandManager.HandleCommands();
            }
        }
        return true;
    }

    JsonNode Statistics() {
        return service.With([id = MatchId()](auto& it) { return it.MatchOf(id).Statistics(); });
    }

    DezazMetaGameplayDataHolder holder;
    // Held by pointer, because the callbacks keep the agent's address while erasing the first one
    // shifts the rest.
    std::vector<std::unique_ptr<LiveAgent>> agents;
};

TEST_F(LiveMatchTest, ElevenAgentsPlayToTheEndThoughTheHostLeavesWithAnswersUnread) {
    const auto someoneWaits = [&] {
        return std::any_of(agents.begin() + 1, agents.end(),
                           [](const auto& agent) { return agent->model.Strategy().messageSender.IsWaitingForHost(); });
    };
    ASSERT_TRUE(PlayUntil(someoneWaits));
    // The agent goes before its connection is cut, so the answers that others wait for stay
    // unread. The front agent is now seat 1, which someoneWaits and PlayUntil then treat as the
    // host.
    agents.erase(agents.begin());
    service.CutPlayer(players[0]->uuid);
    ASSERT_TRUE(RunUntil([&] { return players[0]->hasLostMatch && agents.back()->channel->GetHostId() == 1; }));
    ASSERT_TRUE(PlayUntil([&] { return !someoneWaits(); }));
    EXPECT_TRUE(WasLogged("Resending Message to New Host"));

    ASSERT_TRUE(PlayUntil([&] { return Statistics().IsObject(); }));
    const classic::GameModel& host = agents.front()->model;
    EXPECT_NE(host.winnerSide, classic::TeamsideRole::None);
    for (int seat = 1; seat < liveSeatCount; ++seat) {
        // The first agent is gone but its player is still in the list, so seat 1 is agents[0] and
        // players[1].
        const classic::GameModel& copy = agents[seat - 1]->model;
        EXPECT_EQ(players[seat]->commands.back(), players[1]->commands.back());
        EXPECT_EQ(std::pair(copy.winnerSide, copy.dayCounter), std::pair(host.winnerSide, host.dayCounter));
        EXPECT_EQ(copy.Strategy().droppedTexts, 0) << seat;
    }
}

}  // namespace
}  // namespace dezaz::classic
