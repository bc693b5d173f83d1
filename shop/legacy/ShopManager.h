#pragma once

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "foundation/locator/Service.h"
#include "shop/legacy/ShopPackage.h"
#include "shop/payment/ShopPackageModel.h"

namespace dezaz::shop::legacy {

class ShopPurchaseFlowHandler;

// The lists of the single-page shop, and its two ways of buying. A purchase outlives the page that began it.
class ShopManager final : public Object, public foundation::Service {
public:
    ShopManager();

    // Each fetch tells whether it worked; after a failure its list stays as it was.
    // The regular packages are asked for once in half an hour.
    Task<bool> FetchShopPackages();
    const std::vector<ShopPackage>& GetShopPackagesList() const { return items_; }
    Task<bool> FetchLimitedOffers();
    const std::vector<ShopPackage>& GetLimitedOffers() const { return limitedOffers_; }
    // Into the field StarterPackDuration.
    Task<bool> FetchShopConfiguration();

    // These tell whether it was bought; if not, the player has been told why. After a success they read the wallet
    // again, and call onWalletRead however that ends.
    Task<bool> PurchaseWithoutCash(ShopPackage package, payment::ShopPackageType type, Action onWalletRead = {});
    Task<bool> PurchaseWithMoney(ShopPackage package, payment::ShopPackageType type, Action onWalletRead = {});

private:
    std::vector<ShopPackage> items_;
    std::vector<ShopPackage> limitedOffers_;
    std::shared_ptr<ShopPurchaseFlowHandler> purchaseFlow_;
};

// The one in the service locator.
ShopManager& SinglePageShop();

}  // namespace dezaz::shop::legacy
