#pragma once

#include <map>

#include "engine/async/Task.h"
#include "shop/inventory/InventoryRecords.h"

namespace dezaz::shop {

// An item of any kind, as the pages show and move it.
struct InventoryEntry {
    int id = 0;
    InventoryKind kind = InventoryKind::Sticker;
    std::string slug;
    data::Expiration expiry;
    int priority = 0;
    int quantity = 0;
    std::string category;
};

// Each of the three knows what the backend has, sends only what differs, and tells whether that was taken.

// Stickers or coupons. Items change places; which places are pins is settled once.
class PinOrder {
public:
    PinOrder(InventoryKind kind, const std::vector<InventoryEntry>& entries, int slotCount);
    Task<bool> Save();

    std::vector<InventoryEntry> items;
    std::vector<int> pinnedPositions;

private:
    std::vector<std::pair<int, std::string>> Order() const;

    InventoryKind kind_;
    int slotCount_;
    std::vector<std::pair<int, std::string>> saved_;
};

// The seat's decoration: a slot for each category in which he uses an item.
class DecorativeChoice {
public:
    struct Slot {
        InventorySubTab category;
        int position = 0;
        int selectionId = -1;
        int savedItemId = 0;
    };

    DecorativeChoice(const std::vector<data::Decorative>& decoratives, const std::vector<InventorySubTab>& categories);
    Task<bool> Save();

    std::vector<InventoryEntry> items;
    std::vector<Slot> slots;
};

// What stands on his table on each day of a match. One item may serve several days.
class TableChoice {
public:
    TableChoice(const std::vector<data::TableItem>& tableItems, int dayCount);
    bool HasFreeDay() const { return std::ssize(days) < dayCount_; }
    Task<bool> Save();

    std::vector<InventoryEntry> catalog;
    std::vector<InventoryEntry> days;

private:
    struct Placement {
        int day = 0;
        int itemId = 0;
        int selectionId = -1;
    };

    void ReadPlacements(const std::vector<data::TableItem>& tableItems);
    Task<bool> Send(std::vector<InventoryEntry> wanted);

    int dayCount_;
    // By day. Days that are empty on the backend are closed up on the page.
    std::vector<Placement> saved_;
    // A request was sent, so what the backend holds must be read before the next.
    bool isSavedStale_ = false;
    std::vector<int> shownWhenSaved_;
};

struct InventoryChoices {
    explicit InventoryChoices(const InventoryContents& contents);

    // Null when the tabs or the items cannot be had. It waits for a save that is under way.
    static Task<std::shared_ptr<InventoryChoices>> Load();
    // Goes on when its caller is gone, and tells the player of a refusal.
    static Task<> Save(std::shared_ptr<InventoryChoices> choices);

    std::vector<InventoryTab> tabs;
    RepositoryConfig config;
    PinOrder stickers;
    PinOrder coupons;
    DecorativeChoice decoratives;
    TableChoice table;
};

}  // namespace dezaz::shop
