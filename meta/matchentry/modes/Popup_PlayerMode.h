#pragma once

#include "data/services/messages/PatientPopup.h"
#include "meta/matchentry/modes/ServerModeChoice.h"

namespace dezaz::meta {

class DiscountBannerUnityView;
class EntryPriceView;
class MatchEntry;

// In a match with a game master: his seat, or a player's?
class Popup_PlayerMode final : public data::PatientPopup {
public:
    Popup_PlayerMode* Setup(MatchEntry& entry, ServerModeChoice serverModeChoice);

    void OnGodButtonPressed();
    void OnPlayerButtonPressed();
    void OnHintButtonClick();

private:
    REFLECTED(Popup_PlayerMode)

    void ShowCosts();

    Ref<EntryPriceView> godPrice;
    Ref<EntryPriceView> playerPrice;
    Ref<DiscountBannerUnityView> discountBannerView;

    Ref<MatchEntry> entry_;
    ServerModeChoice _serverModeChoice{};
};

// What the two seats mean.
class Popup_PlayerModeHint final : public foundation::BasePopup {
public:
    void Setup(Action onClose);
    void ClosePopup();

private:
    Action onClose_;
};

}  // namespace dezaz::meta
