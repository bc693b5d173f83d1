/*
 * Turns the inventory's JSON replies into tabs, categories, limits and item models, and builds the
 * bodies of the updates that go back. The player's items are read by ToItems, which takes one
 * section for each kind and passes it through ReadItems with a function that builds the model.
 * Coupons are also matched by name with the emotes known to the match, so that emotes without a
 * held coupon appear too. Building a model has a side effect: it registers the address of the
 * item's picture under its slug.
 */
#include "shop/inventory/InventoryRequests.h"

#include "data/assets/images/ImageUrlBySlugProvider.h"
#include "data/services/wallet/Wallet.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/items/api/MatchItemServices.h"
#include "server/request/NodeJsonExtention.h"
#include "shop/api/LowerCaseKeys.h"

namespace dezaz::shop {
namespace {

using server::GetInt, server::GetString;

// The result refers into the reply, so the reply must outlive it.
const std::vector<JsonNode>& InventoryList(const JsonNode& reply) {
    Expect(reply.IsArray(), "The inventory's reply is no list");
    return reply.Items();
}

// A blank end and an unreadable one both give a default expiry, but only the unreadable one is
// logged. The text is kept rather than the parsed moment, so EndOfLoan parses it again.
data::Expiration ExpiryOfItem(const JsonNode& item) {
    const std::string time = GetString(item, "expires_at");
    if (Trim(time).empty()) return {};
    if (DateTime::Parse(time)) return {time, true};
    Log::Error("[Inventory] The end of item {} cannot be read", GetInt(item, "id"));
    return {};
}

// The lower-case name of each emote's coupon, and the emote's own.
std::vector<std::pair<std::string, std::string>> CouponsOfEmotes() {
    std::vector<std::pair<std::string, std::string>> coupons;
    for (const auto* emote :
         foundation::ServiceLocator::Find<match::MatchItemRetrieverService>().RetrieveMatchItemsWithReadAccess(
             match::MatchItemType::Emote)) {
        const auto* coupon = emote->GetCouponCurrencyReadAccess();
        // A coupon with a blank name is skipped, since it could otherwise be matched with an item
        // that has an empty name.
        if (coupon && !Trim(coupon->GetName()).empty())
            coupons.emplace_back(ToLower(coupon->GetName()), emote->GetName());
    }
    return coupons;
}

// Hands the slug back unchanged, so that the call can wrap the slug inside a model's initializer.
std::string NotePicture(std::string slug, const JsonNode& item) {
    data::ImageUrlBySlugProvider::AddImageUrlBySlug(slug, GetString(item["currency"], "image_url"));
    return slug;
}

// The request has already succeeded when its items are read, so one that cannot be read is left out.
template <class Reader>
auto ReadItems(const JsonNode& section, InventoryKind kind, Reader read) {
    std::vector<std::invoke_result_t<Reader, const JsonNode&>> models;
    for (const JsonNode& item : section["items"].Items()) {
        try {
            // The kind is checked inside the try, so an item whose type cannot be read is left out
            // like one whose model fails. An item of another kind is dropped without a warning.
            if (GetInt(item["currency"], "type") == static_cast<int>(kind)) models.push_back(read(item));
        } catch (const Error& problem) {
            Log::Warning("[Inventory] An item is left out: {}", problem.what());
        }
    }
    return models;
}

// Gives the held coupons first, in the reply's order, then an entry with id 0 for each emote whose
// coupon name was not among them. With emotes A and B and a reply that holds three coupons of A,
// the result is A with amount 3, then B with id 0.
std::vector<data::Coupon> GenerateCouponModels(const JsonNode& section) {
    constexpr int type = static_cast<int>(InventoryKind::Coupon);
    const auto& sorter = foundation::ServiceLocator::Find<InventoryDataSorterService>();
    const auto emotes = CouponsOfEmotes();
    std::set<std::string> held;
    auto coupons = ReadItems(section, InventoryKind::Coupon, [&](const JsonNode& item) {
        const std::string name = ToLower(GetString(item["currency"], "name"));
        // Both sides are in lower case here, so a difference in case does not part a coupon from
        // its emote.
        const auto* emote = FindIf(emotes, [&](const auto& known) { return known.first == name; });
        const std::string slug = NotePicture(emote ? emote->second : "", item);
        const data::Coupon coupon{
            GetInt(item, "id"), type, slug, sorter.PriorityOf(SortedItems::Coupons, slug), GetInt(item, "amount"),
            ExpiryOfItem(item)};
        // Noted only once the model is built. If reading the item throws, its name is not held and
        // the loop below still gives the emote an entry.
        held.insert(name);
        return coupon;
    });
    for (const auto& [name, slug] : emotes) {
        if (!held.contains(name)) coupons.push_back({0, type, slug, sorter.PriorityOf(SortedItems::Coupons, slug)});
    }
    return coupons;
}

// The priority comes with the item itself, unlike a coupon's, which is asked of the sorter
// service. The slug is the id of the currency's image, not the currency's name.
data::Sticker StickerModel(const JsonNode& item) {
    const JsonNode& currency = item["currency"];
    return {GetInt(item, "id"),          GetInt(currency, "id"),
            GetString(currency, "name"), NotePicture(GetString(currency["image"], "id"), item),
            GetInt(currency, "type"),    GetInt(item, "priority"),
            ExpiryOfItem(item)};
}

// Any selection at all marks the item as used, but only the first one's id is kept. Without a
// selection the id is -1, the value that Select sends as null.
data::Decorative DecorativeModel(const JsonNode& item) {
    const JsonNode& currency = item["currency"];
    const std::vector<JsonNode>& selections = item["selections"].Items();
    return {GetInt(item, "id"),
            GetInt(currency, "type"),
            GetString(currency, "secondary_type_id"),
            NotePicture(GetString(currency, "name"), item),
            !selections.empty(),
            selections.empty() ? -1 : selections.front()["selection_id"].AsInt(-1),
            ExpiryOfItem(item)};
}

// Days and selections stay in pairs.
data::TableItem TableItemModel(const JsonNode& item) {
    data::TableItem model{.Id = GetInt(item, "id"),
                          .Type = GetInt(item["currency"], "type"),
                          .Slug = NotePicture(GetString(item["currency"], "name"), item),
                          .Expiry = ExpiryOfItem(item)};
    for (const JsonNode& selection : item["selections"].Items()) {
        // A selection without a configuration names no day, so it is passed over before either
        // list grows. Pushing to only one list would shift the pairs.
        if (!selection["selection_config"].IsObject()) continue;
        model.Indexes.push_back(GetInt(selection["selection_config"], "priority"));
        model.SelectionIds.push_back(selection["selection_id"].AsInt(-1));
    }
    // An item that stands on no day gets one pair of -1, so neither list is ever empty. Selections
    // 41 on day 2 and 57 on day 5 give Indexes {2, 5} and SelectionIds {41, 57}.
    if (model.Indexes.empty()) model.Indexes = model.SelectionIds = {-1};
    return model;
}

// Without entries the body is an empty object that has no "data" key, not a "data" key with an
// empty list.
InventoryUpdateRequest::Shared UpdateWithData(const std::string& path, std::vector<JsonNode> entries) {
    return std::make_shared<InventoryUpdateRequest>(
        path, entries.empty() ? JsonNode::Object() : JsonNode{{"data", JsonNode::Array(std::move(entries))}});
}

}  // namespace

InventorySectionGetterResponse::InventorySectionGetterResponse(const JsonNode& reply) {
    for (const JsonNode& section : InventoryList(reply)) {
        const auto kind = static_cast<InventoryKind>(GetInt(section, "item_type"));
        // The check relies on the kinds being numbered without gaps: 2 to 5 pass, while 1 or 6 is
        // logged and skipped. A new kind in the middle is let through here, but one after
        // TableItem needs a new upper bound.
        if (kind < InventoryKind::Sticker || kind > InventoryKind::TableItem) {
            Log::Error("No Tab mapping found for SectionType: '{}'", kind);
            continue;
        }
        const InventoryTab tab{GetInt(section, "id"),
                               kind,
                               GetString(section, "name"),
                               GetInt(section, "index"),
                               GetString(section["config"], "tab_icon_slug"),
                               server::GetBoolean(section, "selected")};
        // Inserting at the upper bound keeps the tabs sorted and leaves equal priorities in the
        // reply's order. Priorities 3, 1, 3 end as 1, 3, 3 with the first 3 still ahead of the
        // second.
        tabs.insert(std::ranges::upper_bound(tabs, tab.Priority, {}, &InventoryTab::Priority), tab);
    }
}

GetInventorySubSectionResponse::GetInventorySubSectionResponse(const JsonNode& reply) {
    constexpr std::string_view known[] = {"chair", "frame", "hand", "speaker", "grave"};
    for (const JsonNode& category : InventoryList(reply)) {
        const std::string slug = GetString(category, "slug");
        // The slug must match exactly, case included. Categories outside the list are dropped
        // silently, and the rest keep the reply's order.
        if (std::ranges::count(known, slug) > 0) subTabs.push_back({slug, GetString(category, "name")});
    }
}

// This reply is a single record, so it does not pass through InventoryList. The two limits are
// filled by position: the pinned count goes to PinItemLimit and the day count to
// TableItemSelectionLimit.
GetInventoryConfigResponse::GetInventoryConfigResponse(const JsonNode& reply)
    : RepositoryConfig{GetInt(reply, "pinned_items_count"), GetInt(reply, "max_match_days_count")} {
    Expect(reply.IsObject(), "The inventory's configuration is no record");
}

// Keys are lowered once here, so the readers can look fields up by their lower-case names.
PlayerInventoryGetterResponse::PlayerInventoryGetterResponse(const JsonNode& reply)
    : sections(WithLowerCaseKeys(JsonNode::Array(InventoryList(reply)))) {}

// Only the section's own slug is lowered, so the caller must pass a lower-case one. The static
// node gives a missing section a reference that stays valid after the return.
const JsonNode& PlayerInventoryGetterResponse::Section(std::string_view slug) const {
    static const JsonNode none;
    const JsonNode* section = FindIf(
        sections.Items(), [slug](const JsonNode& one) { return ToLower(GetString(one, "section_slug")) == slug; });
    return section ? *section : none;
}

PlayerInventory PlayerInventoryGetterResponse::ToItems() const {
    return {.stickers = ReadItems(Section("sticker"), InventoryKind::Sticker, StickerModel),
            .coupons = GenerateCouponModels(Section("coupon")),
            .decoratives = ReadItems(Section("decorative"), InventoryKind::Decorative, DecorativeModel),
            .tableItems = ReadItems(Section("table-item"), InventoryKind::TableItem, TableItemModel)};
}

// For section "coupon" with slugs a at 1 and b at 2, the body is {"config": {"coupon_priorities":
// {"a": 1, "b": 2}}}. An empty order sends an empty object.
InventoryUpdateRequest::Shared InventoryUpdateRequest::UpdatePriorities(const std::string& section,
                                                                        const SlugPriorities& order) {
    JsonNode priorities = JsonNode::Object(), body = JsonNode::Object();
    for (const auto& [slug, priority] : order) priorities.Set(slug, priority);
    if (!order.empty()) body.Set("config", {{section + "_priorities", priorities}});
    return std::make_shared<InventoryUpdateRequest>(section + "/update/", body);
}

// Stickers are ordered by wallet item id, where UpdatePriorities works by slug.
InventoryUpdateRequest::Shared InventoryUpdateRequest::PrioritizeStickers(const IdPriorities& order) {
    std::vector<JsonNode> entries;
    for (const auto& [id, priority] : order) entries.push_back({{"wallet_item_id", id}, {"priority", priority}});
    return UpdateWithData("sticker/prioritize-items/", entries);
}

InventoryUpdateRequest::Shared InventoryUpdateRequest::Select(InventoryKind kind,
                                                              const std::vector<ItemSelection>& selections) {
    // Every kind but TableItem takes the decorative path, so callers should pass only those two
    // kinds.
    const bool isForTable = kind == InventoryKind::TableItem;
    std::vector<JsonNode> entries;
    // The names bind by position to the fields of ItemSelection, which are all integers.
    // Reordering that struct would swap the values without a compile error.
    for (const auto& [item, selection, day] : selections) {
        // A table item 12 with selection -1 on day 3 becomes wallet_item_id 12, a null
        // selection_id and a selection_config with priority 3. TableItemModel reads the day back
        // from that same field.
        entries.push_back({{"wallet_item_id", item},
                           {"selection_id", selection == -1 ? JsonNode() : JsonNode(selection)},
                           {"selection_config", isForTable ? JsonNode{{"priority", day}} : JsonNode::Object()}});
    }
    return UpdateWithData(isForTable ? "table-item/select-items/" : "decorative/select-items/", entries);
}

// Takes selection ids rather than wallet item ids, because one item may stand on several days and
// each placement is removed by itself.
InventoryUpdateRequest::Shared InventoryUpdateRequest::DeselectTableItems(const std::vector<int>& selectionIds) {
    std::vector<JsonNode> entries;
    for (const int id : selectionIds) entries.push_back({{"selection_id", id}});
    return UpdateWithData("table-item/deselect-items/", entries);
}

}  // namespace dezaz::shop
