/*
 * Gives the payment system one handler for each way of paying when the component starts.
 */
#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"
#include "shop/payment/PaymentSystem.h"
#include "shop/payment/RealMoneyPurchaseHandler.h"
#include "shop/payment/VirtualMoneyPurchaseHandler.h"
#include "shop/payment/WatchAdCostPurchaseHandler.h"

namespace dezaz::shop::payment {

// Stands in the main menu, because the ways of paying depend on the common configuration.
class PaymentSystemFeatureInitializer final : public Component {
    void OnStart() override {
        // A later start keeps the handlers there are, and with them the payment controller that
        // the real-money handler built.
        if (Payments().IsConfigured()) return;
        // The real-money handler picks its markets while it is being constructed, so their
        // configuration must be in place by now. Free packages take the same way as those for
        // coins and gems.
        Payments().SetPurchaseHandlerRegistry({
            {CostKind::InGameCurrency, std::make_shared<VirtualMoneyPurchaseHandler>()},
            {CostKind::RealCash, std::make_shared<RealMoneyPurchaseHandler>()},
            {CostKind::WatchAd, std::make_shared<WatchAdCostPurchaseHandler>()},
            {CostKind::Free, std::make_shared<VirtualMoneyPurchaseHandler>()},
        });
    }
};

REFLECT(PaymentSystemFeatureInitializer)

}  // namespace dezaz::shop::payment
