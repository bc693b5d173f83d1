/*
 * Decides whether the player has an item for good, and whether a package has anything left to
 * sell. IsBought picks its test by kind: a daily package goes by its main item or the record of
 * purchased packages, a limited one by its purchase limit or its items, and a currency package
 * never counts as bought.
 */
#include "shop/packages/purchase/BoughtState.h"

#include <algorithm>

#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/RecordFields.h"
#include "engine/base/Lists.h"
#include "shop/feature/results/PurchasedShopPackagesCacheService.h"

namespace dezaz::shop::packages {
namespace {

// An absent loan list means no loans. With a and b held and b also on loan, a is owned and b is
// not.
template <class Loan>
bool IsOwnedForGood(const std::string& slug, const std::vector<std::string>& held,
                    const std::optional<std::vector<Loan>>& loans, std::string Loan::* slugOfLoan) {
    return Contains(held, slug) && (!loans || std::ranges::count(*loans, slug, slugOfLoan) == 0);
}

bool HasReachedLimit(const ShopPackageModel& offer) {
    const auto* purchases = offer.GetAttribute<PlayerPurchasesAttribute>();
    // The count is what the player may still buy, so 0 closes the offer.
    if (purchases && purchases->playerPurchasedLimitCount < 1) return true;
    // A single currency item keeps the offer open, while an empty item list passes all_of and
    // counts as reached.
    return std::ranges::all_of(offer.Items(),
                               [](const ShopPackageItem& item) { return !item.IsCurrency() && IsItemInWallet(item); });
}

}  // namespace

bool IsItemInWallet(const ShopPackageItem& item) {
    using data::Field;
    switch (item.kind) {
        case ItemKind::Avatar:
            return IsOwnedForGood(item.slug, Field<data::AvatarInventory>().value,
                                  Field<data::AvatarWithExpirationInventory>().value,
                                  &data::LoanAvatarInventory::avatarId);
        case ItemKind::Sticker:
            return IsOwnedForGood(item.slug, Field<data::StickerInventory>().value,
                                  Field<data::LoanInventoryItems<data::Sticker>>().value, &data::Sticker::Slug);
        case ItemKind::CouponCurrency: return data::Wallet().DoIHaveEnoughCurrency(item.identifier, 1);
        // Other kinds never count as held, so a limited offer with one of them closes only through
        // its purchase limit.
        default: return false;
    }
}

bool IsBought(const ShopPackageModel& package) {
    switch (package.Kind()) {
        case PackageKind::Daily:
            return package.MainItem() &&
                   (IsItemInWallet(*package.MainItem()) || PurchasedPackages().IsPurchased(package));
        case PackageKind::Limited: return HasReachedLimit(package);
        case PackageKind::Currency: break;
    }
    return false;
}

}  // namespace dezaz::shop::packages
