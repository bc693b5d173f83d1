/*
 * Fills one purchase button with an emote's picture and price, and hands a tap on to the callback
 * given to Setup.
 */
#include "match/emotes/EmotePurchaseButtonPresentation.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::match {

REFLECT(EmotePurchaseButtonPresentation, Base(Component), button, emoteImage, currencyAmountText, currencyImage)

void EmotePurchaseButtonPresentation::Setup(std::string emoteId, std::string emoteName, int currencyAmount,
                                            Sprite currencyIcon, Sprite emoteIcon, OnClick onClick) {
    currencyAmountText->SetText(PersianNumber(currencyAmount));
    currencyImage->SetSprite(std::move(currencyIcon));
    emoteImage->SetSprite(std::move(emoteIcon));
    // The strings are copied into the listener because it outlives this call. The callback takes
    // the name before the id, the reverse of Setup, and both are strings, so the compiler would
    // not notice a swap.
    button->onClick.Connect(this, [=] { Call(onClick, emoteName, emoteId); });
}

void EmotePurchaseButtonPresentation::MarkAsTooDear() {
    button->SetInteractable(false);
    emoteImage->SetColor({1, 1, 1, 0.45f});
    currencyAmountText->SetColor({0.9f, 0.1f, 0.1f, 1});
}

}  // namespace dezaz::match
