/*
 * Opens a larger preview of one package and hands back how the purchase in it ended.
 * OpenPurchasePreviewPopup chooses a template by package and mode, opens the popup from it and
 * returns the task that Present takes from answer_. That task is resolved by the registry's
 * purchase event or, if the popup is destroyed before one, as cancelled.
 */
#include "shop/feature/preview/PurchasePreviewPopup.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Template.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "shop/packages/presenters/PresenterRegistry.h"

namespace dezaz::shop::packages {
namespace {

// The mode matters for currency alone; other packages get the same template whether bought or
// gifted.
const char* PreviewTemplateOf(const ShopPackageModel& package, ShopMode mode) {
    if (package.Kind() == PackageKind::Currency) {
        return mode == ShopMode::Gifting ? "GiftingCurrencyShopPackagePurchasePreviewPopup"
                                         : "CurrencyShopPackagePurchasePreviewPopup";
    }
    if (package.Kind() == PackageKind::Limited) {
        // Seven items or more take the template for many, three to six the plain one, and fewer
        // than three the one for a single item.
        if (package.Items().size() > 6) return "LimitedShopPackageWithManyItemsPurchasePreviewPopup";
        return package.Items().size() >= 3 ? "LimitedShopPackagePurchasePreviewPopup"
                                           : "LimitedShopPackageWithSingleItemPurchasePreviewPopup";
    }
    // A package without a main item is treated as a coupon, which has no case here and so reaches
    // the default.
    switch (package.MainItem() ? package.MainItem()->kind : ItemKind::CouponCurrency) {
        case ItemKind::Avatar: return "AvatarShopPackagePurchasePreviewPopup";
        case ItemKind::Sticker: return "StickerShopPackagePurchasePreviewPopup";
        case ItemKind::DecorativeChair: return "DecorativeShopPackagePurchasePreviewPopup";
        case ItemKind::TableItem: return "TableItemShopPackagePurchasePreviewPopup";
        default: return "CouponShopPackagePurchasePreviewPopup";
    }
}

}  // namespace

REFLECT(PurchasePreviewPopup, Base(foundation::BasePopup), shopPackageUnityView)

Task<PurchaseResult> OpenPurchasePreviewPopup(Shop& shop, const ShopPackageModel& package) {
    const Template stored = Template::Find(PreviewTemplateOf(package, shop.Mode()));
    return Ref(foundation::Popups().OpenPopup<PurchasePreviewPopup>(stored, nullptr))->Present(shop, package);
}

Task<PurchaseResult> PurchasePreviewPopup::Present(Shop& shop, const ShopPackageModel& package) {
    shopPackageUnityView->ResetAttributeView();
    PresenterRegistry& registry = PresenterRegistry::Present(shop, package, *shopPackageUnityView, Showing::Preview);
    registry.PurchaseEndedEvent.Connect(this, [this](PurchaseResult result) {
        // Resolved before Dismiss, since the closing ends in OnDestroyed, whose cancelled answer
        // must come second.
        answer_.Resolve(result);
        Dismiss();
    });
    shopPackageUnityView->PlayShowingAnimation();
    return answer_.GetTask();
}

void PurchasePreviewPopup::OnDestroyed() {
    // After a purchase this is a second answer, and the first one stands; without a purchase it
    // frees the caller from waiting forever.
    answer_.Resolve(PurchaseResult::Cancelled);
    BasePopup::OnDestroyed();
}

}  // namespace dezaz::shop::packages
