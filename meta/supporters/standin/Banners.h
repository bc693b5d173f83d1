#pragma once

#include <string_view>

namespace dezaz::standin {

class World;

// Gives the player an unused banner, and returns its id.
int GrantSupporterBanner(World& world, int playerId, std::string_view supportType, std::string_view reason);

}  // namespace dezaz::standin
