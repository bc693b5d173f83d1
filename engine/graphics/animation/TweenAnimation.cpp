/*
 * Runs one tween described by the component's fields. Prepared builds it on first need, Value
 * reads the property's present state for an end left out, and Show writes each step back to the
 * object.
 */
#include "engine/graphics/animation/TweenAnimation.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Graphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz {

REFLECT(TweenAnimation, property_, from_, to_, duration_, delay_, ease_, loops_, loopType_, realTime_, autoPlay_,
        onComplete, Operation(Play), Operation(Restart), Operation(Pause), Operation(Rewind))

void TweenAnimation::SetDelay(float seconds) {
    delay_ = seconds;
    // The field serves a tween built later, this call one that exists already.
    tween_.SetDelay(seconds);
}

void TweenAnimation::Restart() {
    Prepared().Restart();
    // Shown at once, or the object would keep its resting look during the delay. Prepared has
    // filled from_ by now.
    Show(*from_);
}

void TweenAnimation::OnCreated() {
    // A tween started before this hook is left to run on.
    if (autoPlay_ && !tween_.IsActive()) Restart();
}

const Tween& TweenAnimation::Prepared() {
    if (tween_.IsActive()) return tween_;
    // Kept in the fields, so that a copy made in mid-flight still knows both ends.
    from_ = from_.value_or(Value());
    to_ = to_.value_or(Value());
    tween_ = Tweens::FromTo(this, *from_, *to_, duration_, [this](Vec2 value) { Show(value); });
    // Kept after its end, so that Restart and Rewind can use it again.
    tween_.SetEase(ease_).SetDelay(delay_).SetLoops(loops_, loopType_).KeepWhenComplete();
    tween_.OnComplete([this] { onComplete.Emit(); });
    if (realTime_) tween_.InRealTime();
    return tween_;
}

Vec2 TweenAnimation::Value() const {
    if (property_ == TweenProperty::Scale) return GetTransform().Scale();
    if (property_ == TweenProperty::Move) return offset_;
    if (property_ == TweenProperty::Rotate) return {GetTransform().Rotation(), 0};
    if (const auto* group = GetObject().GetComponent<CanvasGroup>()) return {group->Alpha(), 0};
    const auto* graphic = GetObject().GetComponent<Graphic>();
    Expect(graphic, "{} has nothing to fade", GetObject().Path());
    return {graphic->Alpha(), 0};
}

void TweenAnimation::Show(Vec2 value) {
    Transform& transform = GetTransform();
    if (property_ == TweenProperty::Scale) return transform.SetScale(value);
    if (property_ == TweenProperty::Rotate) return transform.SetRotation(value.x);
    if (property_ == TweenProperty::Move) {
        // Adds only the change in offset, so moves made by others survive: from offset 4 to 6, a
        // position of 9 becomes 11.
        return transform.SetAnchoredPosition(transform.AnchoredPosition() + (value - std::exchange(offset_, value)));
    }
    if (auto* group = GetObject().GetComponent<CanvasGroup>()) return group->SetAlpha(value.x);
    if (auto* graphic = GetObject().GetComponent<Graphic>()) graphic->SetAlpha(value.x);
}

}  // namespace dezaz
