#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz::standin {

class World;

// The numbers are those of the wire's "type".
enum class CurrencyKind { Countable, Avatar, Sticker, Coupon, Decorative, TableItem };

// The backend calls everything that a player can hold a currency. The names:
//   coin, gem                    avatar_1 ... avatar_24        sticker_1 ... sticker_12, sticker_spine_1 ... _6
//   tomato_Emote_Coupon ...      table_item_1 ... table_item_6
//   chair_Default, chair_1, chair_2, and likewise frame_, speaker_, grave_ and hand_ (which also has hand_3)
struct Currency {
    // Coins, gems and coupons add up; of anything else a player has one or none.
    bool IsCounted() const { return kind == CurrencyKind::Countable || kind == CurrencyKind::Coupon; }
    // {"id", "type", "name", "image": {"id"}, "image_url", "secondary_type_id", "config"}. The last holds what a match
    // draws of a decorative or table item, by direction.
    JsonNode ToWire(const World& world) const;

    int id = 0;
    CurrencyKind kind = CurrencyKind::Countable;
    std::string name;
    std::string imageId;
    std::string sprite;
    // Of a decorative item: "chair", "frame", "hand", "speaker" or "grave".
    std::string category;
};

// Everybody may wear the first ones without holding them.
inline constexpr int freeAvatarCount = 8;
inline constexpr std::string_view emoteNames[] = {"tomato", "egg",  "axe",     "soda", "boxing",
                                                  "heart",  "bomb", "slipper", "cake", "balloon"};

const std::vector<Currency>& AllCurrencies();
// The name counts in any letter case. Null when there is none.
const Currency* FindCurrency(std::string_view name);
const Currency* FindCurrency(int id);
// Fails when there is none.
const Currency& CurrencyNamed(std::string_view name);
std::string CouponNameOf(std::string_view emote);

}  // namespace dezaz::standin
