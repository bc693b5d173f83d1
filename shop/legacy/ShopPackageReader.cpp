/*
 * Turns the server's replies into lists of ShopPackage for one market. Both list readers gather
 * raw records, drop those of other markets, read the rest one by one and sort them. They differ in
 * where the records lie and in the currency assumed for an item without a unit: gems for regular
 * packages, Other for limited offers.
 */
#include "shop/legacy/ShopPackageReader.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "server/request/NodeJsonExtention.h"
#include "shop/api/ReadEach.h"
#include "shop/legacy/VideoRequests.h"
#include "shop/offers/OfferItem.h"

namespace dezaz::shop::legacy {
namespace {

using namespace server::NodeJsonExtention;

// The values are matched to the fields of ShopItem by position, so a change of the field order
// there could swap the two amounts or the two texts unnoticed.
ShopItem ReadShopItem(const JsonNode& item, CurrencyType withoutUnit) {
    return {GetFloat(item, "amount"), GetFloat(item, "display_amount"), GetString(item["currency"]["image"], "id"),
            GetString(item["currency"], "name"),
            item["unit"].IsObject() ? CurrencyTypeOfUnit(item["unit"]) : withoutUnit};
}

ShopPackage ReadShopPackage(const JsonNode& record, CurrencyType withoutUnit) {
    ShopPackage package{.id = GetInt(record, "id"),
                        .priority = GetString(record, "priority"),
                        .badgeName = GetString(record["badge"], "name"),
                        .price = offers::WholeToman(GetDouble(record, "price")),
                        .imageId = GetString(record["image"], "id"),
                        .sku = GetString(record, "sku"),
                        .packageType = GetString(record, "type_display_value"),
                        .adjustEventId = GetString(record, "adjust_event_id"),
                        .packageName = GetString(record, "name"),
                        .support_type = GetString(record, "support_type")};
    for (const JsonNode& each : record["items"].Items()) {
        const ShopItem& item = package.items.emplace_back(ReadShopItem(each, withoutUnit));
        // A cosmetic's own picture replaces the package's, since both the card and the inventory
        // check look it up by the package's imageId.
        if (IsCosmetic(item.Kind())) package.imageId = item.itemImage;
    }
    // The purchase code takes items.front() without a test, so an empty package must not get past
    // this point.
    Expect(!package.items.empty(), "it has no items");
    // This waits until the items are read, because Kind() looks at the first of them. An id
    // "gem_3" becomes "shopitem_gem_3"; one that already contains the prefix stays as it is.
    if (IsCurrency(package.Kind()) && !Contains(package.imageId, "shopitem_")) package.imageId.insert(0, "shopitem_");
    return package;
}

ShopPackage ReadLimitedOffer(const JsonNode& record) {
    ShopPackage offer = ReadShopPackage(record, CurrencyType::Other);
    offer.count = GetInt(record, "count");
    offer.offerStartTime = GetLong(record, "start_time");
    offer.offerEndTime = GetLong(record, "expired_at");
    return offer;
}

template <class Reader>
std::vector<ShopPackage> ReadPackagesOfMarket(std::vector<JsonNode> records, int marketId, Reader read) {
    std::erase_if(records, [marketId](const JsonNode& record) { return !IsSoldIn(record, marketId); });
    std::vector<ShopPackage> packages = ReadEach(records, "package", read);
    // As texts, priority "10" comes before "9". Equal priorities are ordered by id.
    std::ranges::sort(packages, {}, [](const ShopPackage& each) { return std::tie(each.priority, each.id); });
    return packages;
}

}  // namespace

int OwnMarketId() {
    return foundation::ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetMarketServerId();
}

bool IsSoldIn(const JsonNode& package, int marketId) {
    return Contains(package["market"].Items(), JsonNode(marketId));
}

std::vector<ShopPackage> ReadRegularPackages(const JsonNode& reply, int marketId) {
    std::vector<JsonNode> records = reply["shop"].Items();
    // The rotation keeps each package inside an entry, so it is unwrapped and added to the shop's
    // own records. From there all go through the same market filter and sorting.
    for (const char* kind : {"avatar", "sticker"}) {
        for (const char* list : {"selected", "purchased"}) {
            for (const JsonNode& entry : reply["rotation"][kind][list].Items()) records.push_back(entry["package"]);
        }
    }
    std::vector<ShopPackage> packages = ReadPackagesOfMarket(
        records, marketId, [](const JsonNode& record) { return ReadShopPackage(record, CurrencyType::Gem); });
    // The page has no section for this kind and would put such a package among the stickers.
    std::erase_if(packages, [](const ShopPackage& package) { return package.Kind() == ItemKind::Other; });
    return packages;
}

std::vector<ShopPackage> ReadLimitedOffers(const JsonNode& reply, int marketId) {
    return ReadPackagesOfMarket(reply.Items(), marketId, ReadLimitedOffer);
}

}  // namespace dezaz::shop::legacy
