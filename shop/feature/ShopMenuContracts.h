#pragma once

// What the home page hears and needs of the shop.

#include "foundation/app/GameEvent.h"
#include "foundation/locator/Service.h"

namespace dezaz::shop {

struct OccasionalSpecialOfferPurchaseSucceeded final : foundation::GameEvent {};

class ReceivedGiftsControllerService : public foundation::Service {
public:
    virtual void ShowReceivedGiftIfAny() = 0;
};

}  // namespace dezaz::shop
