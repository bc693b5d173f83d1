/*
 * Takes a package from the buyer's click to a presented result. PurchaseAsync asks for
 * confirmation when gifting, then has Pay build the order, check that a gift can be received and
 * send the payment, with the loading overlay up meanwhile. The payment outcome is translated into
 * the shop's own result, which decides on a wallet reload and goes to both the shop and the
 * caller.
 */
#include "shop/packages/purchase/PurchaseHandler.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "engine/base/Log.h"
#include "shop/feature/gifts/SendingGifts.h"
#include "shop/payment/PaymentSystem.h"

namespace dezaz::shop::packages {
namespace {

// A price of 80 with the identifier gem becomes InGameCurrency with 80. Real money is settled
// before the identifier check, which accepts only coin and gem.
payment::Cost PaymentCostOf(const ShopPackageModel& package) {
    using enum payment::CostKind;
    const auto* listed = package.GetAttribute<ShopPackagePurchaseButtonAttribute>();
    Expect(listed, "Cost not supported");
    // Has to precede the NormalCost test, because a cost that fails that test is taken as free.
    if (const WatchAdCost* videos = package.GetWatchAdCost()) return {WatchAd, videos->amount};
    const auto* price = std::get_if<NormalCost>(&listed->cost);
    if (!price) return {Free, 0};
    const ShopPackageItem& currency = price->currency;
    if (currency.kind == ItemKind::RealCurrency) return {RealCash, currency.amount};
    Expect(currency.identifier == "coin" || currency.identifier == "gem", "Unknown currency type");
    return {InGameCurrency, currency.amount};
}

// The kind's numeric value picks the row, so the rows must keep the order of PackageKind, and a
// new kind needs a row. Gifting picks the second column: value 1 while gifting gives DailyGift.
payment::ShopPackageType PaymentTypeOf(PackageKind kind, ShopMode mode) {
    using Type = payment::ShopPackageType;
    constexpr Type types[][2] = {{Type::Currency, Type::CurrencyGift},
                                 {Type::Daily, Type::DailyGift},
                                 {Type::LimitedOffer, Type::LimitedOfferGift}};
    return types[static_cast<int>(kind)][mode == ShopMode::Gifting];
}

PurchaseResult ConvertPurchaseResult(payment::PurchaseOutcome outcome) {
    using Outcome = payment::PurchaseOutcome;
    switch (outcome) {
        case Outcome::Success: return PurchaseResult::Success;
        case Outcome::InsufficientCoin: return PurchaseResult::InsufficientCoin;
        case Outcome::InsufficientGem: return PurchaseResult::InsufficientGem;
        case Outcome::OutOfStock: return PurchaseResult::OutOfStock;
        case Outcome::PackageExpired: return PurchaseResult::PackageExpired;
        case Outcome::PackageWillComingSoon: return PurchaseResult::PackageWillComingSoon;
        case Outcome::PlayerUsageLimit: return PurchaseResult::PlayerUsageLimit;
        // An outcome without its own case becomes Failed, which also makes PurchaseAsync reload
        // the wallet.
        default: return PurchaseResult::Failed;
    }
}

Task<PurchaseResult> Pay(ShopPackageModel package, ShopMode mode) {
    const auto* sku = package.GetAttribute<ShopPackageSkuAttribute>();
    const payment::ShopPackageModel order{.id = package.Id(),
                                          .cost = PaymentCostOf(package),
                                          .type = PaymentTypeOf(package.Kind(), mode),
                                          .sku = sku ? sku->sku : ""};
    if (mode == ShopMode::Gifting) {
        const Result<bool> canGift = co_await RequestCanGift(package.Id());
        // Two different answers: the first test catches a request that failed, the second a
        // recipient who cannot be given the package.
        if (!canGift) co_return PurchaseResult::Failed;
        if (!*canGift) co_return PurchaseResult::GiftedPlayerAlreadyHaveItem;
    }
    const payment::PurchaseResult paid = co_await payment::Payments().PurchaseAsync(order);
    co_return ConvertPurchaseResult(paid.outcome);
}

}  // namespace

Task<PurchaseResult> PurchaseAsync(std::shared_ptr<Shop> shop, ShopPackageModel package) {
    // Read once and passed on, so that switching the mode during an await does not change a
    // purchase under way.
    const ShopMode mode = shop->Mode();
    if (mode == ShopMode::Gifting) {
        const bool isConfirmed = co_await ConfirmGiftingPurchase();
        if (!isConfirmed) co_return PurchaseResult::Cancelled;
    }

    // An Error in Pay leaves this as Failed, so the overlay still comes down and the result is
    // still presented.
    PurchaseResult result = PurchaseResult::Failed;
    data::Overlay().StartShowingLoadingOverlay();
    try {
        result = co_await Pay(package, mode);
    } catch (const Error& failure) {
        Log::Exception(failure);
    }
    data::Overlay().StopShowingLoadingOverlay();

    // A purchase that timed out may have gone through.
    if (result == PurchaseResult::Success || result == PurchaseResult::Failed) data::RefreshWalletAndAnnounce();
    // A failure while presenting is only logged, and the caller still gets the result of the
    // payment.
    RunLoggingFailure([&] { shop->PresentPurchaseResult(package, result, mode); });
    co_return result;
}

}  // namespace dezaz::shop::packages
