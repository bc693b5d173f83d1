#pragma once

#include <string>

#include "engine/async/Task.h"
#include "match/assets/CosmeticAssets.h"
#include "match/assets/SharedAssets.h"
#include "match/bootstrap/GameStateAttributes.h"

namespace dezaz::match {

class GameModel;
class MatchScene;
struct InventoryItem;

using PlayerCosmetics = std::map<CosmeticItemsType, std::vector<CosmeticUrlsForDirections>>;

// An item that cannot be read is left out.
PlayerCosmetics ConvertInventoryToCosmetics(const std::vector<InventoryItem>& inventoryItems);

// Of the player's items of that kind, the one at `entry`. Empty when anything is missing.
std::string CosmeticUrl(const GameModel& model, int playerLogicalId, CosmeticItemsType kind, size_t entry = 0,
                        Direction direction = Direction::None);

// A player without a hand of his own has the default one.
HandItemAsset HandOf(MatchScene& scene, int playerLogicalId);
// The same for his grave.
Task<EliminatedItemAsset> GraveOf(MatchScene& scene, int playerLogicalId);

// Hands the picture at that address to a view when it has come, if the view still lives. Nothing for an empty address.
template <class V>
Task<> LoadCosmetic(RemoteSpriteAssetContainer& container, std::string url, Ref<V> view,
                    void (V::*show)(const Sprite&)) {
    if (url.empty()) co_return;
    const Sprite sprite = co_await container.GetAsset(std::move(url));
    if (view) (view.Get()->*show)(sprite);
}

}  // namespace dezaz::match
