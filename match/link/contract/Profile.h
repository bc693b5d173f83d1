/*
 * Describes a player as others see him, with his clan, theme and inventory. An inventory item
 * wraps an item, which in turn may wrap a currency; both steps are optional, so check each before
 * reading through it.
 */
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz::match {

struct Clan {
    std::string Tag;
    std::string Role;
    int Id = 0;
};

struct CurrencyData {
    std::string Name;
    std::string ImageUrl;
    std::map<std::string, std::string> Config;
    std::string MonetaryType;
    int Type = 0;
    std::string SecondaryTypeId;
    std::string AssetKind;
};

struct ItemData {
    int Id = 0;
    std::optional<CurrencyData> Currency;
};

struct InventoryItem {
    int Id = 0;
    std::optional<ItemData> Item;
    // Kept as raw JSON, unlike the currency's Config, which holds only text values.
    JsonNode Config;
};

struct Profile {
    // The seat in this match, not to be mixed up with sId, which outlives the match.
    int playerId = 0;
    std::string name;
    std::string avatarId;
    // The account's number in the backend.
    int sId = 0;
    std::string serverUuid;
    std::optional<Clan> clan;
    std::vector<InventoryItem> inventoryItems;
    std::string profileTheme;
};

}  // namespace dezaz::match
