#pragma once

#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "foundation/app/FeatureSwitch.h"

namespace dezaz::shop {

struct InventoryFeatureActivationService final : foundation::FeatureSwitch {};

// In the order in which they are sent. The lower priority comes first; pinned items carry 1, 2, 3.
using SlugPriorities = std::vector<std::pair<std::string, int>>;
using IdPriorities = std::vector<std::pair<int, int>>;

enum class SortedItems { Coupons, Stickers };

// The player's order of his coupons, by the emotes' names, and of his stickers, by their pictures' ids.
class InventoryDataSorterService final : public Object, public foundation::Service {
public:
    // An order that cannot be fetched counts as empty.
    Task<> InitializeAsync();
    // Empty until then. Coupons have a built-in order.
    SlugPriorities LoadSortedData(SortedItems kind) const;
    // 0 for an item that has none.
    int PriorityOf(SortedItems kind, std::string_view slug) const;
    // Items without a priority go last and keep their order.
    template <class Item, class SlugOf>
    std::vector<Item> Sorted(SortedItems kind, const std::vector<Item>& items, SlugOf slugOf) const {
        std::vector<int> priorities;
        for (const Item& item : items) priorities.push_back(PriorityOf(kind, std::invoke(slugOf, item)));
        std::vector<Item> sorted;
        for (const size_t index : OrderOf(priorities)) sorted.push_back(items[index]);
        return sorted;
    }
    static std::vector<size_t> OrderOf(const std::vector<int>& priorities);

    // Whether the backend has taken the order.
    Task<bool> SortSectionItems(SortedItems kind, SlugPriorities order);
    Task<bool> SortStickers(IdPriorities order);

private:
    Task<> RetrieveCoupons();
    Task<> RetrieveStickers();

    SlugPriorities couponSortedData_;
    SlugPriorities stickerSortedData_;
    bool isInitialized_ = false;
};

// After a purchase or a gift: the loans are read again.
void NotifyInventoryChanged();

}  // namespace dezaz::shop
