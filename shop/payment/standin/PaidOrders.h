#pragma once

#include "shop/feature/standin/Sale.h"

// What the local store and the local gateway have in common.
namespace dezaz::standin::market {

// Before money is taken: also refuses what costs none, and a second of a pack that is sold once.
void RequirePayable(World& world, const Order& order);
void DeliverPaid(World& world, const Order& order);
// For himself.
int TimesPaidFor(World& world, int playerId, int packageId);

// "۳۰۰ الماس و ۲ هدیهٔ دیگر"
std::string TitleOf(const Package& package);

}  // namespace dezaz::standin::market
