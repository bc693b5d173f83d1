/*
 * Gives widgets a shared press response: a press glides squeeze_ down, a release glides it back,
 * and Influence() applies it to the drawing alone, along with the grey of a control that is not
 * interactable. Subclasses handle the click and call AnnounceTap() themselves.
 */
#include "engine/ui/widgets/Control.h"

#include "engine/base/Global.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/DrawOrder.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/widgets/Glide.h"

namespace dezaz {

REFLECT(Control, Base(Visual), interactable_, greyWhenDisabled_, silent_, pressedScale_, Operation(SetInteractable))

Signal<Control&>& Control::Tapped() {
    return Global<Signal<Control&>>();
}

bool Control::AcceptsInput() const {
    return interactable_ && IsActiveAndEnabled() && CanvasGroup::AllowsInteraction(GetObject());
}

void Control::OnPointerDown(PointerEvent&) {
    if (AcceptsInput()) SqueezeTo(pressedScale_);
}

// Not gated by AcceptsInput(), so a control disabled during a press still springs back.
void Control::OnPointerUp(PointerEvent&) {
    SqueezeTo(1);
}

void Control::Influence(DrawState& state) const {
    if (!interactable_ && greyWhenDisabled_) state.filter.grey = 1;
    if (squeeze_ == 1) return;
    const Vec2 middle = GetTransform().LocalRect().Center();
    // Scales about the middle: with middle 50 and squeeze 0.9 the offset is 5, and 5 + 45 is 50
    // again.
    state.toWorld = state.toWorld * Affine::From(middle * (1 - squeeze_), 0, {squeeze_, squeeze_});
}

void Control::OnCreated() {
    Pointer::MakeTouchable(GetObject());
}

void Control::OnDisabled() {
    squeezing_.Stop();
    squeeze_ = 1;
}

void Control::AnnounceTap() {
    if (!silent_) Tapped().Emit(*this);
}

void Control::SqueezeTo(float scale) {
    squeezing_.Stop();
    squeezing_ = StartRoutine(Glide(squeeze_, scale, [this](float value) { SetLook(squeeze_, value); }));
}

}  // namespace dezaz
