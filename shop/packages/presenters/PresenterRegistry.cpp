/*
 * Picks the presenters for a package by its kind and by where it is shown, then runs them in table
 * order against a new registry that the card holds. Plain functions are simply called, while
 * presenter classes go through Kept and stay in the registry, whose signals connect them. Daily
 * and limited cards get a button that opens a preview, and the button in the preview is the one
 * that pays.
 */
#include "shop/packages/presenters/PresenterRegistry.h"

#include <span>

#include "engine/base/Log.h"
#include "shop/packages/presenters/AttributePresenters.h"
#include "shop/packages/presenters/OfferPresenters.h"
#include "shop/packages/purchase/PurchaseButtonPresenters.h"

namespace dezaz::shop::packages {
namespace {

using Binding = void (*)(PresenterRegistry& registry);

// Gives a presenter class the shape of a Binding, so that one table can list it beside plain
// functions.
template <class T>
void Kept(PresenterRegistry& registry) {
    registry.Keep<T>();
}

constexpr Binding currencyCard[] = {
    PresentBackground,
    PresentBadge,
    PresentNotification,
    Kept<GemAndCoinPurchaseButtonPresenter>,
    Kept<DiscountBadgePresenter>,
    PresentSupport,
    PresentCurrencyItemAmount,
    PresentItemWithoutFrame,
};

constexpr Binding dailyCard[] = {
    PresentBackground,
    PresentBadge,
    PresentNotification,
    Kept<RotationalPurchaseButtonPresenter>,
    Kept<DiscountBadgePresenter>,
    PresentSupport,
    PresentCurrencyItemAmount,
    PresentItemWithoutFrame,
};

constexpr Binding limitedCard[] = {
    PresentBackground,
    PresentBadge,
    PresentNotification,
    Kept<LimitedPurchaseButtonPresenter>,
    Kept<DiscountBadgePresenter>,
    PresentSupport,
    PresentInfo,
    PresentItemsWithFrames,
    PresentName,
    Kept<SoldOutBannerPresenter>,
    Kept<RotationCountPresenter>,
    Kept<ShopPackageTimerPresenter>,
};

constexpr Binding dailyPreview[] = {
    Kept<GemAndCoinPurchaseButtonPresenter>,
    Kept<DiscountBadgePresenter>,
    PresentCurrencyItemAmount,
    PresentItemWithoutFrame,
};

constexpr Binding limitedPreview[] = {
    PresentBackground,
    PresentBadge,
    Kept<GemAndCoinPurchaseButtonPresenter>,
    Kept<DiscountBadgePresenter>,
    PresentSupport,
    PresentItemsWithFrames,
    PresentName,
    Kept<RotationCountPresenter>,
    Kept<ShopPackageTimerPresenter>,
};

// A preview of a kind other than Limited gets the daily list, Currency included. The spans point
// into arrays at namespace level, so they stay valid after the call.
std::span<const Binding> BindingsFor(PackageKind kind, Showing showing) {
    if (showing == Showing::Preview) {
        if (kind == PackageKind::Limited) return limitedPreview;
        return dailyPreview;
    }
    if (kind == PackageKind::Limited) return limitedCard;
    return kind == PackageKind::Daily ? dailyCard : currencyCard;
}

}  // namespace

PresenterRegistry& PresenterRegistry::Present(Shop& shop, const ShopPackageModel& package, ShopPackageUnityView& card,
                                              Showing showing) {
    const auto registry = std::make_shared<PresenterRegistry>(shop, package, card, showing);
    // The local pointer ends with this call, so the reference returned below relies on the card's
    // hold on the registry.
    card.Keep(registry);
    for (const Binding binding : BindingsFor(package.Kind(), showing)) RunLoggingFailure([&] { binding(*registry); });
    return *registry;
}

}  // namespace dezaz::shop::packages
