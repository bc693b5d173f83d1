/*
 * Fills the parts of a package's card or preview from its attributes. An optional part returns
 * before touching its view when its attribute is missing; otherwise it takes the view from the
 * registry, fills it and sets its activation last. registry.showing tells card from preview where
 * their pictures or item animations differ. DiscountBadgePresenter also stays connected to events
 * after Present, because gift mode and purchases change whether its badge shows.
 */
#include "shop/packages/presenters/AttributePresenters.h"

#include <cmath>

#include "data/items/SupporterBannerService.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/base/Strings.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "shop/packages/purchase/BoughtState.h"
#include "shop/packages/views/AttributeViews.h"
#include "shop/packages/views/ItemViews.h"
#include "shop/packages/views/ShopTexts.h"

namespace dezaz::shop::packages {
namespace {

// The item's own presentationType wins if it has one. Without it, an avatar is animated
// everywhere, a sticker is a still picture on the card but animated in the preview, and other
// kinds are still in both.
PresentationType PresentationInFrame(const ShopPackageItem& item, Showing showing) {
    const bool moves = item.kind == ItemKind::Avatar || (item.kind == ItemKind::Sticker && showing == Showing::Preview);
    return item.presentationType.value_or(moves ? PresentationType::Animation : PresentationType::Image);
}

}  // namespace

void PresentBackground(PresenterRegistry& registry) {
    auto& view = registry.View<ShopPackageBackgroundUnityViewAttribute>();
    const bool isCard = registry.showing == Showing::Card;
    // Visuals gives an empty address when the server chose no picture, and ShopImage then shows
    // the template's own.
    view.backgroundImage->Show(
        registry.package.Visuals().Url(isCard ? ShopPicture::PackageBackground : ShopPicture::PreviewBackground));
    view.SetActivationState(true);
}

void PresentBadge(PresenterRegistry& registry) {
    const auto* badge = registry.package.GetAttribute<ShopPackageBadgeAttribute>();
    if (!badge) return;
    auto& view = registry.View<BadgeUnityViewAttribute>();
    view.backgroundImage->Show(badge->badgeImageUrl);
    view.badgeText->SetText(badge->badgeText);
    view.SetActivationState(true);
}

void PresentNotification(PresenterRegistry& registry) {
    const auto* notification = registry.package.GetAttribute<ShopPackageNotificationAttribute>();
    // A blank identifier gets no dot, as there would be nothing to mark as seen.
    if (!notification || IsBlank(notification->notificationIdentifier)) return;
    auto& view = registry.View<NotificationBadgeUnityViewAttribute>();
    // NewPackageWatcher reads this from the view when it reports the dot as seen.
    view.notificationIdentifier = notification->notificationIdentifier;
    view.SetActivationState(true);
}

void PresentName(PresenterRegistry& registry) {
    const auto* name = registry.package.GetAttribute<ShopPackageNameAttribute>();
    if (!name) return;
    auto& view = registry.View<ShopPackageNameUnityViewAttribute>();
    view.packageNameText->SetText(name->name);
    view.SetTextColor(registry.package.Visuals().ColorOf(ShopColor::PackageName));
    view.SetActivationState(true);
}

void PresentInfo(PresenterRegistry& registry) {
    const auto* info = registry.package.GetAttribute<ShopPackageInfoAttribute>();
    if (!info) return;
    auto& view = registry.View<ShopPackageInfoUnityViewAttribute>();
    view.infoButtonImage->Show(registry.package.Visuals().Url(ShopPicture::InfoButton));
    // The captured pointer leads into a record that copies of the package share, so it stays valid
    // as long as one of them holds that record.
    view.infoButton->SetListener(
        &registry, [info] { data::OpenMessagePopup().Setup(info->packageInfoHeader, info->packageInfoDescription); });
    view.SetActivationState(true);
}

void PresentSupport(PresenterRegistry& registry) {
    const auto* supporter = registry.package.GetAttribute<ShopPackageSupporterAttribute>();
    // The service is looked up only for a package with a supporter, so a null here means that the
    // attribute is missing.
    auto* supporters = supporter ? &foundation::ServiceLocator::Find<data::SupporterBannerService>() : nullptr;
    if (!supporters) return;
    auto& view = registry.View<SupportUnityViewAttribute>();
    supporters->DressShopCard(supporter->supporterType, *view.purchaseTypeViewPlacement,
                              *view.supportTypeViewPlacement);
    // The card is dressed even when the badge is to stay hidden. Without visual configs the blank
    // default applies, which is visible.
    view.SetActivationState(registry.package.Visuals().isSupporterBadgeVisible);
}

void PresentCurrencyItemAmount(PresenterRegistry& registry) {
    const ShopPackageItem* item = registry.package.MainItem();
    // Only the first item counts, so a package led by a cosmetic shows no amount even if a
    // currency follows.
    if (!item || !item->IsCurrency()) return;
    auto& view = registry.View<ItemAmountUnityViewAttribute>();
    const auto* beforeBonus = registry.package.GetAttribute<ShopPackageWithBonusItemsAttribute>();
    // An empty list counts as no bonus, which also guards the front() below.
    const bool hasBonus = beforeBonus && !beforeBonus->items.empty();
    view.mainAmountText->SetText(AmountWithUnit(*item));
    view.mainAmountText->SetColor(hasBonus ? view.goldenColor : view.whiteColor);
    view.nonBonusAmountContainer->SetActive(hasBonus);
    // The main amount already includes the bonus: with 1200 in the item and 1000 here, 1200 is
    // shown in gold and 1000 beside it.
    if (hasBonus) view.nonBonusAmountText->SetText(ToPersianDigits(beforeBonus->items.front().amount));
    view.SetActivationState(true);
}

void PresentItemWithoutFrame(PresenterRegistry& registry) {
    auto& section = registry.View<ShopPackageItemsSectionUnityViewAttribute>();
    for (const ShopPackageItem& item : registry.package.Items()) {
        // The preview animates regardless of the item's own presentationType. On the card that
        // type decides, with a still picture as the fallback.
        const PresentationType presentation = registry.showing == Showing::Preview
                                                  ? PresentationType::Animation
                                                  : item.presentationType.value_or(PresentationType::Image);
        SceneObject& view = DisplayItem(item, presentation, section.GetItemsSectionViewPlacement());
        // Starts at no size, so the item stays unseen until something scales it up.
        view.GetTransform().SetScale(0);
        LoanItemUnityView::PresentLoanItem(item, registry.package.Visuals(), view);
    }
    section.SetActivationState(!registry.package.Items().empty());
}

void PresentItemsWithFrames(PresenterRegistry& registry) {
    auto& section = registry.View<ShopPackageItemsSectionUnityViewAttribute>();
    for (const ShopPackageItem& item : registry.package.Items()) {
        auto& frame = *Instantiate<ShopItemFrameUnityView>(section.GetItemsSectionViewPlacement());
        // Unlike the unframed items, these keep their own presentationType in the preview too.
        frame.Present(item, PresentationInFrame(item, registry.showing), AmountWithUnit(item));
        LoanItemUnityView::PresentLoanItem(item, registry.package.Visuals(), frame.GetObject());
    }
    section.SetActivationState(!registry.package.Items().empty());
}

void DiscountBadgePresenter::Present() {
    const auto* listed = package.GetAttribute<ShopPackagePurchaseButtonAttribute>();
    const auto* discounted = package.GetAttribute<ShopPackageDiscountedCostAttribute>();
    // A percentage needs both costs. Without them nothing is connected either, so Draw never runs
    // for this package.
    if (!listed || !discounted) return;
    auto& view = registry.View<DiscountBadgeUnityViewAttribute>();
    view.backgroundImage->Show(package.Visuals().Url(ShopPicture::DiscountBadge));
    view.discountPercentageText->SetText(
        "%" + ToPersianDigits(CalculateDiscountPercent(PriceOf(listed->cost), PriceOf(discounted->cost))));
    shop.OnShopModeSwitchEvent.Connect(this, &DiscountBadgePresenter::Draw);
    registry.PackageReachesLimitOfPurchaseEvent.Connect(this, &DiscountBadgePresenter::Draw);
    // The events only report later changes, so the first state has to be drawn here.
    Draw();
}

// In single precision and rounded down, so 100 to 41 is 58.
int DiscountBadgePresenter::CalculateDiscountPercent(int actualPrice, int discountedPrice) {
    // A listed cost that is free or paid with a video has a price of 0, which must not become the
    // divisor.
    if (actualPrice < 1) return 0;
    const float share =
        (static_cast<float>(actualPrice) - static_cast<float>(discountedPrice)) / static_cast<float>(actualPrice);
    // From 300 to 200 the share is 0.333, shown as 33; from 50 to free it is 1, shown as 100.
    return static_cast<int>(std::floor(share * 100));
}

void DiscountBadgePresenter::Draw() {
    // In gift mode the player's own purchases do not matter, only whether the package can be
    // given. Otherwise the badge goes once the package counts as bought.
    const bool isForSale = shop.IsInGiftMode() ? package.IsGiftable() : !IsBought(package);
    registry.View<DiscountBadgeUnityViewAttribute>().SetActivationState(isForSale);
}

}  // namespace dezaz::shop::packages
