#pragma once

#include <cstdint>
#include <string>

#include "shop/packages/model/ShopPackageItem.h"

namespace dezaz::shop::packages {

// 01:02:03:04, and 02:03:04 of the same seconds.
std::string ClockWithDays(std::int64_t seconds);
std::string ClockWithoutDays(std::int64_t seconds);
// "1200 سکه"
std::string AmountWithUnit(const ShopPackageItem& item);

}  // namespace dezaz::shop::packages
