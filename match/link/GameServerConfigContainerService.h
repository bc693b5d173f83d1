#pragma once

#include "foundation/locator/Service.h"
#include "foundation/startup/GameConfigDto.h"

namespace dezaz::match {

// Tells the game-mode popups which match engines the common configuration offers.
struct GameServerConfigContainerService final : Object, foundation::Service {
    std::optional<foundation::GameConfigDto> gameServerConfigDto;
};

}  // namespace dezaz::match
