/*
 * Previews goods before they are paid for and passes the press on to the action given to Setup,
 * without buying anything itself. The owner then calls PurchaseFailed, which allows another press,
 * or PurchaseSuccessful, which turns the popup into a celebration.
 */
#include "shop/legacy/Popup_CosmeticPurchasePreview.h"

#include "data/items/ItemPresentation.h"
#include "data/items/SupporterBannerService.h"
#include "data/services/sound/SoundType.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/UiSound.h"
#include "shop/legacy/cards/CardPieces.h"

namespace dezaz::shop::legacy {
namespace {

const char* PreviewTitleOf(std::string_view rewardType) {
    if (rewardType == "avatar") return "خرید آواتار";
    if (rewardType == "sticker") return "خرید استیکر";
    if (rewardType == "coupon") return "خرید کوپن";
    // A type not named here gets the general title.
    return rewardType == "package" ? "خرید بسته" : "خرید";
}

}  // namespace

REFLECT(Popup_CosmeticPurchasePreview, Base(foundation::BasePopup), title, framing, picture, bustPosition,
        purchaseButton, continueText, rays, Operation(OnPressPurchase))

void Popup_CosmeticPurchasePreview::Setup(const Goods& goods, Action requestToPurchase) {
    requestToPurchase_ = std::move(requestToPurchase);
    hasSupporter_ = goods.hasSupporter;
    title->SetText(PreviewTitleOf(goods.rewardType));
    picture->Present(goods.picture);
    // Other goods stay where the scene has put them.
    if (goods.rewardType == "avatar") picture->GetTransform().SetAnchoredPosition(bustPosition);
    purchaseButton->Show(ToPersianDigits(goods.price), goods.currency);
}

void Popup_CosmeticPurchasePreview::OnPressPurchase() {
    // Sets the flag and reads its old value in one step: the first press gets false and goes on, a
    // second gets true and stops. After a success the flag stays set.
    if (std::exchange(alreadyPressed_, true)) return;
    foundation::PlayUiSound(data::SoundType::OpenPopup);
    requestToPurchase_();
}

void Popup_CosmeticPurchasePreview::PurchaseSuccessful() {
    purchaseButton->SetActive(false);
    // At once, so that the frame doesn't hold back touches while it fades.
    framing->SetBlocksTouches(false);
    Tweens::Fade(*framing, 0, 0.3f);
    continueText->SetActive(true);
    rays->SetActive(true);
    Tweens::Rotate(*rays, -170, 12).SetEase(Ease::OutSine);
    Tweens::Scale(picture->GetObject(), 2, 0.6f).SetEase(Ease::OutBack);
    foundation::PlayUiSound(data::SoundType::BuySticker);
    // Comes last, with the celebration already under way however the banner fares.
    if (hasSupporter_)
        RunLoggingFailure(
            [] { foundation::ServiceLocator::Find<data::SupporterBannerService>().PresentSubmitPanel(); });
}

}  // namespace dezaz::shop::legacy
