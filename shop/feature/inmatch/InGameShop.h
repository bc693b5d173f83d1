#pragma once

#include "shop/api/InGameShopControllerService.h"
#include "shop/packages/presenters/Shop.h"

namespace dezaz::shop::packages {

class InGameShopUnityPopupView;

// The small shop that opens over a match. It never gifts.
class InGameShop final : public Shop, public InGameShopControllerService {
public:
    Task<bool> GetFeatureAvailability() override;
    bool IsFeatureActive() const override { return isInGameShopActive_; }
    void OpenPopup() override;
    std::string GetText(std::string_view key) const override;

    // Paying can pause the client and so end the match's scene. The outcome is stored until a table has shown it.
    void PresentPurchaseResult(const ShopPackageModel& package, PurchaseResult result, ShopMode mode) override;

private:
    Task<> Open();

    Ref<InGameShopUnityPopupView> popup_;
    Task<> opening_;
    bool isInGameShopActive_ = false;
};

}  // namespace dezaz::shop::packages
