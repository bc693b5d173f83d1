/*
 * Draws a package's buy button and carries a click through to its result. The base class settles
 * what the button shows, blocks a second click and announces the outcome; the subclasses supply
 * the purchase and, where needed, the look of the offer and the bookkeeping after a success. One
 * subclass pays through PurchaseAsync, and the other two open the preview popup and take its
 * result as their own.
 */
#include "shop/packages/purchase/PurchaseButtonPresenters.h"

#include "engine/base/Log.h"
#include "server/support/Utility.h"
#include "shop/feature/catalogue/ShopRequesters.h"
#include "shop/feature/preview/PurchasePreviewPopup.h"
#include "shop/feature/texts/TextProvider.h"
#include "shop/packages/purchase/BoughtState.h"
#include "shop/packages/purchase/PurchaseHandler.h"
#include "shop/packages/views/PurchaseButtonUnityViewAttribute.h"

namespace dezaz::shop::packages {

void PurchaseButtonPresenter::Present() {
    if (!package.HasAttribute<ShopPackagePurchaseButtonAttribute>()) return;
    // Stays false in a preview, which therefore does not draw the notice for a bought package.
    isBought = registry.showing == Showing::Card && IsBought(package);
    View().purchaseButton->SetListener(this, &PurchaseButtonPresenter::OnClick);
    shop.OnShopModeSwitchEvent.Connect(this, &PurchaseButtonPresenter::Draw);
    Draw();
    View().SetActivationState(true);
}

PurchaseButtonUnityViewAttribute& PurchaseButtonPresenter::View() const {
    return registry.View<PurchaseButtonUnityViewAttribute>();
}

void PurchaseButtonPresenter::Draw() {
    if (shop.IsInGiftMode() && !package.IsGiftable())
        return View().ApplyNotice(TextOf("not_giftable_purchase_button_text"));
    // Skipped in gift mode, so that a player who has bought the package can still give it away.
    if (!shop.IsInGiftMode() && isBought) return View().ApplyNotice(TextOf("bought_package_text"));
    DrawOffer();
}

void PurchaseButtonPresenter::DrawOffer() {
    View().ApplyCost(package);
}

Task<> PurchaseButtonPresenter::OnClick() {
    if (std::exchange(isPurchasing_, true)) co_return;
    // An Error leaves this value in place, so a purchase that threw ends like a cancelled one: no
    // event, and the button accepts clicks again.
    PurchaseResult result = PurchaseResult::Cancelled;
    try {
        result = co_await Purchase();
    } catch (const Cancelled&) {
    } catch (const Error& failure) {
        Log::Exception(failure);
    }
    // A preview is on its way out after an answer, and must not sell again meanwhile.
    isPurchasing_ = registry.showing == Showing::Preview && result != PurchaseResult::Cancelled;
    if (result == PurchaseResult::Cancelled) co_return;
    // Comes before the redraw and the last check because it may set isBought, which both read.
    if (result == PurchaseResult::Success) OnPurchased();
    registry.PurchaseEndedEvent.Emit(result);
    Draw();
    if (isBought) registry.PackageReachesLimitOfPurchaseEvent.Emit();
}

void GemAndCoinPurchaseButtonPresenter::Present() {
    if (package.GetWatchAdCost())
        shop.UpdateWatchAdsButtonState.Connect(this, &GemAndCoinPurchaseButtonPresenter::RefreshWatchAdState);
    PurchaseButtonPresenter::Present();
}

void GemAndCoinPurchaseButtonPresenter::DrawOffer() {
    const WatchAdCost* videos = package.GetWatchAdCost();
    if (!videos) return PurchaseButtonPresenter::DrawOffer();
    if (videos->amount > 0) return View().ApplyWatchAdAvailableVisuals(videos->amount, package.Visuals());
    // With a time that has passed the clock stands at zero: asking again at once would never end.
    const bool isAhead = videos->nextAdTime > server::Utility::GetDateTimeUtc();
    // At 12:00 with the next video at 12:05 a refresh is passed along; from 12:05 on it is an
    // empty action.
    View().ApplyWatchAdCooldown(
        videos->nextAdTime,
        isAhead ? Action(Bind(this, &GemAndCoinPurchaseButtonPresenter::RefreshWatchAdState)) : Action());
}

Task<PurchaseResult> GemAndCoinPurchaseButtonPresenter::Purchase() {
    // Passes a share in the shop and a copy of the package, so the payment does not lean on this
    // presenter's own references.
    return PurchaseAsync(registry.shop, package);
}

void GemAndCoinPurchaseButtonPresenter::OnPurchased() {
    // Reaches the connected video buttons of the shop, this one included, and each asks for the
    // availability anew.
    if (package.GetWatchAdCost()) shop.UpdateWatchAdsButtonState.Emit();
}

Task<> GemAndCoinPurchaseButtonPresenter::RefreshWatchAdState() {
    const Result<WatchAdCost> videos = co_await RequestWatchVideoAvailability();
    // A failed request leaves the old count and the drawn button as they were.
    if (!videos) co_return;
    *package.GetWatchAdCost() = *videos;
    Draw();
}

Task<PurchaseResult> RotationalPurchaseButtonPresenter::Purchase() {
    return OpenPurchasePreviewPopup(shop, package);
}

void RotationalPurchaseButtonPresenter::OnPurchased() {
    // A gift does not make the package bought, and an earlier true is kept.
    isBought |= !shop.IsInGiftMode();
}

void LimitedPurchaseButtonPresenter::Present() {
    registry.OfferStartedEvent.Connect(this, [this] { Draw(); });
    registry.OfferFinishedEvent.Connect(this, [this] { Draw(); });
    PurchaseButtonPresenter::Present();
}

void LimitedPurchaseButtonPresenter::DrawOffer() {
    PurchaseButtonPresenter::DrawOffer();
    const auto* window = package.GetAttribute<OfferTimeWindowAttribute>();
    const DateTime now = server::Utility::GetDateTimeUtc();
    // No window means open. From 10:00 to 12:00, a click is possible at 10:00 and no longer at
    // 12:00, the same bounds the timer uses.
    const bool isOpen = !window || (now >= window->startTime && now < window->endTime);
    View().SetPurchaseButtonInteractable(isOpen && !package.IsSoldOut());
}

Task<PurchaseResult> LimitedPurchaseButtonPresenter::Purchase() {
    return OpenPurchasePreviewPopup(shop, package);
}

void LimitedPurchaseButtonPresenter::OnPurchased() {
    // Both counts stop at 0. When the player has one purchase left, 1 becomes 0 and IsBought then
    // reports the limit as reached.
    if (auto* purchases = package.GetAttribute<PlayerPurchasesAttribute>()) {
        if (purchases->playerPurchasedLimitCount > 0) --purchases->playerPurchasedLimitCount;
        if (purchases->totalPurchaseLimitCount > 0) --purchases->totalPurchaseLimitCount;
    }
    isBought = IsBought(package);
}

}  // namespace dezaz::shop::packages
