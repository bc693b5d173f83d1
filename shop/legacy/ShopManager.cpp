/*
 * Loads what the single-page shop sells and carries out its purchases. The fetches return false
 * when no reply came and then leave the earlier data as it was. Both kinds of purchase run under
 * the loading overlay and end alike: a success refreshes inventory and wallet through
 * TakeInPurchase, a failure is put to the player by ExplainRefusal.
 */
#include "shop/legacy/ShopManager.h"

#include "data/services/cache/FeatureLevelCacheScheduler.h"
#include "data/services/cache/ServerDocuments.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/services/wallet/WalletExceptionHandlerPresenter.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/NodeJsonExtention.h"
#include "shop/api/FetchOrNull.h"
#include "shop/inventory/api/InventoryServices.h"
#include "shop/legacy/ShopPackageReader.h"
#include "shop/legacy/purchase/ShopPurchaseFlowHandler.h"
#include "shop/payment/PaymentSystem.h"

namespace dezaz::shop::legacy {
namespace {

constexpr char packagesCacheKey[] = "shop_packages_cache";

// Shortages go to the wallet's own handler and four known reasons have their own texts. Whatever
// is left, including each failed purchase with money, gets the general message.
void ExplainRefusal(payment::PurchaseOutcome outcome) {
    using namespace data::DialogTexts;
    using data::WalletExceptionHandlerPresenter::HandleNotEnoughCurrencyException;
    using enum payment::PurchaseOutcome;
    const auto tell = [](const char* title, const char* message) { data::OpenMessagePopup().Setup(title, message); };
    switch (outcome) {
        case InsufficientGem: return HandleNotEnoughCurrencyException("gem");
        case InsufficientCoin: return HandleNotEnoughCurrencyException("coin");
        case OutOfStock: return tell(title_outOfStock, message_outOfStock);
        case PlayerUsageLimit: return tell(title_playerUsageLimit, message_playerUsageLimit);
        case PackageExpired: return tell(title_packageIsExpired, message_packageIsExpired);
        case PackageWillComingSoon: return tell(title_packageNotYetReleased, message_packageNotYetReleased);
        default:
            // One that timed out may have gone through.
            data::RefreshWalletAndAnnounce();
            return tell(title_ShopPurchase, message_ShopPurchaseFailed);
    }
}

void TakeInPurchase(const Action& onWalletRead) {
    NotifyInventoryChanged();
    // Given for both callbacks, so the caller goes on whichever of them the refresh calls.
    data::RefreshWalletAndAnnounce(onWalletRead, onWalletRead);
}

}  // namespace

PLAIN_INSTALLER(ShopManager_ServiceInstaller, ShopManager)

ShopManager& SinglePageShop() {
    return foundation::ServiceLocator::Find<ShopManager>();
}

ShopManager::ShopManager() : purchaseFlow_(std::make_shared<ShopPurchaseFlowHandler>()) {}

Task<bool> ShopManager::FetchShopPackages() {
    using Cache = data::FeatureLevelCacheScheduler;
    const auto [isFresh, cached] =
        foundation::ServiceLocator::Find<Cache>().ShouldUseCachedDataAndIfYesIncludeDataInResponse(packagesCacheKey);
    // A stale cache leaves this null, and a fresh one that can't be parsed becomes null too, so
    // both lead to the request below.
    JsonNode reply = isFresh ? JsonNode::Parse(cached).ValueOr({}) : JsonNode();
    if (!reply.IsObject()) {
        reply = co_await OrNull(data::FetchObject("/api/shop/package/shop/"));
        // Leaves before items_ is touched, so the packages of an earlier fetch remain.
        if (reply.IsNull()) co_return false;
        // Stores the reply as it came, not the packages read from it, so that cached and new
        // replies both pass through the reader below.
        foundation::ServiceLocator::Find<Cache>().ScheduleCacheWithATimespan(TimeSpan::FromMinutes(30),
                                                                             packagesCacheKey, reply.Dump());
    }
    items_ = ReadRegularPackages(reply, OwnMarketId());
    co_return true;
}

Task<bool> ShopManager::FetchLimitedOffers() {
    const JsonNode reply = co_await OrNull(data::FetchList("/api/shop/package/shop/limited"));
    // These offers are asked for anew at each call, with no cache. An empty list is not null, so
    // it is read in as well.
    if (!reply.IsNull()) limitedOffers_ = ReadLimitedOffers(reply, OwnMarketId());
    co_return !reply.IsNull();
}

Task<bool> ShopManager::FetchShopConfiguration() {
    const JsonNode reply = co_await OrNull(data::FetchObject("/api/shop/configuration/"));
    if (reply.IsNull()) co_return false;
    data::Field<data::StarterPackDuration>().SetValue(server::GetString(reply, "starter_pack_duration"));
    co_return true;
}

// The arguments are taken by value because the coroutine may go on after the caller's own objects
// are gone.
Task<bool> ShopManager::PurchaseWithoutCash(ShopPackage package, payment::ShopPackageType type, Action onWalletRead) {
    data::Overlay().StartShowingLoadingOverlay();
    const payment::PurchaseResult result = co_await payment::Payments().PurchaseAsync(
        {package.id, {payment::CostKind::InGameCurrency, package.price}, type});
    // Stopped before the result is handled, so a message doesn't have to share the screen with a
    // running overlay.
    data::Overlay().StopShowingLoadingOverlay();
    result.Succeeded() ? TakeInPurchase(onWalletRead) : ExplainRefusal(result.outcome);
    // Does not wait for the wallet. A caller that needs the new balance must use onWalletRead.
    co_return result.Succeeded();
}

Task<bool> ShopManager::PurchaseWithMoney(ShopPackage package, payment::ShopPackageType type, Action onWalletRead) {
    data::Overlay().StartShowingLoadingOverlay();
    // Tells only whether it worked, so no exact reason can be given below.
    const bool wasBought = co_await purchaseFlow_->Purchase(package, type);
    data::Overlay().StopShowingLoadingOverlay();
    if (wasBought) {
        TakeInPurchase(onWalletRead);
    } else {
        Log::Info("[Shop_Page]: Purchase Failed");
        foundation::Events().Propagate(foundation::micro_events::ShopPurchaseFailEvent(), this);
        // Failed has no case of its own. It takes the default branch, which also refreshes the
        // wallet in case the payment went through after all.
        ExplainRefusal(payment::PurchaseOutcome::Failed);
    }
    co_return wasBought;
}

}  // namespace dezaz::shop::legacy
