/*
 * Fills the card of a shop package and decides whether it can be pressed. Setup copies the
 * package, sets the decorations and the picture, and then passes the answer of ShowPrice to
 * SetBuyable. A press plays a sound, reports itself and runs the caller's action; the purchase
 * itself happens elsewhere.
 */
#include "shop/legacy/cards/ShopPackagePresenter.h"

#include "data/items/ItemPresentation.h"
#include "data/services/sound/SoundType.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/UiSound.h"
#include "shop/legacy/PurchaseReports.h"
#include "shop/legacy/cards/CardPieces.h"

namespace dezaz::shop::legacy {

REFLECT(ShopPackagePresenter, button, purchaseButton, itemImage, goldBgThreshold, Optional(goldBackground),
        Optional(mostPopularBadge), Optional(bestSellingBadge), Optional(amountText), Optional(usualAmount),
        Optional(displayAmountText), supporterMark)

void ShopPackagePresenter::Setup(const ShopPackage& package, Action onPurchase) {
    // Kept as a copy because ShowPrice reads it again later, for instance when a limited offer
    // starts.
    packageData = package;
    // The decorations are optional parts of a card, so one that is not set is skipped.
    const auto show = [](const Ref<SceneObject>& object, bool isShown) {
        if (object) object->SetActive(isShown);
    };
    // The threshold itself counts: with 100, a price of 100 gets the gold background and 99 does
    // not.
    show(goldBackground, static_cast<float>(package.price) >= goldBgThreshold);
    show(bestSellingBadge, package.badgeName == "Best Selling");
    show(mostPopularBadge, package.badgeName == "Most Popular");
    show(usualAmount, package.IsPackageDiscounted());
    // A card with either amount label needs at least one item in the package, since front() on an
    // empty list is undefined.
    if (amountText) amountText->SetText(ToPersianDigits(package.items.front().amount));
    if (displayAmountText) displayAmountText->SetText(ToPersianDigits(package.items.front().displayAmount));
    itemImage->Present(PictureOf(package.Kind(), package.imageId));
    supporterMark->Show(package.support_type);
    SetBuyable(ShowPrice());
    // The action is captured by value because the press comes long after Setup has returned.
    button->SetListener(this, [onPurchase] {
        foundation::PlayUiSound(data::SoundType::OpenPopup);
        ReportPurchasePress();
        onPurchase();
    });
}

void ShopPackagePresenter::SetBuyable(bool isBuyable) {
    button->SetInteractable(isBuyable);
    // The skin follows the same flag as the button, so a grey price means that a press does
    // nothing.
    purchaseButton->GetObject().GetComponent<Image>()->SetSkin(isBuyable ? "greenSmall" : "grey");
}

bool ShopPackagePresenter::ShowPrice() {
    const std::string price = ToPersianDigits(packageData.price);
    const bool isOwned = IsExistsInInventory(packageData.Kind(), packageData.imageId);
    if (IsCurrency(packageData.Kind())) {
        // Currency is sold for money, so the price gets the sign for toman and no currency icon.
        purchaseButton->Show(price + " ت");
    } else if (isOwned) {
        purchaseButton->Show("خریداری شده");
    } else {
        // Avatars and stickers cost coins or gems; the first item's currency chooses the icon.
        purchaseButton->Show(price, packageData.items.front().currencyType);
    }
    return !isOwned;
}

}  // namespace dezaz::shop::legacy
