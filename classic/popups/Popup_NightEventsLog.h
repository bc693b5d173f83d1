#pragma once

#include "classic/popups/AwaitedPopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::classic {

struct MorningNews;

// What the night has brought, for seven seconds.
class Popup_NightEventsLog final : public AwaitedPopup {
public:
    // The action, if there is one, follows the log; a button in the log gets there sooner.
    void Setup(const MorningNews& news, int bombedId, Action onShowGunCarrierPopup);

private:
    REFLECTED(Popup_NightEventsLog)

    Ref<Label> lastNightKilledPlayers, bombedPlayer, offlineDeadText, letterText;
    Ref<SceneObject> button;
};

// Two notices without words of their own.
class Popup_GunCarrier final : public foundation::BasePopup {};
class Popup_TavroskAwakening final : public foundation::BasePopup {};

}  // namespace dezaz::classic
