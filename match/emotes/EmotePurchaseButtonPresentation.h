#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::match {

// One emote with its price, in a popup that offers them.
class EmotePurchaseButtonPresentation final : public Component {
public:
    using OnClick = Callback<const std::string& /*emoteName*/, const std::string& /*emoteId*/>;

    // The listeners of earlier calls stay.
    void Setup(std::string emoteId, std::string emoteName, int currencyAmount, Sprite currencyIcon, Sprite emoteIcon,
               OnClick onClick);
    // It takes no tap, and its price turns red.
    void MarkAsTooDear();
    Button& GetButton() const { return *button; }

private:
    REFLECTED(EmotePurchaseButtonPresentation)

    Ref<Button> button;
    Ref<Image> emoteImage;
    Ref<Label> currencyAmountText;
    Ref<Image> currencyImage;
};

}  // namespace dezaz::match
