/*
 * Runs the small shop inside a match: reports whether it is available, opens its popup and deals
 * with the outcome of a purchase. GetFeatureAvailability remembers its answer for IsFeatureActive.
 * Open loads the packages and hands them to the popup. PresentPurchaseResult stores the outcome
 * and signals it, and shows it here only if the popup was still open and the outcome has not been
 * taken up.
 */
#include "shop/feature/inmatch/InGameShop.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "shop/feature/ShopFeatureSwitches.h"
#include "shop/feature/catalogue/ShopRequesters.h"
#include "shop/feature/inmatch/InGameShopUnityPopupView.h"
#include "shop/feature/results/PurchaseResultPresenter.h"
#include "shop/feature/results/ShopDialogs.h"
#include "shop/feature/texts/TextProvider.h"

namespace dezaz::shop::packages {
namespace {

bool IsInGameShopSwitchedOn() {
    return foundation::ServiceLocator::Find<InGameShopActivationService>().IsActive();
}

}  // namespace

PLAIN_INSTALLER(InGameShopControllerServiceInstaller, InGameShop)

Task<bool> InGameShop::GetFeatureAvailability() {
    // With the switch off, the packages are not even requested.
    if (!IsInGameShopSwitchedOn()) co_return isInGameShopActive_ = false;
    const Result<InGameShopModel> model = co_await RequestInGameShopPackages();
    // A failed request counts as inactive, just like a status of false.
    co_return isInGameShopActive_ = model && model->status;
}

void InGameShop::OpenPopup() {
    // opening_ bars a second call while the packages load, and popup_ while the popup is open. The
    // switch is asked afresh, not taken from isInGameShopActive_.
    if (opening_.IsDone() && !popup_ && IsInGameShopSwitchedOn()) opening_ = Open();
}

std::string InGameShop::GetText(std::string_view key) const {
    return TextOf(key);
}

Task<> InGameShop::Open() {
    const Task<Result<InGameShopModel>> request = RequestInGameShopPackages();
    // A request that is already done, as from the cache, needs no overlay. The answer is kept so
    // that the start and the stop below stay paired.
    const bool mustWait = !request.IsDone();
    if (mustWait) data::Overlay().StartShowingLoadingOverlay();
    const Result<InGameShopModel> model = co_await request;
    // Comes before the check for failure, so an error cannot leave the overlay up.
    if (mustWait) data::Overlay().StopShowingLoadingOverlay();
    if (!model) co_return Log::Error("Failed to open in-game shop popup: {0}", "its packages cannot be had");
    popup_ = foundation::Popups().OpenPopup<InGameShopUnityPopupView>();
    if (popup_) popup_->Present(*this, model->shopPackageModels);
}

void InGameShop::PresentPurchaseResult(const ShopPackageModel& package, PurchaseResult result, ShopMode mode) {
    if (result == PurchaseResult::Success) RecordPurchase(package);
    auto& unshown = data::Field<data::InGamePurchasedShopPackageItemIdentifier>();
    // The flag and the identifier are both written before the signal, so a listener finds them
    // complete.
    data::Field<data::IsInGameShopPurchaseResultSuccessful>().SetValue(result == PurchaseResult::Success);
    unshown.SetValue(package.MainItem() ? package.MainItem()->identifier : "");
    purchaseResultStored.Emit();
    // With the popup gone, the outcome stays in the fields for a later table.
    if (!popup_) return;

    popup_->Dismiss();
    // A classic table does not listen.
    if (unshown.value.empty()) return;
    // Cleared before the dialog opens, so that the same outcome is not taken up again from the
    // field.
    unshown.SetValue("");
    if (result == PurchaseResult::Success) return ShowPurchaseSuccessDialog();
    ShowPurchaseResult(package, result, mode, {});
}

}  // namespace dezaz::shop::packages
