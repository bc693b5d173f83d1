/*
 * Answers common questions about a package by finding its attributes by type. Where a value or
 * reference is returned, a blank attribute's defaults stand in for a missing one, while the cost
 * getters return null.
 */
#include "shop/packages/model/ShopPackageModel.h"

namespace dezaz::shop::packages {
namespace {

template <class Attribute>
const Attribute& AttributeOrBlank(const AttributeList& list) {
    // Static, so the references that Items and Visuals return to its members outlive the call.
    static const Attribute blank;
    const Attribute* found = list.GetAttribute<Attribute>();
    return found ? *found : blank;
}

}  // namespace

int ShopPackageModel::Id() const {
    return AttributeOrBlank<ShopPackageIdAttribute>(*this).id;
}

const std::vector<ShopPackageItem>& ShopPackageModel::Items() const {
    return AttributeOrBlank<ShopPackageItemsAttribute>(*this).items;
}

const VisualConfigsAttribute& ShopPackageModel::Visuals() const {
    return AttributeOrBlank<VisualConfigsAttribute>(*this);
}

bool ShopPackageModel::IsGiftable() const {
    return AttributeOrBlank<GiftibiltyShopPackageAttribute>(*this).isGiftable;
}

bool ShopPackageModel::IsSoldOut() const {
    const auto* stock = GetAttribute<RemainingOfferCountAttribute>();
    // A missing stock attribute means unlimited, whereas a count of 0 means sold out.
    return stock && stock->remainingCount < 1;
}

const Cost* ShopPackageModel::CostToPay() const {
    if (const auto* discounted = GetAttribute<ShopPackageDiscountedCostAttribute>()) return &discounted->cost;
    const auto* listed = GetAttribute<ShopPackagePurchaseButtonAttribute>();
    return listed ? &listed->cost : nullptr;
}

WatchAdCost* ShopPackageModel::GetWatchAdCost() const {
    // Looks at the listed cost only, even beside a discounted one. The pointer leads into the
    // shared record, so a change through it shows in the package's copies too.
    auto* listed = GetAttribute<ShopPackagePurchaseButtonAttribute>();
    return listed ? std::get_if<WatchAdCost>(&listed->cost) : nullptr;
}

}  // namespace dezaz::shop::packages
