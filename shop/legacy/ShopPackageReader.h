#pragma once

#include "engine/json/JsonNode.h"
#include "shop/legacy/ShopPackage.h"

namespace dezaz::shop::legacy {

// The server's id of the market that the client runs for.
int OwnMarketId();
bool IsSoldIn(const JsonNode& package, int marketId);

// These give what that market sells, ordered by the priority as a text. A package without items is left out.
std::vector<ShopPackage> ReadRegularPackages(const JsonNode& reply, int marketId);
std::vector<ShopPackage> ReadLimitedOffers(const JsonNode& reply, int marketId);

}  // namespace dezaz::shop::legacy
