#pragma once

#include "data/items/InventoryItems.h"
#include "engine/base/DateTime.h"

namespace dezaz::shop {

// The numbers are the wire's item types.
enum class InventoryKind { Sticker = 2, Coupon, Decorative, TableItem };

struct InventoryTab {
    int Id = 0;
    InventoryKind Kind = InventoryKind::Sticker;
    std::string DisplayName;
    int Priority = 0;
    // Of its icon.
    std::string Slug;
    bool Selected = false;
};

// A category of the decorative items.
struct InventorySubTab {
    std::string Slug;
    std::string DisplayName;
};

struct RepositoryConfig {
    int PinItemLimit = 8;
    int TableItemSelectionLimit = 8;
};

struct PlayerInventory {
    std::vector<data::Sticker> stickers;
    // With a count of 0 for every emote of which he holds none.
    std::vector<data::Coupon> coupons;
    std::vector<data::Decorative> decoratives;
    std::vector<data::TableItem> tableItems;
};

// All that the panel is built from.
struct InventoryContents {
    std::vector<InventoryTab> tabs;
    std::vector<InventorySubTab> categories;
    RepositoryConfig config;
    PlayerInventory items;
};

// Fixed contents in the place of the backend's, for developers.
class InventoryMock {
public:
    virtual ~InventoryMock() = default;
    virtual InventoryContents Contents() const = 0;
};

struct ItemSelection {
    int walletItemId = 0;
    // -1 asks for a new one.
    int selectionId = -1;
    // A table item's day, from 1.
    int priority = 0;
};

// None for an item that is his for good, or whose end cannot be read.
std::optional<DateTime> EndOfLoan(const data::Expiration& expiry);
bool HasRunOut(const data::Expiration& expiry);

}  // namespace dezaz::shop
