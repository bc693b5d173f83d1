#pragma once

// What the home page hears and needs of the shop.

#include "foundation/app/GameEvent.h"
#include "foundation/locator/Service.h"

namespace dezaz {
class SceneObject;
}

namespace dezaz::shop {

struct OccasionalSpecialOfferPurchaseSucceeded final : foundation::GameEvent {};

class ReceivedGiftsControllerService : public foundation::Service {
public:
    virtual void ShowReceivedGiftIfAny() = 0;
};

class StarterPackPresenter : public foundation::Service {
public:
    // Adds its icon while a starter pack is on offer.
    virtual void TrySetStarterPackMenuIcon(SceneObject& parent) = 0;
};

}  // namespace dezaz::shop
