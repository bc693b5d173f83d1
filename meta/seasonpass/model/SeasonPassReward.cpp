/*
 * Names and classifies a reward by its first item. ItemName and SingleCurrency yield nothing for a
 * chest or an empty reward, and the other methods build on that.
 */
#include "meta/seasonpass/model/SeasonPassReward.h"

#include "engine/base/Strings.h"

namespace dezaz::meta::season {

const CurrencyReward* SeasonPassReward::SingleCurrency() const {
    return isChest || items.empty() ? nullptr : std::get_if<CurrencyReward>(&items.front());
}

bool SeasonPassReward::IsGoldenName() const {
    return ReplaceAll(ItemName(), "_", "") == "goldenname";
}

std::string SeasonPassReward::TypeKey() const {
    // Indexed by the asset type's number, so the order must follow that enum.
    constexpr const char* assetKeys[] = {"unknown",    "avatar",    "sticker",   "frame",
                                         "background", "nameplate", "tableitem", "decorative"};
    // The order matters: an empty chest is "unknown", a golden name goes before its currency or
    // asset type, and the last line is reached with an asset in front.
    if (IsPlaceholder()) return "unknown";
    if (isChest) return "chest";
    if (IsGoldenName()) return "goldenname";
    if (SingleCurrency()) return Contains(ItemName(), "coupon") ? "emotecoupon" : "currency";
    return assetKeys[static_cast<int>(std::get<AssetReward>(items.front()).asset.assetType)];
}

std::string SeasonPassReward::ItemName() const {
    if (isChest || items.empty()) return {};
    const CurrencyReward* currency = SingleCurrency();
    return ToLower(currency ? currency->GetName() : std::get<AssetReward>(items.front()).asset.name);
}

}  // namespace dezaz::meta::season
