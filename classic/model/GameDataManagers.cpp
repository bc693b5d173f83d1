#include "classic/model/GameDataManagers.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ConfigurationManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/support/KeyContaioner.h"

namespace dezaz::classic {
namespace {

struct GameLogicDataConfigurer final : foundation::Configurer<GameLogicDataManager> {
    void Configure(GameLogicDataManager& manager) const override { manager.SetRoleConfig(rolesConfig); }

    std::vector<std::shared_ptr<RolesConfig>> rolesConfig;
};
REFLECT(GameLogicDataConfigurer, Base(foundation::ScriptableConfiguration), rolesConfig)

struct GameUIDataConfigurer final : foundation::Configurer<GameUIDataManager> {
    void Configure(GameUIDataManager& manager) const override {
        manager.timersConfig = *timersConfig;
        manager.nightStatesConfig = *nightStatesConfig;
        manager.keyContaioner = keyContaioner;
    }

    std::shared_ptr<TimersConfig> timersConfig;
    std::shared_ptr<NightStatesConfig> nightStatesConfig;
    std::shared_ptr<server::KeyContaioner> keyContaioner;
};
REFLECT(GameUIDataConfigurer, Base(foundation::ScriptableConfiguration), Required(timersConfig),
        Required(nightStatesConfig), Required(keyContaioner))

template <class Asset>
Asset ShippedAsset(std::string_view path) {
    const std::shared_ptr<Asset> asset = Resources::Load<Asset>(path);
    Expect(asset, "The asset {} is missing", path);
    return *asset;
}

}  // namespace

PLAIN_INSTALLER(GameLogicDataManager_ServiceInstaller, GameLogicDataManager)
PLAIN_INSTALLER(GameUIDataManager_ServiceInstaller, GameUIDataManager)

GameLogicDataManager::GameLogicDataManager() {
    foundation::ConfigureService(*this);
}

void GameLogicDataManager::SetRoleConfig(const std::vector<std::shared_ptr<RolesConfig>>& configs) {
    for (const auto& config : configs) rolesConfigs[config->configId] = config;
}

const RolesConfig& GameLogicDataManager::GetRoleConfig(int configId) const {
    Expect(rolesConfigs.contains(configId), "There is no role set {}", configId);
    return *rolesConfigs.at(configId);
}

GameUIDataManager::GameUIDataManager() {
    foundation::ConfigureService(*this);
}

GameConfig CurrentGameConfig() {
    const auto& match = foundation::ServiceLocator::Find<GameUIDataManager>();
    return {.roleConfig = foundation::ServiceLocator::Find<GameLogicDataManager>().GetRoleConfig(0),
            .timersConfig = match.timersConfig,
            .nightStatesConfig = match.nightStatesConfig,
            .keyContaioner = match.keyContaioner};
}

GameConfig LoadShippedGameConfig() {
    return {.roleConfig = ShippedAsset<RolesConfig>("Classic/RolesConfig"),
            .timersConfig = ShippedAsset<TimersConfig>("Classic/TimersConfig"),
            .nightStatesConfig = ShippedAsset<NightStatesConfig>("Classic/NightStatesConfig"),
            .keyContaioner = Resources::Load<server::KeyContaioner>("Classic/KeyContaioner")};
}

}  // namespace dezaz::classic
