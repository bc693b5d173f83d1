/*
 * Sorts a player's inventory into picture addresses by kind and direction, and looks them up
 * again. The conversion gives the map that is kept in the game model for each player. CosmeticUrl
 * reads one address from that model, and the hand and grave helpers pass it to their asset
 * containers. A missing entry at any level gives an empty address, not an error.
 */
#include "match/board/seats/Cosmetics.h"

#include <optional>

#include "match/bootstrap/MatchScene.h"
#include "match/link/contract/Profile.h"

namespace dezaz::match {
namespace {

constexpr int decorativeItemType = 4;
constexpr int tableItemType = 5;

// The match is exact, case included. An unknown name gives no kind, and the item is then left out.
std::optional<CosmeticItemsType> KindOfDecoration(std::string_view name) {
    using enum CosmeticItemsType;
    static constexpr std::pair<std::string_view, CosmeticItemsType> kinds[] = {{"speaker", SpeakerItem},
                                                                               {"frame", AvatarFrameItem},
                                                                               {"chair", ChairItem},
                                                                               {"hand", HandItem},
                                                                               {"grave", GraveItem}};
    for (const auto& [kindName, kind] : kinds) {
        if (kindName == name) return kind;
    }
    return std::nullopt;
}

// What is neither a decoration nor a table item has no pictures, and still counts as a table item.
std::vector<Direction> DirectionsOf(const CurrencyData& item) {
    using enum Direction;
    // The number of config entries decides: four mean one picture for each side, and any other
    // number means a single picture stored under None.
    if (item.Type == decorativeItemType && item.Config.size() == 4) return {North, South, West, East};
    if (item.Type == decorativeItemType || item.Type == tableItemType) return {None};
    return {};
}

std::optional<CosmeticUrlsForDirections> ReadUrls(const CurrencyData& item) {
    CosmeticUrlsForDirections urls;
    for (Direction direction : DirectionsOf(item)) {
        const auto url = item.Config.find(std::string(EnumName(direction)));
        // One missing address rejects the whole item. A chair with only North, South and East has
        // three entries, so it is looked up under None and is rejected too.
        if (url == item.Config.end()) return std::nullopt;
        urls.urlsByDirection[direction] = url->second;
    }
    return urls;
}

template <class Map>
const Map::mapped_type* ValueAt(const Map* map, const typename Map::key_type& key) {
    // Null in gives null out, so lookups can be nested without a check at each level. The result
    // points into the map and lives no longer than its entry.
    return map && map->contains(key) ? &map->at(key) : nullptr;
}

}  // namespace

PlayerCosmetics ConvertInventoryToCosmetics(const std::vector<InventoryItem>& inventoryItems) {
    PlayerCosmetics cosmetics;
    for (const InventoryItem& owned : inventoryItems) {
        if (!owned.Item || !owned.Item->Currency || owned.Item->Currency->Config.empty()) continue;
        const CurrencyData& item = *owned.Item->Currency;
        const auto kind =
            item.Type == decorativeItemType ? KindOfDecoration(item.SecondaryTypeId) : CosmeticItemsType::TableItem;
        const auto urls = ReadUrls(item);
        // Inventory order is kept within a kind, and items left out take no place, so entry 0 is
        // the first one that could be read.
        if (kind && urls) cosmetics[*kind].push_back(*urls);
    }
    return cosmetics;
}

std::string CosmeticUrl(const GameModel& model, int playerLogicalId, CosmeticItemsType kind, size_t entry,
                        Direction direction) {
    const auto* items =
        ValueAt(ValueAt(&model.Read<PlayersDecorativeItemsAttribute>().PlayersDecorativeItems, playerLogicalId), kind);
    // The direction has to be the one the picture was stored under: asking for None finds nothing
    // in an item with four sides.
    const auto* url = items && entry < items->size() ? ValueAt(&(*items)[entry].urlsByDirection, direction) : nullptr;
    return url ? *url : "";
}

HandItemAsset HandOf(MatchScene& scene, int playerLogicalId) {
    return scene.Assets<HandItemAssetContainer>().GetAsset(
        CosmeticUrl(scene.Model(), playerLogicalId, CosmeticItemsType::HandItem));
}

Task<EliminatedItemAsset> GraveOf(MatchScene& scene, int playerLogicalId) {
    return scene.Assets<EliminatedItemAssetContainer>().GetAsset(
        CosmeticUrl(scene.Model(), playerLogicalId, CosmeticItemsType::GraveItem));
}

}  // namespace dezaz::match
