#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {

// One amount with its icon, and a button to get more.
class WalletCurrencyPresentation final : public Component {
public:
    void Setup(int currencyAmount, Sprite icon, Action plusButtonAction, bool isPlusButtonActive);

private:
    REFLECTED(WalletCurrencyPresentation)

    Ref<Label> currencyAmountText;
    Ref<Image> currencyImage;
    Ref<Button> plusButton;
};

}  // namespace dezaz::data
