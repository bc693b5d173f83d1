#pragma once

#include <memory>
#include <string>

#include "classic/model/TimersConfig.h"

namespace dezaz::server {
class KeyContaioner;
}

namespace dezaz::classic {

struct InGameStaticConfigs;
struct LastMoveConfig;
struct ModeratorTextConfig;
struct NightActionOptionConfig;
struct RoleCardsConfig;
struct RolesActionPopupConfig;

struct RoleCountData {
    RoleList role = RoleList::Default;
    int count = 1;
};

// The deck for one number of seats.
struct PlayerCountList {
    int playerCounts = 0;
    bool shouldShuffle = true;
    std::vector<RoleCountData> roleCountData;
};

struct RolesConfig {
    int configId = 0;
    std::vector<PlayerCountList> cards;

    const PlayerCountList* GetSuitableCards(int playerCount) const;
    // Each role of the deck once, however many cards it has.
    Roles GetAllRoles(int count) const;
};

struct NightState {
    std::string Name;
    NightNumber id = NightNumber::IntroNight;
    Roles AuthorizedRoles;
};

struct NightStatesConfig {
    std::vector<NightState> NightStates;

    bool Authorizes(NightNumber part, RoleList role) const;
};

struct GameConfigData {
    int finalScore = 0;
};

// Everything that can be tuned in a match. Each model has a copy of its own.
struct GameConfig {
    GameConfigData gameConfigData;
    RolesConfig roleConfig;
    TimersConfig timersConfig;
    NightStatesConfig nightStatesConfig;
    // Only a live match enciphers its texts.
    std::shared_ptr<const server::KeyContaioner> keyContaioner;

    // What the screen shows. Null in a match that runs without the application around it.
    std::shared_ptr<const RoleCardsConfig> roleCardsConfig;
    std::shared_ptr<const LastMoveConfig> lastMoveConfig;
    std::shared_ptr<const InGameStaticConfigs> inGameStaticConfigs;
    std::shared_ptr<const NightActionOptionConfig> nightActionOption;
    std::shared_ptr<const RolesActionPopupConfig> rolesActionPopupConfig;
    std::shared_ptr<const ModeratorTextConfig> moderatorTextConfig;

    const PlayerCountList* GetSuitableRoles(int playerCount) const { return roleConfig.GetSuitableCards(playerCount); }
};

struct GameInformationController {
    ModeType modeType = ModeType::Offline;
    GameConfig gameConfig;
    std::string matchId;
    int matchIndex = 0;
};

}  // namespace dezaz::classic
