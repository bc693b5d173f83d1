#pragma once

#include "foundation/app/GameEvent.h"

namespace dezaz::shop {

// A web payment page has sent the player back with the key of his purchase.
struct ZarinPalPurchaseSuccessEvent final : foundation::GameEvent {};
struct ZarinPalPurchaseFailedEvent final : foundation::GameEvent {};
struct FallbackMarketPurchaseSuccessEvent final : foundation::GameEvent {};
struct FallbackMarketPurchaseFailureEvent final : foundation::GameEvent {};

}  // namespace dezaz::shop
