/*
 * Switches the menu shop's mode, and after a purchase records it where due before its result is
 * shown.
 */
#include "shop/feature/modes/MenuShop.h"

#include "shop/feature/results/PurchaseResultPresenter.h"

namespace dezaz::shop::packages {

void MenuShop::SwitchMode(ShopMode mode) {
    // The exchange stores the new mode and yields the old one, so setting the same mode again
    // emits nothing and listeners already find the new mode.
    if (std::exchange(mode_, mode) != mode) OnShopModeSwitchEvent.Emit();
}

void MenuShop::PresentPurchaseResult(const ShopPackageModel& package, PurchaseResult result, ShopMode mode) {
    if (result == PurchaseResult::Success && mode == ShopMode::Normal) RecordPurchase(package);
    ShowPurchaseResult(package, result, mode, Bind(this, [this] { NavigateToCurrencySectionEvent.Emit(); }));
}

}  // namespace dezaz::shop::packages
