#pragma once

#include <optional>

#include "foundation/startup/GameConfigDto.h"

namespace dezaz::meta {

enum class ServerModeChoice { ClientAuthoritative_Nakama, ServerAuthoritative_Zura };
enum class GameMode { WithoutGod, WithGod };

// The engines that the configuration offers for the mode; empty when it says nothing.
foundation::GameModeOffer OfferFor(GameMode mode);
// The engine that the configuration prescribes; none when the player is to choose.
std::optional<ServerModeChoice> PrescribedEngine(GameMode mode);

}  // namespace dezaz::meta
