#pragma once

#include "shop/packages/presenters/Shop.h"

namespace dezaz::shop::packages {

// The shop of the main menu. In the gifting mode everything is bought for one chosen player.
class MenuShop final : public Shop {
public:
    ShopMode Mode() const override { return mode_; }
    void SwitchMode(ShopMode mode);
    void PresentPurchaseResult(const ShopPackageModel& package, PurchaseResult result, ShopMode mode) override;

    // The player has asked to be led to the coins and gems.
    Signal<> NavigateToCurrencySectionEvent;

private:
    ShopMode mode_ = ShopMode::Normal;
};

}  // namespace dezaz::shop::packages
