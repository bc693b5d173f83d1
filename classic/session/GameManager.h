#pragma once

#include <memory>

#include "engine/base/Object.h"
#include "realtime/link/GameplaySessionService.h"

namespace dezaz::classic {

class DezazNakamaModel;

class GameModel;
struct GameConfigData;

// Builds the match models of a gameplay session from its decks and timers. Their seats hold placeholders until the
// set-up command brings the players.
class GameManager final : public Object, public realtime::GameplaySessionService {
public:
    std::shared_ptr<GameModel> GenerateMockGameModel(const GameConfigData& gameConfigData, int playerCount,
                                                     const std::shared_ptr<DezazNakamaModel>& channel) const;
    std::shared_ptr<GameModel> GenerateOfflineMockGameModel(const GameConfigData& gameConfigData,
                                                            int playerCount) const;
};

}  // namespace dezaz::classic
