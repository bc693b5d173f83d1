/*
 * Declares the parts from which a package's card is put together. Most are plain holders of
 * references that other code fills with texts and pictures. Some add behaviour through two hooks
 * of the base: PlayShowingAnimation() for the entrance and ResetView() for the return to the
 * waiting state.
 */
#pragma once

#include "data/services/widgets/CountdownLabel.h"
#include "engine/graphics/Label.h"
#include "engine/ui/widgets/Button.h"
#include "shop/packages/assets/ShopImage.h"
#include "shop/packages/views/Animators.h"
#include "shop/packages/views/ShopAttributeUnityView.h"

namespace dezaz::shop::packages {

struct ShopPackageBackgroundUnityViewAttribute final : ShopAttributeUnityView {
    Ref<ShopImage> backgroundImage;
};

struct BadgeUnityViewAttribute final : ShopAttributeUnityView {
    Ref<Label> badgeText;
    Ref<ShopImage> backgroundImage;
};

// The dot of a package that the player has not seen.
struct NotificationBadgeUnityViewAttribute final : ShopAttributeUnityView {
    // Plain data that the view itself does not read. It is absent from the reflected fields, so
    // code has to set it.
    std::string notificationIdentifier;
};

struct DiscountBadgeUnityViewAttribute final : ShopAttributeUnityView {
    Ref<ShopImage> backgroundImage;
    Ref<Label> discountPercentageText;
};

struct ShopPackageInfoUnityViewAttribute final : ShopAttributeUnityView {
    Ref<Button> infoButton;
    Ref<ShopImage> infoButtonImage;
};

struct ShopPackageNameUnityViewAttribute final : ShopAttributeUnityView {
    Ref<Label> packageNameText;
};

struct ItemAmountUnityViewAttribute final : ShopAttributeUnityView {
    Ref<Label> mainAmountText;
    Ref<Label> nonBonusAmountText;
    Ref<SceneObject> nonBonusAmountContainer;
    // Both colours are reflected fields, so these values are only defaults.
    Color whiteColor = Color::White();
    Color goldenColor{1, 0.78f, 0.2f};
};

struct LimitedOfferTimerUnityView final : ShopAttributeUnityView {
    // The title with the time, or else one text in the place of both.
    void ShowCountDownTimer(const std::string& title);
    // Each of the two calls undoes the other's choice of labels, so they may follow one another in
    // any order.
    void SetVisibleUntilText(const std::string& text);

    Ref<Label> timerTitleText;
    Ref<Label> remainingTimeText;
    // A reference apart from the label, because showing the label and running the count are
    // separate steps.
    Ref<data::CountdownLabel> countdown;
    Ref<Label> visibleUntilText;
    Ref<ShopImage> backgroundImage;
};

struct ShopPackageRotationCountUnityAttributeView final : ShopAttributeUnityView {
    Ref<Label> turnTitleText;
    Ref<Label> rotationTurnText;
    Ref<ShopImage> background;
    Ref<ShopImage> turnIcon;
};

struct SupportUnityViewAttribute final : ShopAttributeUnityView {
    // Empties both placements below, so views put there do not outlive a reset.
    void ResetView() override;

    Ref<SceneObject> purchaseTypeViewPlacement;
    Ref<SceneObject> supportTypeViewPlacement;
};

struct SoldOutBannerUnityView final : ShopAttributeUnityView {
    // PlayAnimation() rewinds first, so a repeated call stamps again from the large scale.
    void PlayShowingAnimation() override { stumblingAnimator->PlayAnimation(); }
    void ResetView() override;

    Ref<ShopImage> soldOutBannerImage;
    Ref<StumblingAnimator> stumblingAnimator;
};

// Holds a package's items, which stay invisible until they hop in one after another.
class ShopPackageItemsSectionUnityViewAttribute final : public ShopAttributeUnityView {
public:
    // The view's own object is the placement. Whatever is put under it counts as an item: it is
    // revealed with the others and destroyed by ResetView().
    SceneObject& GetItemsSectionViewPlacement() const { return GetObject(); }
    void PlayShowingAnimation() override;
    void ResetView() override;
};

}  // namespace dezaz::shop::packages
