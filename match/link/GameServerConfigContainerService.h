#pragma once

#include "foundation/locator/Service.h"
#include "match/link/GameConfigDto.h"

namespace dezaz::match {

// Tells the game-mode popups which match engines the common configuration offers.
struct GameServerConfigContainerService final : Object, foundation::Service {
    std::optional<GameConfigDto> gameServerConfigDto;
};

}  // namespace dezaz::match
