#pragma once

#include "shop/packages/model/AttributeList.h"
#include "shop/packages/model/PackageAttributes.h"

namespace dezaz::shop::packages {

enum class PackageKind { Currency, Daily, Limited };

// Anything that the shop shows as a card. Its copies share the attributes, and with them the counts that a purchase
// lowers.
class ShopPackageModel : public AttributeList {
public:
    explicit ShopPackageModel(PackageKind kind = PackageKind::Currency) : kind_(kind) {}

    PackageKind Kind() const { return kind_; }

    // What most readers ask; each has an answer for a package without the attribute.
    int Id() const;
    const std::vector<ShopPackageItem>& Items() const;
    const ShopPackageItem* MainItem() const { return Items().empty() ? nullptr : &Items().front(); }
    const VisualConfigsAttribute& Visuals() const;
    bool IsGiftable() const;
    bool IsSoldOut() const;
    // The discounted cost if there is one, else the listed one; null without either.
    const Cost* CostToPay() const;
    WatchAdCost* GetWatchAdCost() const;

private:
    PackageKind kind_;
};

using ShopPackages = std::vector<ShopPackageModel>;

}  // namespace dezaz::shop::packages
