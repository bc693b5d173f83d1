/*
 * Fetches the offers and the player's purchase records, and answers whether an offer is already
 * bought. Offers are kept in memory, ready for display: filtered by market, read into models and
 * sorted. The ids of bought offers live in the device's preferences as a JSON array, which a fetch
 * replaces, a purchase extends and a change of account deletes. Both sides use the id of the
 * schedule entry, not that of the package.
 */
#include "shop/offers/advanced/AdvancedLimitedOfferManager.h"

#include "data/services/cache/ServerDocuments.h"
#include "engine/base/Lists.h"
#include "engine/device/Device.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "shop/api/FetchOrNull.h"
#include "shop/api/LowerCaseKeys.h"
#include "shop/api/ReadEach.h"
#include "shop/legacy/ShopPackageReader.h"

namespace dezaz::shop::offers {
namespace {

constexpr char boughtOffersKey[] = "BoughtOffers";

JsonNode StoredBoughtOffers() {
    return JsonNode::Parse(Device::Preferences().GetString(boughtOffersKey)).ValueOr({});
}

// Overwrites the stored list, so the backend's records win over ids that were added on the device.
void StoreBoughtRecords(const JsonNode& records) {
    JsonNode ids = JsonNode::Array();
    for (const JsonNode& record : records.Items()) ids.Add(record["advanced_offer_schedule_id"].AsInt());
    Device::Preferences().SetString(boughtOffersKey, ids.Dump());
}

}  // namespace

PLAIN_INSTALLER(AdvancedLimitedOfferManager_ServiceInstaller, AdvancedLimitedOfferManager)

AdvancedLimitedOfferManager& AdvancedOffers() {
    return foundation::ServiceLocator::Find<AdvancedLimitedOfferManager>();
}

AdvancedLimitedOfferManager::AdvancedLimitedOfferManager() {
    foundation::Events().Register(this);
}

Task<bool> AdvancedLimitedOfferManager::FetchOffersAndRecords() {
    // Started before the offers are awaited, so the two requests overlap.
    const Task<JsonNode> bought = OrNull(data::FetchList("/api/player/advanced-offer-record"));
    const JsonNode reply = co_await OrNull(data::FetchList("/api/shop/package/shop/advanced-offer"));
    // Comes before the check of the offers: the records are stored even when the offers could not
    // be had. A null means a failed request and must not wipe the stored ids.
    if (const JsonNode records = co_await bought; !records.IsNull()) StoreBoughtRecords(records);
    if (reply.IsNull()) co_return false;

    // Designers write the looks by hand, in any letter case.
    std::vector<JsonNode> records = WithLowerCaseKeys(reply).Items();
    // Packages of other markets go before the reading, so they are never turned into models.
    std::erase_if(records, [](const JsonNode& record) {
        return !legacy::IsSoldIn(record["advanced_offer_shop_package"], legacy::OwnMarketId());
    });
    offers_ = ReadEach(records, "advanced offer", ALOModel::Read);
    // Equal priorities are ordered by id, which keeps the order stable between fetches: (1, 7),
    // (1, 9), (2, 3).
    std::ranges::sort(offers_, {}, [](const ALOModel& offer) { return std::pair(offer.priority, offer.id); });
    co_return true;
}

void AdvancedLimitedOfferManager::SaveToBoughtOfferId(int offerId) {
    JsonNode ids = StoredBoughtOffers();
    ids.Add(offerId);
    Device::Preferences().SetString(boughtOffersKey, ids.Dump());
    // Sent after the id is stored, because the cards answer by calling IsOfferBought at once.
    boughtOffersChanged.Emit();
}

bool AdvancedLimitedOfferManager::IsOfferBought(const ALOModel& offer) const {
    const auto isOwned = [](const legacy::ShopItem& item) {
        return legacy::IsExistsInInventory(item.Kind(), item.itemImage);
    };
    // One owned item is enough, even in a package of several.
    return Contains(StoredBoughtOffers().Items(), JsonNode(offer.id)) ||
           std::ranges::any_of(offer.package.items, isOwned);
}

void AdvancedLimitedOfferManager::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<foundation::AccountChanged>()) Device::Preferences().DeleteKey(boughtOffersKey);
}

}  // namespace dezaz::shop::offers
