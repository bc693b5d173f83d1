#pragma once

#include "data/items/ItemPresentationData.h"
#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "shop/offers/advanced/ALOSpriteLoadSystem.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
class ItemPresentation;
}  // namespace dezaz::data

namespace dezaz::shop::legacy {
class PriceTag;
class SupporterMark;
}  // namespace dezaz::shop::legacy

namespace dezaz::shop::offers {

// The card of an advanced limited offer. It changes by itself when the offer starts, ends or is bought.
class ALOPresenter final : public Component {
public:
    // Shows a spinner until the pictures are there. The callback gets the picture of the reward.
    Task<> Setup(ALOModel model, std::shared_ptr<ALOSpriteLoadSystem> sprites,
                 Callback<const data::ItemPresentationData&> onPurchase);

    // The backend now has other terms than those on the card.
    Signal<> nextTurnStarted;

private:
    REFLECTED(ALOPresenter)

    void ShowTexts();
    void ShowTheme(const ALOSpriteCollection& sprites);
    data::ItemPresentationData RewardPicture(const ALOSpriteCollection& sprites) const;
    void ShowState();
    void ShowPrice(bool isBought);
    void ShowQuantity(ALOState state);
    void ShowNextOffer(ALOState state);
    void OnHelp();

    Ref<SceneObject> offerDetail, loadingMode;
    Ref<Image> backgroundImage, backgroundFadeImage, portraitImage, periodsImage, buttonDiscountBadge;
    Ref<Image> timerBackgroundImage, timerTitleImage, counterBackgroundImage, helpButton;
    Ref<Label> titleText, offerRibbonText, rewardAmountText, periodText, buttonDiscountText, priceBeforeDiscountText;
    Ref<Label> remainingTimeTitleText, remainingQuantityText, reviewStoreText, nextOfferTitleText, nextOfferText;
    Ref<SceneObject> offerRibbon, priceBeforeDiscount, nextOffer, soldOutImage;
    Ref<data::CountdownLabel> remainingTime, nextOfferTime;
    Ref<data::ItemPresentation> reward;
    Ref<Button> priceButton;
    Ref<legacy::PriceTag> priceTag;
    Ref<legacy::SupporterMark> supporterMark;
    ALOModel model_;
};

}  // namespace dezaz::shop::offers
