/*
 * Assembles the agents of a match, each with its own model and strategy, on top of a message
 * transferer. The offline constructors seat an agent at every place and let them all share one
 * transferer on the bus. The live one makes a single agent on the Nakama channel and then routes
 * the channel's presence events into its strategy. Each of them finishes by pointing
 * GameModel::Instance() at the first agent's model.
 */
#include "classic/session/MultipleAgentGameplayController.h"

#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/online/DezazNakamaModel.h"
#include "classic/online/OfflineMessageTransferer.h"
#include "classic/session/GameManager.h"
#include "classic/xp/GameActionProcessor.h"
#include "classic/xp/IXpSystemActivationService.h"
#include "classic/xp/MatchHighlights.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/NakamaManager.h"
#include "server/support/EncryptionManager.h"

namespace dezaz::classic {
namespace {

const GameManager& ModelMaker() {
    return foundation::ServiceLocator::Find<GameManager>();
}

}  // namespace

// The model must already have its strategy, which the agent's constructor creates, because the
// callbacks are bound to that object.
void FollowPresences(DezazNakamaModel& channel, GameModel& model) {
    using Strategy = OnlineGamePlayStrategy;
    Strategy* strategy = &model.Strategy();
    channel.RegisterOnChangeHostCallback(Bind(strategy, &Strategy::HandleChangeHost));
    // The channel keeps separate callbacks for host and client, but both lead to the same handler,
    // so a change of host needs no new registration.
    channel.RegisterOnLeaveCallbackForHost(Bind(strategy, &Strategy::HandleLeave));
    channel.RegisterOnLeaveCallbackForClient(Bind(strategy, &Strategy::HandleLeave));
    channel.RegisterOnRejoinCallbackForHost(Bind(strategy, &Strategy::HandleRejoin));
    channel.RegisterOnRejoinCallbackForClient(Bind(strategy, &Strategy::HandleRejoin));
    // One sender serves returning players and newly joined spectators alike.
    const auto sendSnapshot = Bind(&strategy->rejoinHandler, &RejoinHandler::SendDataToRejoinedPlayer);
    channel.RegisterSendDataToRejoinedPlayerCallback(sendSnapshot);
    channel.RegisterSendDataToJoinedSpectatorCallback(sendSnapshot);
    channel.RegisterOnLeavedSpectatorCallbackForClient(Bind(strategy, [strategy](const realtime::SpectatorRows& rows) {
        Seats watchers;
        for (const auto& row : rows) watchers.push_back(row.logicalId);
        strategy->HandleSpectators(watchers);
    }));
    // Seats run from 0 to playerCount - 1, so a higher id belongs to a watcher, who enters himself
    // here. With 10 players, id 9 sits at the table and id 10 watches.
    if (const int me = model.playerController.myId; me >= model.playerCount) strategy->HandleSpectators({me});
    channel.RegisterUpdateSpectatorCounter(
        Bind(&model, [&model](int count) { model.playerController.UpdateSpectatorCounter(count); }));
}

SingleAgentGameplayController::SingleAgentGameplayController(const MatchScript& script,
                                                             std::shared_ptr<GameModel> model, int agentId,
                                                             std::shared_ptr<IMessageTransferer> transferer)
    : gameModel(std::move(model)) {
    const bool isLive = gameModel->matchChannel != nullptr;
    gameModel->playerController.myId = agentId;
    // Offline, seat 0 is the person and the others are played by the machine: with three seats, 1
    // and 2 are AI. In a live match nobody is marked so here.
    gameModel->playerController.amIAi = !isLive && agentId != 0;
    gameModel->gameInfromationController.modeType = isLive ? ModeType::Online : ModeType::Offline;
    // Built last, so that the strategy receives a model whose id and mode are already set. The
    // model owns the strategy, which is given a reference back to it.
    gameModel->gamePlayStrategy = std::make_unique<OnlineGamePlayStrategy>(*gameModel, std::move(transferer), script);
}

SingleAgentGameplayController::SingleAgentGameplayController(const MatchScript& script, GameConfig config,
                                                             int playerCount, int agentId,
                                                             std::shared_ptr<IMessageTransferer> transferer,
                                                             std::shared_ptr<IMatchChannel> channel)
    : SingleAgentGameplayController(script,
                                    std::make_shared<GameModel>(playerCount, std::move(config), std::move(channel)),
                                    agentId, std::move(transferer)) {}

// The count must be at least 1, since GetAgent(0) throws when there are no agents.
MultipleAgentGameplayController::MultipleAgentGameplayController(int count) {
    const MatchScript script = MakeClassicScript();
    const auto transferer = MakeOfflineTransferer();
    for (int seat = 0; seat < count; ++seat)
        agents.emplace_back(script, ModelMaker().GenerateOfflineMockGameModel({}, count), seat, transferer);
    GameModel::Instance() = &GetAgent(0).GetGame();
}

MultipleAgentGameplayController::MultipleAgentGameplayController(const MatchScript& script, const GameConfig& config,
                                                                 int count) {
    const auto transferer = MakeOfflineTransferer();
    // Every agent gets his own copy of the config and his own model; only the transferer is
    // shared. The null channel belongs to an offline match.
    for (int seat = 0; seat < count; ++seat) agents.emplace_back(script, config, count, seat, transferer, nullptr);
    GameModel::Instance() = &GetAgent(0).GetGame();
}

MultipleAgentGameplayController::MultipleAgentGameplayController(int playerCount, int playerId,
                                                                 realtime::AgentStatus agentStatus)
    : onlineMessageTransferer(
          std::make_shared<DezazNakamaModel>(foundation::ServiceLocator::Find<realtime::NakamaManager>())) {
    // The model comes with its channel attached, which makes the agent's constructor below treat
    // the match as live.
    const auto model = ModelMaker().GenerateMockGameModel({}, playerCount, onlineMessageTransferer);
    // The key is taken from this model's config and set before the agent and its strategy exist.
    server::EncryptionManager::SetKey(*model->Config().keyContaioner);
    agents.emplace_back(MakeClassicScript(), model, playerId, onlineMessageTransferer);
    // Needs the strategy, and therefore follows the creation of the agent.
    FollowPresences(*onlineMessageTransferer, *model);
    if (IsXpSystemActive()) model->ActionProcessor = std::make_shared<GameActionProcessor>(*model, SendMatchHighlights);
    // A spectator has an id but no place among the players, so he is added to the model
    // separately.
    if (agentStatus == realtime::AgentStatus::Spectator)
        model->playerController.AddPlayerModelAsSpectator({.userId = playerId}, {});
    // A plain pointer that keeps nothing alive: the model's lifetime hangs on its shared owners,
    // the agent among them.
    GameModel::Instance() = model.get();
}

std::shared_ptr<IMessageTransferer> MultipleAgentGameplayController::MakeOfflineTransferer() {
    const auto transferer = std::make_shared<OfflineMessageTransferer>(bus);
    // The listener holds a share of the transferer, so the transferer lives at least as long as
    // the bus keeps the callback. The bus hands over just the code and the text, hence the unknown
    // seat as sender.
    bus.AppendToListenerCallbacks([transferer](int opCode, const std::string& message) {
        transferer->OnTransfererRecieveMatchState(opCode, message, unknownSeat);
    });
    return transferer;
}

void MultipleAgentGameplayController::HandleCommands() const {
    // Agents take their turns in seat order, so offline the host's queue is worked first in each
    // call.
    for (const SingleAgentGameplayController& agent : agents) agent.GetGame().commandManager.HandleCommands();
}

}  // namespace dezaz::classic
