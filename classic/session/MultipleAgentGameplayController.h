#pragma once

#include <span>

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/model/GameModel.h"
#include "classic/session/OfflineMessageBus.h"
#include "realtime/client/Protocol.h"

namespace dezaz::classic {

class DezazNakamaModel;

// One player's whole copy of a match: his model, and in it the strategy that links it to the others.
class SingleAgentGameplayController {
public:
    // The match is an offline one unless the model has a channel.
    SingleAgentGameplayController(const MatchScript& script, std::shared_ptr<GameModel> model, int agentId,
                                  std::shared_ptr<IMessageTransferer> transferer);
    // With a model of his own making, for a match that runs without the application around it.
    SingleAgentGameplayController(const MatchScript& script, GameConfig config, int playerCount, int agentId,
                                  std::shared_ptr<IMessageTransferer> transferer,
                                  std::shared_ptr<IMatchChannel> channel);

    GameModel& GetGame() const { return *gameModel; }
    int GetId() const { return gameModel->playerController.myId; }
    bool IsHost() const { return gameModel->Strategy().AmIHost(); }
    bool IsOnlineGame() const { return !gameModel->Strategy().IsOffline(); }

private:
    std::shared_ptr<GameModel> gameModel;
};

// Tells a live copy who leaves, returns and watches, and when it becomes the host.
void FollowPresences(DezazNakamaModel& channel, GameModel& model);

// The agents of one match in this process. The first of them is the one that the screen shows.
class MultipleAgentGameplayController {
public:
    // Offline: an agent for every seat, of whom the first is the host.
    explicit MultipleAgentGameplayController(int count);
    // The same without the services of a gameplay session.
    MultipleAgentGameplayController(const MatchScript& script, const GameConfig& config, int count);
    // Live: the local player alone, on the gameplay session's connection.
    MultipleAgentGameplayController(int playerCount, int playerId, realtime::AgentStatus agentStatus);

    const SingleAgentGameplayController& GetAgent(int id) const { return agents.at(id); }
    const std::vector<SingleAgentGameplayController>& GetAllAgents() const { return agents; }
    // All but the first.
    std::span<const SingleAgentGameplayController> GetClientAgents() const { return std::span(agents).subspan(1); }
    bool IsGameFinished() const { return GetAgent(0).GetGame().winnerSide != TeamsideRole::None; }
    // Null in an offline match.
    DezazNakamaModel* GetOnlineMessageTransferrer() const { return onlineMessageTransferer.get(); }
    // One frame's work of every agent's queue.
    void HandleCommands() const;

    // Carries every text of an offline match; whoever wants to follow the match listens here.
    OfflineMessageBus bus;

private:
    std::shared_ptr<IMessageTransferer> MakeOfflineTransferer();

    std::shared_ptr<DezazNakamaModel> onlineMessageTransferer;
    std::vector<SingleAgentGameplayController> agents;
};

}  // namespace dezaz::classic
