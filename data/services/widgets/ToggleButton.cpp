/*
 * Holds an on/off state and shows it by the place of a knob and the fill of an image. ShowState
 * does all the drawing from isOn, so callers set isOn first and then choose a slide or a jump. The
 * callback is told only of flips, not of Setup or SetIsOnWithoutNotice.
 */
#include "data/services/widgets/ToggleButton.h"

#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {
namespace {

constexpr float toggleSlideSeconds = 0.4f;

}  // namespace

REFLECT(ToggleButton, Base(Component), fillerImage, offPosition, onPosition, handlerTransform, isOn, isActive,
        Operation(OnToggleButton), Operation(OnChangeToggleButton))

void ToggleButton::Setup(bool on, bool active, Callback<bool> onChanged) {
    isOn = on;
    isActive = active;
    onChange = std::move(onChanged);
    ShowState(0);
}

void ToggleButton::OnToggleButton() {
    SetIsOnWithoutNotice(!isOn);
    Call(onChange, isOn);
}

void ToggleButton::OnChangeToggleButton() {
    isOn = !isOn;
    Call(onChange, isOn);
}

void ToggleButton::SetIsOnWithoutNotice(bool on) {
    isOn = on;
    ShowState(toggleSlideSeconds);
}

void ToggleButton::OnEnabled() {
    StartRoutine(PlaceKnobAfterLayout());
}

// Reads isOn only after the wait, so a Setup made in the meantime is what gets shown.
Routine ToggleButton::PlaceKnobAfterLayout() {
    for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame();
    ShowState(0);
}

// The knob and its two markers share a parent, so the knob stays on its track while a popup scales or slides.
void ToggleButton::ShowState(float seconds) {
    const Vec2 place = (isOn ? onPosition : offPosition)->GetTransform().LocalPosition();
    const float fill = isOn ? 1 : 0;
    // A slide still running would go on moving the knob away from the place set below.
    Tweens::KillAll(handlerTransform.Get());
    Tweens::KillAll(fillerImage.Get());
    if (seconds > 0) {
        Tweens::LocalMove(*handlerTransform, place, seconds);
        Tweens::Fill(*fillerImage, fill, seconds);
    } else {
        handlerTransform->GetTransform().SetLocalPosition(place);
        fillerImage->SetFillAmount(fill);
    }
}

}  // namespace dezaz::data
