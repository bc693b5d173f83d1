#include "classic/session/MultipleAgentGameplayController.h"

#include "realtime/classic/OfflineMessageTransferer.h"
#include "server/support/EncryptionManager.h"

namespace dezaz::classic {

SingleAgentGameplayController::SingleAgentGameplayController(const MatchScript& script, GameConfig config,
                                                             int playerCount, int agentId,
                                                             std::shared_ptr<realtime::IMessageTransferer> transferer,
                                                             std::shared_ptr<IMatchChannel> channel)
    : gameModel(std::make_shared<GameModel>(playerCount, std::move(config))) {
    gameModel->playerController.myId = agentId;
    gameModel->playerController.amIAi = !channel && agentId != 0;
    gameModel->gameInfromationController.modeType = channel ? ModeType::Online : ModeType::Offline;
    gameModel->matchChannel = std::move(channel);
    gameModel->gamePlayStrategy = std::make_unique<OnlineGamePlayStrategy>(*gameModel, std::move(transferer), script);
}

MultipleAgentGameplayController::MultipleAgentGameplayController(const MatchScript& script, const GameConfig& config,
                                                                 int count) {
    const auto transferer = std::make_shared<realtime::OfflineMessageTransferer>(bus);
    bus.AppendToListenerCallbacks([transferer](int opCode, const std::string& message) {
        transferer->OnTransfererRecieveMatchState(opCode, message, realtime::unknownSeat);
    });
    for (int seat = 0; seat < count; ++seat) agents.emplace_back(script, config, count, seat, transferer, nullptr);
    GameModel::Instance() = &GetAgent(0).GetGame();
}

MultipleAgentGameplayController::MultipleAgentGameplayController(
    const MatchScript& script, const GameConfig& config, int playerCount, int playerId,
    realtime::AgentStatus agentStatus, std::shared_ptr<realtime::IMessageTransferer> transferer,
    std::shared_ptr<IMatchChannel> channel) {
    if (config.keyContaioner) server::EncryptionManager::SetKey(*config.keyContaioner);
    GameModel& model =
        agents.emplace_back(script, config, playerCount, playerId, std::move(transferer), std::move(channel)).GetGame();
    if (agentStatus == realtime::AgentStatus::Spectator)
        model.playerController.AddPlayerModelAsSpectator({.userId = playerId}, {});
    GameModel::Instance() = &model;
}

void MultipleAgentGameplayController::HandleCommands() const {
    for (const SingleAgentGameplayController& agent : agents) agent.GetGame().commandManager.HandleCommands();
}

}  // namespace dezaz::classic
