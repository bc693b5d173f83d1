/*
 * Holds the behaviour of those attribute views that do more than keep references. Showing methods
 * switch labels or start motions, and ResetView() brings a view back to its waiting state by
 * emptying placements or rewinding animators.
 */
#include "shop/packages/views/AttributeViews.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/Layout.h"

namespace dezaz::shop::packages {

// No reference in these lists is marked optional, and the methods below use theirs without a
// check.
REFLECT(ShopPackageBackgroundUnityViewAttribute, Base(ShopAttributeUnityView), backgroundImage)
REFLECT(BadgeUnityViewAttribute, Base(ShopAttributeUnityView), badgeText, backgroundImage)
REFLECT(NotificationBadgeUnityViewAttribute, Base(ShopAttributeUnityView))
REFLECT(DiscountBadgeUnityViewAttribute, Base(ShopAttributeUnityView), backgroundImage, discountPercentageText)
REFLECT(ShopPackageInfoUnityViewAttribute, Base(ShopAttributeUnityView), infoButton, infoButtonImage)
REFLECT(ShopPackageNameUnityViewAttribute, Base(ShopAttributeUnityView), packageNameText)
REFLECT(ItemAmountUnityViewAttribute, Base(ShopAttributeUnityView), mainAmountText, nonBonusAmountText,
        nonBonusAmountContainer, whiteColor, goldenColor)
REFLECT(LimitedOfferTimerUnityView, Base(ShopAttributeUnityView), timerTitleText, remainingTimeText, countdown,
        visibleUntilText, backgroundImage)
REFLECT(ShopPackageRotationCountUnityAttributeView, Base(ShopAttributeUnityView), turnTitleText, rotationTurnText,
        background, turnIcon)
REFLECT(SupportUnityViewAttribute, Base(ShopAttributeUnityView), purchaseTypeViewPlacement, supportTypeViewPlacement)
REFLECT(SoldOutBannerUnityView, Base(ShopAttributeUnityView), soldOutBannerImage, stumblingAnimator)
REFLECT(ShopPackageItemsSectionUnityViewAttribute, Base(ShopAttributeUnityView))

void LimitedOfferTimerUnityView::ShowCountDownTimer(const std::string& title) {
    // Switches the labels only. The counting itself belongs to countdown, which is not touched
    // here.
    timerTitleText->SetText(title);
    timerTitleText->SetActive(true);
    remainingTimeText->SetActive(true);
    visibleUntilText->SetActive(false);
}

void LimitedOfferTimerUnityView::SetVisibleUntilText(const std::string& text) {
    visibleUntilText->SetText(text);
    timerTitleText->SetActive(false);
    remainingTimeText->SetActive(false);
    visibleUntilText->SetActive(true);
}

void SupportUnityViewAttribute::ResetView() {
    ShopAttributeUnityView::ResetView();
    // Both placements are emptied, so that the next package does not add its views to those of the
    // last one.
    purchaseTypeViewPlacement->DestroyChildren();
    supportTypeViewPlacement->DestroyChildren();
}

void SoldOutBannerUnityView::ResetView() {
    ShopAttributeUnityView::ResetView();
    // Leaves the banner at the stamp's starting scale of 2. PlayShowingAnimation() brings it down
    // to 1.
    stumblingAnimator->ResetAnimation();
}

void ShopPackageItemsSectionUnityViewAttribute::PlayShowingAnimation() {
    constexpr float delayBetweenItems = 0.08f;
    // Places the items now, because each hop takes the item's current position as its resting
    // place.
    Layout::Now(GetObject());
    int itemsBefore = GetObject().ChildCount();
    for (SceneObject* item : GetObject().Children()) {
        // Counts down, so the last child comes first: three items wait 0.16, 0.08 and 0 seconds.
        // RevealItem() has already set their scale to 0, so they stay invisible while they wait.
        RevealItem(*item).SetDelay(delayBetweenItems * static_cast<float>(--itemsBefore));
    }
}

void ShopPackageItemsSectionUnityViewAttribute::ResetView() {
    // Goes over a copy, since detaching an item changes the list of children.
    for (SceneObject* item : std::vector(GetObject().Children())) {
        item->SetActive(false);
        // Detached as well as destroyed, so that the old items no longer count as children when
        // new ones are laid out and revealed.
        item->SetParent(nullptr);
        item->Destroy();
    }
    ShopAttributeUnityView::ResetView();
}

}  // namespace dezaz::shop::packages
