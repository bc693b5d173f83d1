#pragma once

#include "classic/model/LastMoveModel.h"
#include "classic/model/PlayerControllerData.h"

namespace dezaz::classic {

struct GameModelData {
    int playerCount = 0;
    bool isGameFinished = false;
    std::string clientMessage;
    int dayCounter = 0;
    bool isNight = false;
    std::int16_t usedInquiryCount = 0;
};

struct RoleCardControllerData {
    Roles shuffledRoleCards;
};

// The snapshot from which a returning player or a watcher builds his copy of the match.
struct GameData {
    GameModelData gameModelData;
    PlayerControllerData playerData;
    RoleCardControllerData partyCardData;
    LastMoveModelData lastMoveModelData;
    GameStates gameState = GameStates::StartGame;

    std::string GetSerializeData() const;
};

}  // namespace dezaz::classic
