/*
 * Defines the installers of the two inventory services and fetches the sections that hold the
 * order of the player's coupons and stickers. Both fetches are started before the wait, so they
 * run side by side, and the failure of one leaves the other's result intact.
 */
#include "shop/inventory/InventoryServices.h"

#include "engine/async/Waits.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::shop {

PLAIN_INSTALLER(InventoryFeatureActivationServiceInstaller, InventoryFeatureActivationService)
PLAIN_INSTALLER(InventoryDataSorterServiceInstaller, InventoryDataSorterService)

Task<> InventoryDataSorterService::InitializeAsync() {
    // Cleared before the wait, so nobody reads an earlier load's order while a new one is under
    // way.
    couponSections = stickerSections = nullptr;
    const Task<JsonNode> coupons = data::FetchList("/api/player/inventory/?only_config=true");
    const Task<JsonNode> stickers = data::FetchList("/api/player/inventory/?sections=sticker");
    co_await Until([coupons, stickers] { return coupons.IsDone() && stickers.IsDone(); });
    // Get throws for a failed fetch, which is turned into a null node here for each request
    // separately.
    const auto sectionsOf = [](const Task<JsonNode>& request) {
        try {
            return request.Get();
        } catch (const Error&) {
            return JsonNode();
        }
    };
    couponSections = sectionsOf(coupons);
    stickerSections = sectionsOf(stickers);
}

}  // namespace dezaz::shop
