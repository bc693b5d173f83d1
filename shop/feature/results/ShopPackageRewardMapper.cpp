/*
 * Turns a package into the entries of the reward presentation. Items come first, in the package's
 * order, each as a currency or an asset reward, and a supporter reward comes last. Currency and
 * asset rewards also name their destination, while a supporter reward has none. Blank texts count
 * as missing, so they lead to a substitute or to a left-out attribute.
 */
#include "shop/feature/results/ShopPackageRewardMapper.h"

#include "data/items/SupporterBannerService.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::shop::packages {
namespace {

namespace rewards = meta::rewards;

std::optional<rewards::RemoteVisualAttribute> RemoteVisualOf(const ShopPackageItem& item) {
    if (IsBlank(item.url)) return {};
    return {{item.url}};
}

// Returns a reference into the item, which must therefore outlive its use.
const std::string& VisualIdentifierOf(const ShopPackageItem& item) {
    return IsBlank(item.slug) ? item.identifier : item.slug;
}

rewards::GrantedRewardPresentationItem CurrencyReward(const ShopPackageItem& item) {
    rewards::CurrencyRewardItem reward{
        .Identifier = ToLower(item.identifier), .Amount = item.amount, .remote = RemoteVisualOf(item)};
    // Coupons share one identifier, and the coupon attribute keeps which one it is: the slug bomb
    // gives the identifier coupon with bomb beside it.
    if (item.kind == ItemKind::CouponCurrency) {
        reward.Identifier = "coupon";
        reward.coupon = {VisualIdentifierOf(item)};
    }
    // Looks for the word inside the lowercased identifier, so Gem flies to gem. A coupon contains
    // neither word and goes to avatar.
    for (const char* destination : {"coin", "gem"}) {
        if (Contains(reward.Identifier, destination)) return {reward, destination};
    }
    return {reward, "avatar"};
}

rewards::AssetType AssetTypeOf(ItemKind kind) {
    switch (kind) {
        case ItemKind::Sticker: return rewards::AssetType::Sticker;
        case ItemKind::Avatar: return rewards::AssetType::Avatar;
        case ItemKind::TableItem: return rewards::AssetType::TableItem;
        // Chairs end up here, as does any kind without a case.
        default: return rewards::AssetType::DecorativeItem;
    }
}

rewards::GrantedRewardPresentationItem AssetReward(const ShopPackageItem& item) {
    rewards::AssetRewardItem reward{VisualIdentifierOf(item), AssetTypeOf(item.kind), RemoteVisualOf(item)};
    if (item.loanDuration) reward.loan = {*item.loanDuration};
    return {reward, "avatar"};
}

rewards::GrantedRewardPresentationItem SupporterReward(const std::string& type) {
    rewards::SupporterRewardItem reward{type};
    const auto& supporters = foundation::ServiceLocator::Find<data::SupporterBannerService>();
    // A type without a label still gives a reward, only without a tier.
    if (const std::string label = supporters.TierLabelOf(type); !IsBlank(label)) reward.tier = {label};
    return {reward};
}

}  // namespace

rewards::RewardPresentationEntries MapToRewards(const ShopPackageModel& package) {
    rewards::RewardPresentationEntries entries;
    for (const ShopPackageItem& item : package.Items()) {
        // The amount counts for currencies alone: one with amount 0 is dropped, while an asset is
        // added whatever its amount.
        if (!item.IsCurrency()) entries.push_back(AssetReward(item));
        if (item.IsCurrency() && item.amount > 0) entries.push_back(CurrencyReward(item));
    }
    const auto* supporter = package.GetAttribute<ShopPackageSupporterAttribute>();
    if (supporter && !IsBlank(supporter->supporterType)) entries.push_back(SupporterReward(supporter->supporterType));
    return entries;
}

}  // namespace dezaz::shop::packages
