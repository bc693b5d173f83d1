/*
 * Reads the items of an offer from the backend's JSON and turns them into what the popups and
 * cards need. ReadOfferItems settles the kind of each item, and that kind then decides which
 * reward type, asset type and picture it gets.
 */
#include "shop/offers/OfferItem.h"

#include "data/items/ItemPresentationData.h"
#include "data/items/RewardItem.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::shop::offers {

bool OfferItem::IsAmountOf(std::string_view currency) const {
    // Only the name is lowered, so the currency must be passed in lower case.
    return kind == Kind::Countable && Contains(ToLower(name), currency);
}

data::RewardItem OfferItem::AsReward() const {
    using enum data::AssetType;
    // Indexed by kind, so the entries must follow the order of the enum, and a new kind needs one
    // here.
    constexpr data::AssetType assetTypeOfKind[] = {None, Avatar, Sticker, None, Decorative, TableItem};
    const auto type = kind == Kind::Token ? data::RewardItemType::CouponReward : data::RewardItemType::CoinReward;
    return {type, id, name, amount, imageId, assetTypeOfKind[static_cast<int>(kind)]};
}

data::ItemPresentationData OfferItem::Picture() const {
    if (kind == Kind::Countable) return {.sprite = data::CurrencySprite(name)};
    if (kind == Kind::Token) return data::ItemPresentationData::OfCoupon(imageId);
    return data::ItemPresentationData::Of(data::AssetImplementation{id, name, imageId, AsReward().assetType});
}

std::vector<OfferItem> ReadOfferItems(const JsonNode& items) {
    using Kind = OfferItem::Kind;
    std::vector<OfferItem> known;
    for (const JsonNode& item : items.Items()) {
        const JsonNode& currency = item["currency"];
        Expect(currency.IsObject(), "an item has no currency");
        const auto kind = static_cast<Kind>(server::GetInt(currency, "type"));
        // Skipped before its other fields are read, so an unknown kind may look different inside.
        if (kind < Kind::Countable || kind > Kind::TableItem) continue;
        const bool isDownloaded = kind == Kind::Decorative || kind == Kind::TableItem;
        known.push_back(
            {kind, server::GetInt(currency, "id"), server::GetString(currency, "name"), server::GetInt(item, "amount"),
             isDownloaded ? server::GetString(item, "image_url") : server::GetString(currency["image"], "id")});
    }
    return known;
}

int WholeToman(double price) {
    // Also refuses what is not a number, since both comparisons are then false. The upper bound
    // keeps the cast within range; 99.9 becomes 99.
    Expect(price >= 0 && price <= INT32_MAX, "{} is no price", price);
    return static_cast<int>(price);
}

}  // namespace dezaz::shop::offers
