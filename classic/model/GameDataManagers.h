#pragma once

#include <map>
#include <memory>

#include "classic/model/GameConfig.h"
#include "engine/base/Object.h"
#include "realtime/link/GameplaySessionService.h"

namespace dezaz::classic {

struct RoleCardsConfigs;

// The decks, by the id of their set. A match is dealt from set 0.
class GameLogicDataManager final : public Object, public realtime::GameplaySessionService {
public:
    GameLogicDataManager();

    void SetRoleConfig(const std::vector<std::shared_ptr<RolesConfig>>& configs);
    const RolesConfig& GetRoleConfig(int configId) const;

private:
    std::map<int, std::shared_ptr<RolesConfig>> rolesConfigs;
};

// Every asset of a match but the decks.
class GameUIDataManager final : public Object, public realtime::GameplaySessionService {
public:
    struct Configs {
        std::shared_ptr<const LastMoveConfig> lastMove;
        std::shared_ptr<const RoleCardsConfigs> RoleCards;
        std::shared_ptr<const InGameStaticConfigs> inGameStatic;
        std::shared_ptr<const NightActionOptionConfig> nightActionOption;
        std::shared_ptr<const ModeratorTextConfig> moderatorTextConfig;
        std::shared_ptr<const TimersConfig> timersConfig;
        std::shared_ptr<const NightStatesConfig> nightStatesConfig;
        std::shared_ptr<const RolesActionPopupConfig> rolesActionPopupConfig;
        std::shared_ptr<const server::KeyContaioner> keyContaioner;
    };

    GameUIDataManager();

    void SetConfigs(Configs configs) { configs_ = std::move(configs); }

    auto GetLastMoveConfig() const { return configs_.lastMove; }
    // Set 0.
    std::shared_ptr<const RoleCardsConfig> GetRoleCardsConfig() const;
    auto GetInGameStaticConfigs() const { return configs_.inGameStatic; }
    auto GetNightActionOption() const { return configs_.nightActionOption; }
    auto GetRolesActionPopupConfig() const { return configs_.rolesActionPopupConfig; }
    auto GetModeratorTextConfig() const { return configs_.moderatorTextConfig; }
    auto GetKeyContaioner() const { return configs_.keyContaioner; }
    const TimersConfig& GetTimersConfig() const { return *configs_.timersConfig; }
    const NightStatesConfig& GetNightStateConfig() const { return *configs_.nightStatesConfig; }

private:
    Configs configs_;
};

// What the two located managers hold at this moment.
GameConfig CurrentGameConfig();
// The assets that the rules need, read directly, for a match that runs without the application around it.
GameConfig LoadShippedGameConfig();

}  // namespace dezaz::classic
