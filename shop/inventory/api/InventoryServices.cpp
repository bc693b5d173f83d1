/*
 * Fetches the player's order of coupons and of stickers, keeps both as lists of slug and priority,
 * and answers lookups and sorts from these copies. Until InitializeAsync has finished, lookups
 * find nothing and items keep the order they came in. A changed order goes to the backend first
 * and reaches the local copy only once it has been accepted.
 */
#include "shop/inventory/api/InventoryServices.h"

#include <climits>
#include <numeric>

#include "engine/base/Strings.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/Send.h"
#include "shop/inventory/InventoryRequests.h"

namespace dezaz::shop {
namespace {

// The result is a reference, so the fallback is static: a local node would be gone before the
// caller read it.
const JsonNode& SectionOrNothing(const Result<PlayerInventoryGetterResponse>& reply, std::string_view slug) {
    static const JsonNode nothing;
    return reply ? reply->Section(slug) : nothing;
}

SlugPriorities GetDefaultCouponSortedData() {
    return {{"tomato", 1}, {"egg", 2},   {"axe", 3},  {"soda", 4},
            {"boxing", 5}, {"heart", 6}, {"bomb", 7}, {"slipper", 8}};
}

}  // namespace

PLAIN_INSTALLER(InventoryFeatureActivationServiceInstaller, InventoryFeatureActivationService)
PLAIN_INSTALLER(InventoryDataSorterServiceInstaller, InventoryDataSorterService)

Task<> InventoryDataSorterService::InitializeAsync() {
    // Both tasks are created before the first is awaited, so the two requests can overlap.
    Task<> coupons = RetrieveCoupons(), stickers = RetrieveStickers();
    co_await coupons;
    co_await stickers;
    isInitialized_ = true;
}

Task<> InventoryDataSorterService::RetrieveCoupons() {
    const auto reply = co_await server::Send<PlayerInventoryGetterRequest>("?only_config=true");
    // Cleared once the reply is in, so the old order serves during the request. A failed reply
    // leaves the list empty, and LoadSortedData then falls back on the built-in order.
    couponSortedData_.clear();
    for (const auto& [slug, priority] :
         SectionOrNothing(reply, "coupon")["section_config"]["coupon_priorities"].Members()) {
        couponSortedData_.emplace_back(slug, priority.AsInt());
    }
}

Task<> InventoryDataSorterService::RetrieveStickers() {
    const auto reply = co_await server::Send<PlayerInventoryGetterRequest>("?sections=sticker");
    // If a slug comes more than once, the last item's priority stands.
    std::map<std::string, int> priorities;
    for (const JsonNode& item : SectionOrNothing(reply, "sticker")["items"].Items()) {
        const JsonNode& slug = item["currency"]["image"]["id"];
        if (slug.IsString()) priorities[slug.AsString()] = item["priority"].AsInt();
    }
    stickerSortedData_.assign(priorities.begin(), priorities.end());
}

SlugPriorities InventoryDataSorterService::LoadSortedData(SortedItems kind) const {
    if (!isInitialized_) return {};
    if (kind == SortedItems::Stickers) return stickerSortedData_;
    return couponSortedData_.empty() ? GetDefaultCouponSortedData() : couponSortedData_;
}

int InventoryDataSorterService::PriorityOf(SortedItems kind, std::string_view slug) const {
    // Coupons are looked up in lower case: "Tomato" finds "tomato", which is 1 in the built-in
    // order.
    const std::string key = kind == SortedItems::Coupons ? ToLower(slug) : std::string(slug);
    for (const auto& [known, priority] : LoadSortedData(kind)) {
        if (known == key) return priority;
    }
    return 0;
}

std::vector<size_t> InventoryDataSorterService::OrderOf(const std::vector<int>& priorities) {
    std::vector<size_t> order(priorities.size());
    std::iota(order.begin(), order.end(), 0);
    // The index in the key breaks ties, which this sort alone would not keep in order. Priorities
    // 0, 2, 0, 1 give the order 3, 1, 0, 2.
    std::ranges::sort(order, {}, [&](size_t index) {
        return std::pair(priorities[index] == 0 ? INT_MAX : priorities[index], index);
    });
    return order;
}

Task<bool> InventoryDataSorterService::SortSectionItems(SortedItems kind, SlugPriorities order) {
    const bool isCoupons = kind == SortedItems::Coupons;
    if (isCoupons) {
        std::set<std::string> seen;
        for (auto& [slug, priority] : order) slug = ToLower(slug);
        // Lowering can make two slugs equal; the first entry stays.
        std::erase_if(order, [&seen](const auto& entry) { return !seen.insert(entry.first).second; });
        // The same pairs in whatever sequence are no change, so nothing is sent and the answer is
        // still true.
        if (std::ranges::is_permutation(order,
                                        couponSortedData_.empty() ? GetDefaultCouponSortedData() : couponSortedData_))
            co_return true;
    }
    if (!co_await server::Send(InventoryUpdateRequest::UpdatePriorities(isCoupons ? "coupon" : "sticker", order)))
        co_return false;
    (isCoupons ? couponSortedData_ : stickerSortedData_) = std::move(order);
    co_return true;
}

Task<bool> InventoryDataSorterService::SortStickers(IdPriorities order) {
    if (!co_await server::Send(InventoryUpdateRequest::PrioritizeStickers(order))) co_return false;
    // The new order goes by ids but the copy by slugs, so it is read again. This is not awaited:
    // the caller may have its answer before the copy is fresh.
    RetrieveStickers();
    co_return true;
}

}  // namespace dezaz::shop
