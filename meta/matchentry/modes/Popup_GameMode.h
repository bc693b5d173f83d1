/*
 * The popup that asks for a match with or without a game master; MatchEntry carries out the
 * answer.
 */
#pragma once

#include "data/services/messages/PatientPopup.h"

namespace dezaz::meta {

class DiscountBannerUnityView;
class EntryPriceView;
class MatchEntry;

// With or without a game master?
class Popup_GameMode final : public data::PatientPopup {
public:
    Popup_GameMode* Setup(MatchEntry& entry);

    void OnWithGodButtonPressed();
    void OnWithoutGodButtonPressed();
    void OnHintButtonClick();

private:
    REFLECTED(Popup_GameMode)

    void ShowCosts();
    // Runs again whenever one of the two discounts ends.
    void UpdateBanner();
    // On false the press has to be ignored.
    [[nodiscard]] bool TakeChoice();

    Ref<Button> withGodButton;
    Ref<SceneObject> disabledFlag;
    Ref<EntryPriceView> normalPrice;
    Ref<EntryPriceView> godPrice;
    Ref<DiscountBannerUnityView> discountBannerView;

    Ref<MatchEntry> entry_;
    // Taken from the data store in Setup and used again when the button is pressed.
    bool isActiveGod = false;
};

}  // namespace dezaz::meta
