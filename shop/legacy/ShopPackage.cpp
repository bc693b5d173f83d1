/*
 * Sorts items into kinds by their names and looks up in the player's inventory whether an avatar
 * or sticker is already there.
 */
#include "shop/legacy/ShopPackage.h"

#include "data/services/wallet/InventoryContainer.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::shop::legacy {

ItemKind KindOfItemName(std::string_view itemName) {
    const std::string name = ToLower(itemName);
    // A currency must match the whole name, while a cosmetic need only contain its word: "Gems" is
    // Other, but "Avatar_12" is Avatar.
    if (name == "coin") return ItemKind::Coin;
    if (name == "gem") return ItemKind::Gem;
    if (Contains(name, "avatar")) return ItemKind::Avatar;
    return Contains(name, "sticker") ? ItemKind::Sticker : ItemKind::Other;
}

bool IsExistsInInventory(ItemKind kind, const std::string& imageId) {
    const auto& inventory = foundation::ServiceLocator::Find<data::InventoryContainer>();
    if (kind == ItemKind::Avatar) return Contains(inventory.GetAvatarInventory(), imageId);
    return kind == ItemKind::Sticker && Contains(inventory.StickerContainer().GetStickerInventory(), imageId);
}

}  // namespace dezaz::shop::legacy
