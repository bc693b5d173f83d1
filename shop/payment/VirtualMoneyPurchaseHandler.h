#pragma once

#include <map>
#include <tuple>
#include <vector>

#include "engine/async/Promise.h"
#include "shop/payment/PurchaseHandler.h"

namespace dezaz::shop::payment {

// Buys for coins or gems, and takes free packages. It gives up on a slow reply, but the request may still go
// through: so a repeat of it waits for that reply instead of paying again.
class VirtualMoneyPurchaseHandler final : public PurchaseHandler {
public:
    static constexpr int timeoutMilliseconds = 6000;

    Task<PurchaseResult> PurchaseAsync(ShopPackageModel package) override;

private:
    // The buyer, whether it is a limited offer (their ids are counted apart), the package and the receiver of a gift.
    using Order = std::tuple<std::string, bool, int, std::string>;

    void Settle(const Order& order, const PurchaseResult& result);

    std::map<Order, std::vector<Promise<PurchaseResult>>> openOrders_;
};

// For a caller that knows no gift types: whatever it buys goes to the chosen player.
class VirtualMoneyGiftingPurchaseHandler final : public PurchaseHandler {
public:
    Task<PurchaseResult> PurchaseAsync(ShopPackageModel package) override {
        package.type = AsGift(package.type);
        return handler_->PurchaseAsync(std::move(package));
    }

private:
    std::shared_ptr<PurchaseHandler> handler_ = std::make_shared<VirtualMoneyPurchaseHandler>();
};

}  // namespace dezaz::shop::payment
