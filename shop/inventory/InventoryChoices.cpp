/*
 * Holds what the player arranges in the inventory, and sends the backend the parts that differ
 * from their last saved state. Load builds the choices from four requests. Stickers and coupons
 * are an order with pins, decoratives are slots, and table items are a row of days; each part
 * remembers what was saved and compares against it. Save runs all four parts under one global
 * flag, and both Load and another Save wait until that flag falls.
 */
#include "shop/inventory/InventoryChoices.h"

#include "engine/async/Waits.h"
#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/request/Send.h"
#include "shop/inventory/InventoryRequests.h"

namespace dezaz::shop {
namespace {

struct InventorySaves {
    bool isRunning = false;
};

Task<> AwaitInventorySave() {
    while (Global<InventorySaves>().isRunning) co_await NextFrame();
}

void SendPinEvent(const InventoryEntry& item) {
    constexpr const char* kindNames[] = {"Sticker", "Coupon", "Decorative", "TableItem"};
    // The names follow the enum's order from Sticker on, so a kind that is added or moved there
    // needs the same place here.
    const char* kind = kindNames[static_cast<int>(item.kind) - static_cast<int>(InventoryKind::Sticker)];
    foundation::Events().Propagate(foundation::micro_events::InventoryGameEvent(Format("{}:{}", kind, item.slug)),
                                   nullptr);
}

template <class Item>
InventoryEntry EntryOf(const Item& item) {
    InventoryEntry entry{item.Id, static_cast<InventoryKind>(item.Type), item.Slug, item.Expiry};
    // Just some item classes have these fields. For the others the line is dropped at compile time
    // and the entry keeps its default.
    if constexpr (requires { item.Priority; }) entry.priority = item.Priority;
    if constexpr (requires { item.Quantity; }) entry.quantity = item.Quantity;
    if constexpr (requires { item.SubType; }) entry.category = item.SubType;
    return entry;
}

template <class Item>
std::vector<InventoryEntry> EntriesOf(const std::vector<Item>& items) {
    std::vector<InventoryEntry> entries;
    for (const Item& item : items) entries.push_back(EntryOf(item));
    return entries;
}

std::vector<int> IdsOf(const std::vector<InventoryEntry>& entries) {
    std::vector<int> ids;
    for (const InventoryEntry& entry : entries) ids.push_back(entry.id);
    return ids;
}

}  // namespace

PinOrder::PinOrder(InventoryKind kind, const std::vector<InventoryEntry>& entries, int slotCount)
    : kind_(kind), slotCount_(slotCount) {
    std::vector<int> priorities;
    for (const InventoryEntry& entry : entries) priorities.push_back(entry.priority);
    for (const size_t index : InventoryDataSorterService::OrderOf(priorities)) {
        // A priority above slotCount marks an unpinned item, which is what Save writes for it.
        // With 4 slots, priorities 0 to 4 can be pins and 5 cannot.
        const bool fits =
            priorities[index] >= 0 && priorities[index] <= slotCount && std::ssize(pinnedPositions) < slotCount;
        if (fits) pinnedPositions.push_back(items.size());
        items.push_back(entries[index]);
    }
    saved_ = Order();
}

std::vector<std::pair<int, std::string>> PinOrder::Order() const {
    std::vector<std::pair<int, std::string>> order;
    for (const InventoryEntry& item : items) order.emplace_back(item.id, item.slug);
    return order;
}

// The priority follows the position, whether that is a pin or not.
Task<bool> PinOrder::Save() {
    // A copy from before the request: if the player reorders meanwhile, saved_ still holds what
    // was sent and the next save sees the difference.
    const auto order = Order();
    if (order == saved_) co_return true;
    SlugPriorities bySlug;
    IdPriorities byId;
    for (int position = 0; const InventoryEntry& item : items) {
        // The count moves on even for items that are skipped below, so with the second item
        // expired the first gets 1 and the third 3.
        const bool isPinned = position++ < slotCount_;
        if (HasRunOut(item.expiry) || (kind_ == InventoryKind::Coupon && item.slug.empty())) continue;
        byId.emplace_back(item.id, isPinned ? position : slotCount_ + 1);
        if (!isPinned) continue;
        bySlug.emplace_back(item.slug, position);
        SendPinEvent(item);
    }
    auto& sorter = foundation::ServiceLocator::Find<InventoryDataSorterService>();
    // Coupons are sorted by slug and sent with their pins alone; stickers go by id, with the
    // unpinned ones too.
    if (!co_await (kind_ == InventoryKind::Coupon ? sorter.SortSectionItems(SortedItems::Coupons, bySlug)
                                                  : sorter.SortStickers(byId)))
        co_return false;
    saved_ = order;
    co_return true;
}

DecorativeChoice::DecorativeChoice(const std::vector<data::Decorative>& decoratives,
                                   const std::vector<InventorySubTab>& categories)
    : items(EntriesOf(decoratives)) {
    // The position counts skipped decoratives as well, since it is an index into items, which has
    // them all.
    for (int position = 0; const data::Decorative& item : decoratives) {
        const auto* category = FindIf(categories, [&](const InventorySubTab& tab) { return tab.Slug == item.SubType; });
        if (item.IsSelected && category) slots.push_back({*category, position, item.SelectionId, item.Id});
        ++position;
    }
}

Task<bool> DecorativeChoice::Save() {
    std::vector<ItemSelection> selections;
    std::vector<Slot*> changed;
    for (Slot& slot : slots) {
        const InventoryEntry& item = items[slot.position];
        if (item.id == slot.savedItemId || HasRunOut(item.expiry)) continue;
        SendPinEvent(item);
        selections.push_back({item.id, slot.selectionId});
        // Points into slots across the request below, so slots must not grow or shrink until the
        // reply is in.
        changed.push_back(&slot);
    }
    if (selections.empty()) co_return true;
    if (!co_await server::Send(InventoryUpdateRequest::Select(InventoryKind::Decorative, selections))) co_return false;
    // Takes the id that was sent, not the slot's present item, which may have changed during the
    // request.
    for (size_t i = 0; i < changed.size(); ++i) changed[i]->savedItemId = selections[i].walletItemId;
    co_return true;
}

TableChoice::TableChoice(const std::vector<data::TableItem>& tableItems, int dayCount)
    : catalog(EntriesOf(tableItems)), dayCount_(dayCount) {
    ReadPlacements(tableItems);
    for (const Placement& placement : saved_)
        days.push_back(*std::ranges::find(catalog, placement.itemId, &InventoryEntry::id));
    shownWhenSaved_ = IdsOf(days);
}

void TableChoice::ReadPlacements(const std::vector<data::TableItem>& tableItems) {
    saved_.clear();
    for (const data::TableItem& item : tableItems) {
        for (size_t i = 0; i < item.Indexes.size(); ++i) {
            const int day = item.Indexes[i];
            if (day < 1 || day > dayCount_) continue;
            // Keeps saved_ sorted by day, which Send relies on when it pairs placements with
            // slots. SelectionIds runs parallel to Indexes.
            saved_.insert(std::ranges::upper_bound(saved_, day, {}, &Placement::day),
                          {day, item.Id, item.SelectionIds[i]});
        }
    }
}

Task<bool> TableChoice::Save() {
    std::vector<InventoryEntry> wanted = days;
    const std::vector<int> shown = IdsOf(wanted);
    if (shown == shownWhenSaved_) co_return true;
    // After a first attempt the selection ids known here may be outdated, as new selections get
    // theirs from the backend. They are read again before anything is deselected.
    if (isSavedStale_) {
        const auto reply = co_await server::Send<PlayerInventoryGetterRequest>();
        if (!reply) co_return false;
        ReadPlacements(reply->ToItems().tableItems);
    }
    isSavedStale_ = true;
    // A save that fails half-way leaves the backend like neither state, so the next close must not be passed over.
    shownWhenSaved_ = {-1};
    // Later items move up: of A, an expired B and C, A goes to day 1 and C to day 2.
    std::erase_if(wanted, [](const InventoryEntry& item) { return HasRunOut(item.expiry); });
    if (!co_await Send(wanted)) co_return false;
    shownWhenSaved_ = shown;
    co_return true;
}

Task<bool> TableChoice::Send(std::vector<InventoryEntry> wanted) {
    std::vector<int> toDeselect;
    std::vector<ItemSelection> toSelect;
    for (int slot = 0; slot < std::max(std::ssize(wanted), std::ssize(saved_)); ++slot) {
        const Placement* before = slot < std::ssize(saved_) ? &saved_[slot] : nullptr;
        const InventoryEntry* item = slot < std::ssize(wanted) ? &wanted[slot] : nullptr;
        // The day has to match too. If days 1 and 3 were saved, the second item is placed anew on
        // day 2, though it is the same item.
        if (before && item && before->itemId == item->id && before->day == slot + 1) continue;
        if (before && before->selectionId > 0) toDeselect.push_back(before->selectionId);
        if (!item) continue;
        SendPinEvent(*item);
        toSelect.push_back({item->id, -1, slot + 1});
    }
    // Old selections go first, and if that fails nothing new is selected. With A and B saved and A
    // and C wanted, B is deselected and C selected for day 2.
    if (!toDeselect.empty() && !co_await server::Send(InventoryUpdateRequest::DeselectTableItems(toDeselect)))
        co_return false;
    co_return toSelect.empty() ||
        co_await server::Send(InventoryUpdateRequest::Select(InventoryKind::TableItem, toSelect));
}

InventoryChoices::InventoryChoices(const InventoryContents& contents)
    : tabs(contents.tabs),
      config(contents.config),
      stickers(InventoryKind::Sticker, EntriesOf(contents.items.stickers), config.PinItemLimit),
      coupons(InventoryKind::Coupon, EntriesOf(contents.items.coupons), config.PinItemLimit),
      decoratives(contents.items.decoratives, contents.categories),
      table(contents.items.tableItems, config.TableItemSelectionLimit) {}

Task<std::shared_ptr<InventoryChoices>> InventoryChoices::Load() {
    // An inventory read during a save could show the state from before it.
    co_await AwaitInventorySave();
    auto askedConfig = server::Send<GetInventoryConfigRequest>();
    auto askedTabs = server::Send<InventorySectionGetterRequest>();
    auto askedCategories = server::Send<GetInventorySubSectionRequest>();
    const auto inventory = co_await server::Send<PlayerInventoryGetterRequest>();
    const auto limits = co_await askedConfig;
    const auto tabs = co_await askedTabs;
    const auto categories = co_await askedCategories;
    // The limits are the one reply that can be missing, as they have defaults. Without any of the
    // others there is nothing to show.
    if (!inventory || !tabs || !categories) co_return nullptr;
    const RepositoryConfig config = limits ? RepositoryConfig(*limits) : RepositoryConfig();
    co_return std::make_shared<InventoryChoices>(
        InventoryContents{tabs->tabs, categories->subTabs, config, inventory->ToItems()});
}

// The pointer is taken by value, so the choices live until the save ends, even if the caller lets
// go of them.
Task<> InventoryChoices::Save(std::shared_ptr<InventoryChoices> choices) {
    co_await AwaitInventorySave();
    Global<InventorySaves>().isRunning = true;
    std::vector saves{choices->stickers.Save(), choices->coupons.Save(), choices->decoratives.Save(),
                      choices->table.Save()};
    bool isAllSaved = true;
    // Every part is awaited even after one has failed, so the flag does not fall while another is
    // still sending.
    for (Task<bool>& save : saves) {
        try {
            isAllSaved &= co_await save;
        } catch (const Error& failure) {
            // Every later load waits for this save.
            Log::Exception(failure);
            isAllSaved = false;
        }
    }
    Global<InventorySaves>().isRunning = false;
    if (!isAllSaved) foundation::Toast("تغییرات ذخیره نشد");
}

}  // namespace dezaz::shop
