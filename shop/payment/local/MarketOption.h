#pragma once

#include "data/store/MarketType.h"

namespace dezaz::shop::payment {

// Before the first scene: the client runs as a build for that market.
void PretendMarket(data::MarketType market);

}  // namespace dezaz::shop::payment
