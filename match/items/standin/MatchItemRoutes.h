#pragma once

#include <string_view>

namespace dezaz::standin {

class World;

// Takes the emote's coupon, else its price. False when there is no such emote or he has neither. For the rooms: the
// clients of a match report their purchases themselves.
[[nodiscard]] bool ChargeForEmote(World& world, int playerId, std::string_view emote);
// Empty for an id that no item has.
std::string_view EmoteWithItemId(int itemId);

}  // namespace dezaz::standin
