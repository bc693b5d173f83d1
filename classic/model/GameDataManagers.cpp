/*
 * Brings the assets of a match from the configuration into two located managers, one for the decks
 * and one for everything else, and assembles a GameConfig from them. Each manager asks for its
 * configuration while it is constructed, and a configurer answers by handing over its assets.
 * CurrentGameConfig reads both managers, whereas LoadShippedGameConfig goes past them to the
 * resources.
 */
#include "classic/model/GameDataManagers.h"

#include "classic/views/CardConfigs.h"
#include "classic/views/DialogueConfigs.h"
#include "classic/views/InGameStaticConfigs.h"
#include "classic/views/ModeratorTextConfig.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ConfigurationManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/support/KeyContaioner.h"

namespace dezaz::classic {
namespace {

// Hands over shared pointers, so the manager and this configurer refer to the same decks.
struct GameLogicDataConfigurer final : foundation::Configurer<GameLogicDataManager> {
    void Configure(GameLogicDataManager& manager) const override { manager.SetRoleConfig(rolesConfig); }

    std::vector<std::shared_ptr<RolesConfig>> rolesConfig;
};
REFLECT(GameLogicDataConfigurer, Base(foundation::ScriptableConfiguration), rolesConfig)

struct GameUIDataConfigurer final : foundation::Configurer<GameUIDataManager>, GameUIDataManager::Configs {
    // Passing *this copies just the Configs part of the configurer, which keeps its own pointers.
    void Configure(GameUIDataManager& manager) const override { manager.SetConfigs(*this); }
};
// GetTimersConfig, GetNightStateConfig and GetRoleCardsConfig dereference their pointers without a
// test, so these assets must be present before a match asks for them.
REFLECT(GameUIDataConfigurer, Base(foundation::ScriptableConfiguration), Required(lastMove), Required(RoleCards),
        Required(inGameStatic), Required(nightActionOption), Required(moderatorTextConfig), Required(timersConfig),
        Required(nightStatesConfig), Required(rolesActionPopupConfig), Required(keyContaioner))

template <class Asset>
Asset ShippedAsset(std::string_view path) {
    // The result is a copy, so a match may change its settings without touching the loaded asset.
    const std::shared_ptr<Asset> asset = Resources::Load<Asset>(path);
    Expect(asset, "The asset {} is missing", path);
    return *asset;
}

}  // namespace

PLAIN_INSTALLER(GameLogicDataManager_ServiceInstaller, GameLogicDataManager)
PLAIN_INSTALLER(GameUIDataManager_ServiceInstaller, GameUIDataManager)

GameLogicDataManager::GameLogicDataManager() {
    // The members already exist when the constructor's body runs, so SetRoleConfig can safely fill
    // the map from here.
    foundation::ConfigureService(*this);
}

void GameLogicDataManager::SetRoleConfig(const std::vector<std::shared_ptr<RolesConfig>>& configs) {
    // A later set with the same id replaces the earlier one. Ids from a previous call stay, since
    // the map is not cleared.
    for (const auto& config : configs) rolesConfigs[config->configId] = config;
}

const RolesConfig& GameLogicDataManager::GetRoleConfig(int configId) const {
    // Checked first so that the failure names the missing id, which at() would not do.
    Expect(rolesConfigs.contains(configId), "There is no role set {}", configId);
    return *rolesConfigs.at(configId);
}

GameUIDataManager::GameUIDataManager() {
    foundation::ConfigureService(*this);
}

std::shared_ptr<const RoleCardsConfig> GameUIDataManager::GetRoleCardsConfig() const {
    // The pointer shares ownership of the whole collection while pointing at set 0 inside it. The
    // set therefore stays alive with its holder even after SetConfigs has replaced the collection.
    return {configs_.RoleCards, &configs_.RoleCards->GetConfig(0)};
}

GameConfig CurrentGameConfig() {
    const auto& assets = foundation::ServiceLocator::Find<GameUIDataManager>();
    // Decks, timers and night states are copied into the result; the remaining assets are shared.
    // gameConfigData is not named and keeps its default, a finalScore of 0.
    return {.roleConfig = foundation::ServiceLocator::Find<GameLogicDataManager>().GetRoleConfig(0),
            .timersConfig = assets.GetTimersConfig(),
            .nightStatesConfig = assets.GetNightStateConfig(),
            .keyContaioner = assets.GetKeyContaioner(),
            .roleCardsConfig = assets.GetRoleCardsConfig(),
            .lastMoveConfig = assets.GetLastMoveConfig(),
            .inGameStaticConfigs = assets.GetInGameStaticConfigs(),
            .nightActionOption = assets.GetNightActionOption(),
            .rolesActionPopupConfig = assets.GetRolesActionPopupConfig(),
            .moderatorTextConfig = assets.GetModeratorTextConfig()};
}

GameConfig LoadShippedGameConfig() {
    // The three rule assets have to exist. The key container is shared instead of copied and does
    // not pass through ShippedAsset's check; the screen's assets stay null.
    return {.roleConfig = ShippedAsset<RolesConfig>("Classic/RolesConfig"),
            .timersConfig = ShippedAsset<TimersConfig>("Classic/TimersConfig"),
            .nightStatesConfig = ShippedAsset<NightStatesConfig>("Classic/NightStatesConfig"),
            .keyContaioner = Resources::Load<server::KeyContaioner>("Classic/KeyContaioner")};
}

}  // namespace dezaz::classic
