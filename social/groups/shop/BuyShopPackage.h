#pragma once

#include "engine/base/Action.h"
#include "foundation/app/GameEvent.h"

namespace dezaz::social {

struct OnGroupWalletChangeGameEvent final : foundation::GameEvent {
    explicit OnGroupWalletChangeGameEvent(int gems) : UpdatedGroupWallet(gems) {}

    int UpdatedGroupWallet;
};

// Pays a package from the open group's gems, after a question unless it is free. Tells the player what stands against
// it.
void BuyShopPackage(int packageId, int price, Action onBought);

}  // namespace dezaz::social
