/*
 * Handles the aftermath of a purchase in two separate steps. RecordPurchase announces the
 * inventory change, notes the package as bought and reports a paid one to analytics, and
 * ShowPurchaseResult chooses what the player sees. A failure becomes a dialog and a gift a popup
 * with both players. The player's own purchase goes to ShowRewards, a coroutine that tries the
 * reward presentation and falls back to the success dialog.
 */
#include "shop/feature/results/PurchaseResultPresenter.h"

#include "data/items/SupporterBannerService.h"
#include "engine/base/Log.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/rewards/receiver/RewardReceiverService.h"
#include "shop/feature/gifts/Popup_ShowSentGiftSuccessfully.h"
#include "shop/feature/gifts/SendingGifts.h"
#include "shop/feature/results/PurchasedShopPackagesCacheService.h"
#include "shop/feature/results/ShopDialogs.h"
#include "shop/feature/results/ShopPackageRewardMapper.h"
#include "shop/inventory/api/InventoryServices.h"

namespace dezaz::shop::packages {
namespace {

const char* TextKeyOf(PurchaseResult failure) {
    switch (failure) {
        case PurchaseResult::InsufficientCoin: return "insufficient_coin";
        case PurchaseResult::InsufficientGem: return "insufficient_gem";
        case PurchaseResult::OutOfStock: return "out_of_stock";
        case PurchaseResult::PackageExpired: return "package_expired";
        case PurchaseResult::PackageWillComingSoon: return "package_coming_soon";
        case PurchaseResult::PlayerUsageLimit: return "usage_limit";
        case PurchaseResult::GiftedPlayerAlreadyHaveItem: return "gifted_player_already_have_item";
        // A result without a case here still gets a dialog, with the general text.
        default: return "unknown_failure";
    }
}

// Answers whether the presentation ended without a fault. The package is taken by value, because
// the coroutine may go on after the caller's package is gone.
Task<bool> TryPresentGrantedRewards(ShopPackageModel package) {
    using namespace meta::rewards;
    try {
        const auto session = foundation::ServiceLocator::Find<RewardReceiverService>().Show(
            GrantedRewardsPresentation(MapToRewards(package)));
        const RewardPresentationPhase end = co_await session->Completion();
        co_return end != RewardPresentationPhase::Faulted;
    } catch (const Cancelled&) {
        // Passed on so that a cancellation ends ShowRewards as well, and does not count as a
        // failure that opens the success dialog.
        throw;
    } catch (const Error& failure) {
        Log::Warning(
            "[RewardReceiver] Presenting the purchased package failed, falling back to the success dialog: {0}",
            failure.what());
    }
    co_return false;
}

Task<> ShowRewards(ShopPackageModel package) {
    const bool wasPresented = co_await TryPresentGrantedRewards(package);
    if (!wasPresented) ShowPurchaseSuccessDialog();
    // Checked only after the rewards or the fallback, so the submit panel does not open before the
    // presentation has ended.
    if (!package.HasAttribute<ShopPackageSupporterAttribute>()) co_return;
    foundation::ServiceLocator::Find<data::SupporterBannerService>().PresentSubmitPanel();
}

}  // namespace

void RecordPurchase(const ShopPackageModel& package) {
    NotifyInventoryChanged();
    PurchasedPackages().Cache(package);
    const auto* sku = package.GetAttribute<ShopPackageSkuAttribute>();
    // A package without a cost counts as price 0 and is therefore not reported below.
    const int price = package.CostToPay() ? PriceOf(*package.CostToPay()) : 0;
    // Stops the analytics alone: a free package, or one without a sku, has already been announced
    // and cached above.
    if (!sku || sku->sku.empty() || price <= 0) return;
    foundation::Events().Propagate(foundation::micro_events::ShopPurchaseSuccessEvent(price, sku->sku, false), nullptr);
}

void ShowPurchaseResult(const ShopPackageModel& package, PurchaseResult result, ShopMode mode, Action goToCurrencies) {
    if (result != PurchaseResult::Success) {
        const bool isShortage = result == PurchaseResult::InsufficientCoin || result == PurchaseResult::InsufficientGem;
        // Only a lack of coins or gems passes the action on; after out_of_stock, for example,
        // confirming leads nowhere further.
        return ShowShopDialog(TextKeyOf(result), isShortage ? std::move(goToCurrencies) : Action());
    }
    if (mode == ShopMode::Normal) {
        ShowRewards(package);
    } else if (auto* popup = foundation::Popups().OpenPopup<Popup_ShowSentGiftSuccessfully>()) {
        popup->Setup(OwnPlayerInfo(), GiftedPlayerInfo());
    }
}

}  // namespace dezaz::shop::packages
