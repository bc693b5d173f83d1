/*
 * Turns a click or drag on a track into a value between two limits and shows it by moving the
 * anchors of a fill and a handle. SetValueWithoutNotify limits the value and places both; SetValue
 * calls it and emits the event if the result differs.
 */
#include "engine/ui/widgets/Slider.h"

#include <algorithm>
#include <cmath>

#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(Slider, Base(Control), minValue_, maxValue_, value_, wholeNumbers_, leftToRight_, Optional(fill_),
        Optional(handle_), onValueChanged, Operation(SetValue))

void Slider::SetValue(float value) {
    const float before = value_;
    SetValueWithoutNotify(value);
    if (value_ != before) onValueChanged.Emit(value_);
}

void Slider::SetValueWithoutNotify(float value) {
    value_ = std::max(minValue_, std::min(wholeNumbers_ ? std::round(value) : value, maxValue_));
    // For 3 in 0 to 10 the share is 0.3; growing from the right, x is 0.7 and the fill spans 0.7
    // to 1.
    const float share = maxValue_ > minValue_ ? (value_ - minValue_) / (maxValue_ - minValue_) : 0;
    const float x = leftToRight_ ? share : 1 - share;
    if (fill_) fill_->GetTransform().SetAnchors({leftToRight_ ? 0 : x, 0}, {leftToRight_ ? x : 1, 1});
    if (handle_) handle_->GetTransform().SetAnchors({x, 0.5f}, {x, 0.5f});
}

// Upright drags are left to the list that the slider lies in.
bool Slider::WantsDrag(const PointerEvent& event) const {
    const Vec2 way = event.position - event.pressPosition;
    return AcceptsInput() && std::abs(way.x) >= std::abs(way.y);
}

void Slider::OnDrag(PointerEvent& event) {
    const SceneObject& track = handle_ ? *handle_->Parent() : GetObject();
    const Rect rect = track.GetTransform().LocalRect();
    if (!AcceptsInput() || rect.width <= 0) return;
    const float x = Clamp01((event.PositionIn(track).x - rect.x) / rect.width);
    SetValue(Lerp(minValue_, maxValue_, leftToRight_ ? x : 1 - x));
}

void Slider::OnEnabled() {
    // value_ is reflected and may have been filled without the setters, so fill and handle are
    // placed here.
    SetValueWithoutNotify(value_);
}

}  // namespace dezaz
