#pragma once

#include "shop/legacy/ShopPackage.h"

// What the single-page shop tells the analytics.
namespace dezaz::shop::legacy {

void ReportPurchasePress();
void ReportPurchaseWithMoney(const ShopPackage& package);
void ReportPurchaseWithoutCash(const ShopPackage& package, CurrencyType paidWith);

}  // namespace dezaz::shop::legacy
