/*
 * Makes match models from the current configuration, with the caller's GameConfigData put in. The
 * live variant builds on the offline one and then ties model and channel to each other.
 */
#include "classic/session/GameManager.h"

#include "classic/model/GameDataManagers.h"
#include "classic/model/GameModel.h"
#include "classic/online/DezazNakamaModel.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::classic {

PLAIN_INSTALLER(GameManager_ServiceInstaller, GameManager)

std::shared_ptr<GameModel> GameManager::GenerateMockGameModel(const GameConfigData& gameConfigData, int playerCount,
                                                              const std::shared_ptr<DezazNakamaModel>& channel) const {
    const auto model = GenerateOfflineMockGameModel(gameConfigData, playerCount);
    // A model with a channel counts as live when its agent is built, so this must be set before
    // then.
    model->matchChannel = channel;
    channel->Setup(*model);
    return model;
}

std::shared_ptr<GameModel> GameManager::GenerateOfflineMockGameModel(const GameConfigData& gameConfigData,
                                                                     int playerCount) const {
    GameConfig config = CurrentGameConfig();
    config.gameConfigData = gameConfigData;
    return std::make_shared<GameModel>(playerCount, std::move(config));
}

}  // namespace dezaz::classic
