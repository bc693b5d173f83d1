#pragma once

#include "classic/boards/options/BasePlayerOption.h"

namespace dezaz {
class Button;
class Image;
}  // namespace dezaz

namespace dezaz::classic {

// The button of the player who carries the day's gun.
class PlayerGunContent final : public BasePlayerOptionContent {
public:
    void TurnOnInteractableButton() { SetUsable(true); }
    void TurnOffInteractableButton() { SetUsable(false); }

private:
    REFLECTED(PlayerGunContent)

    void SetUsable(bool isUsable);

    Ref<Image> overlay;
    Ref<Button> btn;
};

}  // namespace dezaz::classic
