#pragma once

#include "engine/async/Task.h"
#include "shop/offers/starter/StarterPackPackage.h"

namespace dezaz::shop::offers {

// From the payment to the rewards on the screen. It needs no popup to stay open.
Task<> PurchaseStarterPackPackage(StarterPackPackage package);

}  // namespace dezaz::shop::offers
