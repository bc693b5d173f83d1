/*
 * Plays the backend's part for the inventory. The reading routes describe the sections and list a
 * player's holdings by section. The routes that change holdings share ChangeHoldings, which runs
 * one small function for each entry of the request and stores the result at the end. The order of
 * a section is kept apart, in the world's "inventory" state, and comes back as that section's
 * configuration. The objects at the end supply the routes, the feature's switch and the sample
 * items.
 */
#include <set>

#include "engine/base/StableSort.h"
#include "foundation/startup/standin/Configuration.h"
#include "standin/backend/Routes.h"
#include "standin/backend/SampleContent.h"

namespace dezaz::standin {
namespace {

struct InventorySection {
    const char* slug;
    const char* name;
    CurrencyKind kind;
};

// Told to the client as its limit and enforced in SelectTableItem, so the two cannot drift apart.
constexpr int matchDays = 5;
// The sequence matters: it gives the sections their ids and indices, makes the first the selected
// one and orders the reply of GetInventory.
constexpr InventorySection inventorySections[] = {{"sticker", "استیکر", CurrencyKind::Sticker},
                                                  {"coupon", "کوپن", CurrencyKind::Coupon},
                                                  {"decorative", "تزیینات", CurrencyKind::Decorative},
                                                  {"table-item", "رومیزی", CurrencyKind::TableItem}};

Reply GetInventorySections(World&, const Request&) {
    JsonNode sections = JsonNode::Array();
    for (int index = 0; const auto& [slug, name, kind] : inventorySections) {
        // Raised before use, so ids and indices run from 1 for stickers to 4 for table items.
        ++index;
        sections.Add({{"id", index},
                      {"name", name},
                      {"slug", slug},
                      {"item_type", static_cast<int>(kind)},
                      {"index", index},
                      {"selected", index == 1},
                      {"config", {{"tab_icon_slug", slug}}}});
    }
    return sections;
}

Reply GetDecorativeCategories(World&, const Request&) {
    JsonNode categories = JsonNode::Array();
    for (const auto& [slug, name] :
         {std::pair{"chair", "صندلی"}, {"frame", "قاب"}, {"hand", "دست"}, {"speaker", "بلندگو"}, {"grave", "قبر"}}) {
        categories.Add({{"name", name}, {"slug", slug}});
    }
    return categories;
}

Reply GetInventoryConfiguration(World&, const Request&) {
    return JsonNode{{"pinned_items_count", 8},
                    {"max_match_days_count", matchDays},
                    {"config", {{"loan_timer_banner_slug", "16"}, {"loan_timer_icon_slug", "17"}}}};
}

Reply GetInventory(World& world, const Request& request) {
    std::vector<Holding> holdings = world.holdings.Of(request.playerId);
    // The client lays out a slot for each decorative item in use, in this order; a new chair must not move them.
    StableSort(holdings, std::less(), [](const Holding& held) {
        return held.currency->kind == CurrencyKind::Decorative ? held.currency->id : 0;
    });
    JsonNode sections = JsonNode::Array();
    for (const auto& [slug, name, kind] : inventorySections) {
        // Without a "sections" query all four are listed; with one, only the section of that slug.
        if (!request.Query("sections").empty() && request.Query("sections") != slug) continue;
        JsonNode items = JsonNode::Array();
        for (const Holding& held : holdings) {
            // With only_config=true the items stay empty but the configuration is still sent. The
            // client's sorter reads its coupon priorities that way.
            if (held.currency->kind == kind && request.Query("only_config") != "true") items.Add(held.ToWire(world));
        }
        sections.Add({{"section_slug", slug},
                      {"items", items},
                      {"section_config", world.State("inventory")[ToText(request.playerId)][slug]}});
    }
    return sections;
}

Reply UpdateSectionOrder(World& world, const Request& request) {
    const std::string section = request.Parameter("section");
    // Only these two sections have an order of their own; another name is refused before anything
    // is written.
    Require(section == "coupon" || section == "sticker", 404, "not_found");
    const JsonNode& order = request.body["config"][section + "_priorities"];
    // For coupons this files the order under "coupon_priorities", the key that the client looks
    // for in the section's configuration.
    StateOfPlayer(world, "inventory", request.playerId).Set(section, {{section + "_priorities", order}});
    return JsonNode::Object();
}

// Gives a reference into the caller's list, valid as long as that list does not grow or shrink.
// The test for the end comes first, since the kind can be read only from an item that was found.
// An item of another kind is refused like one that is not held.
Holding& HeldItem(std::vector<Holding>& holdings, const JsonNode& entry, CurrencyKind kind) {
    const auto held = std::ranges::find(holdings, entry["wallet_item_id"].AsInt(), &Holding::id);
    Require(held != holdings.end() && held->currency->kind == kind, 400, "item_not_held");
    return *held;
}

void Prioritize(World&, std::vector<Holding>& holdings, const JsonNode& entry) {
    HeldItem(holdings, entry, CurrencyKind::Sticker).priority = entry["priority"].AsInt();
}

// A category has one selection, which passes from item to item.
void SelectDecorative(World& world, std::vector<Holding>& holdings, const JsonNode& entry) {
    Holding& chosen = HeldItem(holdings, entry, CurrencyKind::Decorative);
    for (Holding& other : holdings) {
        // If one frame has selection 12 and another is chosen, the chosen one takes over 12 and
        // the first is left with none. The loop meets the chosen item too, and swapping it with
        // itself changes nothing.
        if (other.currency->category == chosen.currency->category && !other.selections.empty())
            std::swap(other.selections, chosen.selections);
    }
    // A new id is drawn only if nothing in the category was selected before.
    if (chosen.selections.empty()) chosen.selections.push_back({world.NextId("selection")});
}

void SelectTableItem(World& world, std::vector<Holding>& holdings, const JsonNode& entry) {
    const int day = entry["selection_config"]["priority"].AsInt();
    // Days run from 1 to 5.
    Require(day >= 1 && day <= matchDays, 400, "no_such_day");
    for (const Holding& held : holdings)
        Require(std::ranges::count(held.selections, day, &Holding::Selection::day) == 0, 400, "day_is_taken");
    // Adds to the item's selections instead of replacing them, so one table item can serve on
    // several days.
    HeldItem(holdings, entry, CurrencyKind::TableItem).selections.push_back({world.NextId("selection"), day});
}

void DeselectTableItem(World&, std::vector<Holding>& holdings, const JsonNode& entry) {
    size_t removed = 0;
    for (Holding& held : holdings) {
        removed += std::erase_if(held.selections, [&](const Holding::Selection& one) {
            // Matches on a day above 0 as well as the id, so a selection without a day is never
            // removed here.
            return one.day > 0 && one.id == entry["selection_id"].AsInt();
        });
    }
    // Checked after all holdings have been searched, since the entry names a selection and not the
    // item that has it.
    Require(removed > 0, 400, "no_such_selection");
}

// All entries or none.
template <auto change>
Reply ChangeHoldings(World& world, const Request& request) {
    // The changes are made to a local list, and Store comes after the last entry. A request
    // refused halfway therefore leaves the stored holdings as they were, while later entries do
    // see what earlier ones changed.
    std::vector<Holding> holdings = world.holdings.Of(request.playerId);
    for (const JsonNode& entry : request.body["data"].Items()) change(world, holdings, entry);
    world.holdings.Store(request.playerId, holdings);
    return JsonNode::Object();
}

void GiveSampleItems(World& world, int playerId) {
    // The shop sells chairs and table items too, and would refuse them to whoever has them for good.
    constexpr int threeDays = 3 * 24 * 60 * 60;
    for (int number = 1; number <= 8; ++number) world.holdings.Grant(playerId, {{Format("sticker_{}", number)}});
    // What carries threeDays, 259200 seconds, is lent; the first animated sticker, the hand and
    // the coupons carry no term. A new player thus has both kinds to try, and loans that will run
    // out.
    world.holdings.Grant(playerId, {{"sticker_spine_1"},
                                    {"sticker_spine_2", 1, threeDays},
                                    {"chair_1", 1, threeDays},
                                    {"hand_1"},
                                    {"frame_1", 1, threeDays},
                                    {"table_item_1", 1, threeDays},
                                    {"table_item_2", 1, threeDays},
                                    {CouponNameOf("tomato"), 3}});
}

// The name in braces has to match the one that UpdateSectionOrder asks for. The last four routes
// differ only in the function given to ChangeHoldings.
const Routes inventoryRoutes{
    {"GET /api/inventory-section/", Access::Player, GetInventorySections},
    {"GET /api/inventory-section/decorative/secondary-type/", Access::Player, GetDecorativeCategories},
    {"GET /api/inventory-config/", Access::Player, GetInventoryConfiguration},
    {"GET /api/player/inventory/", Access::Player, GetInventory},
    {"POST /api/player/inventory/section/{section}/update/", Access::Player, UpdateSectionOrder},
    {"POST /api/player/inventory/section/sticker/prioritize-items/", Access::Player, ChangeHoldings<Prioritize>},
    {"POST /api/player/inventory/section/decorative/select-items/", Access::Player, ChangeHoldings<SelectDecorative>},
    {"POST /api/player/inventory/section/table-item/select-items/", Access::Player, ChangeHoldings<SelectTableItem>},
    {"POST /api/player/inventory/section/table-item/deselect-items/", Access::Player,
     ChangeHoldings<DeselectTableItem>},
};

// The switch is on whatever the state of the world.
const ConfigurationEntry inventorySwitch("Inventory_feature_activation",
                                         [](World&) -> JsonNode { return {{"is_active", true}}; });
const SampleContent sampleItems("inventory", {.welcome = GiveSampleItems});

}  // namespace
}  // namespace dezaz::standin
