#pragma once

#include <string>
#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz::data {
struct ItemPresentationData;
struct RewardItem;
}  // namespace dezaz::data

namespace dezaz::shop::offers {

// One thing in an offer.
struct OfferItem {
    // The numbers are those of the wire.
    enum class Kind { Countable, Avatar, Sticker, Token, Decorative, TableItem };

    bool IsCounted() const { return kind == Kind::Countable || kind == Kind::Token; }
    // "coin" or "gem", anywhere in the name and in any case.
    bool IsAmountOf(std::string_view currency) const;
    data::RewardItem AsReward() const;
    data::ItemPresentationData Picture() const;

    Kind kind = Kind::Countable;
    int id = 0;
    std::string name;
    int amount = 0;
    // The id of a built-in picture; for decorative and table items an address.
    std::string imageId;
};

// Leaves out kinds that this build does not know. Fails for an item without a currency.
std::vector<OfferItem> ReadOfferItems(const JsonNode& items);

// Cuts off the fraction. Fails for what can be no price.
int WholeToman(double price);

}  // namespace dezaz::shop::offers
