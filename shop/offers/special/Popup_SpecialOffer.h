/*
 * Declares the special offer popup: references to the scene's widgets, a copy of the offer on show
 * and the task of its purchase. Setup is the way in; the private methods follow from the fetch,
 * the countdown and the buy button.
 */
#pragma once

#include "engine/async/Task.h"
#include "foundation/ui/BasePopup.h"
#include "shop/offers/special/SpecialOfferData.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::shop::offers {

class Popup_SpecialOffer final : public foundation::BasePopup {
public:
    // Fetches the offer anew and shows it.
    void Setup();

private:
    REFLECTED(Popup_SpecialOffer)

    void OnOfferFetched();
    void SetPopupData();
    void ShowArt();
    Task<> OnOfferEnded();
    void CloseAfterMessage(const char* message);
    void Purchase();
    Task<> AwaitPurchase();

    Ref<SceneObject> contentsParent;
    Ref<SceneObject> itemsParent;
    Ref<Button> buyButton;
    Ref<Label> realValue;
    Ref<Label> discountedValue;
    Ref<data::CountdownLabel> timeLeft;
    Ref<Image> background;
    Ref<Image> title;
    Ref<Label> plainTitle;
    Ref<Image> titleBackground;
    Ref<Image> avatarBanner;
    Ref<Label> descriptionText;
    Ref<SceneObject> saleBadgeTop;
    Ref<SceneObject> saleBadgeBottom;
    // Filled after a successful fetch. Display and purchase read this copy, since the manager may
    // drop its own at any moment.
    SpecialOfferData offer_;
    // Yields true if the offer was bought. AwaitPurchase and OnOfferEnded both wait for it.
    Task<bool> purchase_;
};

}  // namespace dezaz::shop::offers
