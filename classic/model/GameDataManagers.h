#pragma once

#include <map>
#include <memory>

#include "classic/model/GameConfig.h"
#include "engine/base/Object.h"
#include "realtime/classic/GameplaySessionService.h"

namespace dezaz::classic {

// The decks, by the id of their set. A match is dealt from set 0.
class GameLogicDataManager final : public Object, public realtime::GameplaySessionService {
public:
    GameLogicDataManager();

    void SetRoleConfig(const std::vector<std::shared_ptr<RolesConfig>>& configs);
    const RolesConfig& GetRoleConfig(int configId) const;

private:
    std::map<int, std::shared_ptr<RolesConfig>> rolesConfigs;
};

class GameUIDataManager final : public Object, public realtime::GameplaySessionService {
public:
    GameUIDataManager();

    TimersConfig timersConfig;
    NightStatesConfig nightStatesConfig;
    std::shared_ptr<const server::KeyContaioner> keyContaioner;
};

// What the two located managers hold at this moment.
GameConfig CurrentGameConfig();
// The same assets read directly, for a match that runs without the application around it.
GameConfig LoadShippedGameConfig();

}  // namespace dezaz::classic
