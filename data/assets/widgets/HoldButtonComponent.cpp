/*
 * Turns a long press into a click. While the button is pressed, Update adds up frame time and
 * fills the gauge; at holdDuration it emits OnHoldClick, flips isEnabled and changes the picture.
 * Every end of a hold goes through Reset, which empties the gauge.
 */
#include "data/assets/widgets/HoldButtonComponent.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::data {

REFLECT(HoldButtonComponent, Base(Component), buttonSprite, fillSprite, enabledSprite, disabledSprite, holdDuration,
        isEnabled, isTextChangable, enabledText, disabledText, Optional(buttonText), As(OnHoldClick, "onHoldClick"))

void HoldButtonComponent::OnPointerUp(PointerEvent&) {
    constexpr float longestTap = 0.5f;
    if (hasHoldDuration < longestTap) {
        const std::string seconds = ToPersianDigits(holdDuration);
        foundation::Toast("برای رزرو و یا لغو صحبت \n این دکمه را " + seconds + " ثانیه نگه دارید.", 1);
    }
    Reset();
}

void HoldButtonComponent::Update() {
    if (!isPressed) return;
    hasHoldDuration += Time::Delta();
    // With a holdDuration of 2, half a second fills a quarter of the gauge.
    if (hasHoldDuration < holdDuration) return fillSprite->SetFillAmount(hasHoldDuration / holdDuration);
    // Listeners run before the state and the look change.
    OnHoldClick.Emit();
    isEnabled = !isEnabled;
    buttonSprite->SetSprite(isEnabled ? enabledSprite : disabledSprite);
    // The label is optional, so an object with isTextChangable set must have one.
    if (isTextChangable) buttonText->SetText(isEnabled ? enabledText : disabledText);
    // Ends the press, so a finger that stays down does not fire again until it presses anew.
    Reset();
}

void HoldButtonComponent::Reset() {
    isPressed = false;
    hasHoldDuration = 0;
    if (fillSprite) fillSprite->SetFillAmount(0);
}

void HoldButtonComponent::ResetButton() {
    isEnabled = false;
    buttonSprite->SetSprite(disabledSprite);
    if (buttonText) buttonText->SetText(disabledText);
    Reset();
}

}  // namespace dezaz::data
