#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"
#include "shop/payment/PurchaseResult.h"
#include "shop/payment/ShopPackageModel.h"

namespace dezaz::shop::payment {

// Buys for coins or gems, or takes what is free. Fails for a starter pack, which only money buys.
struct PurchaseWithoutCashRequest final : server::GeneralPurposeMainServerRequest<> {
    PurchaseWithoutCashRequest(ShopPackageType type, int packageId, const std::string& giftedPlayerVelkorId);

    // What the text given to the failure callback means.
    static PurchaseResult ReadRefusal(ShopPackageType type, const std::string& failure);

private:
    static server::RequestContent ContentOf(ShopPackageType type, int packageId, const std::string& receiver);
};

}  // namespace dezaz::shop::payment
