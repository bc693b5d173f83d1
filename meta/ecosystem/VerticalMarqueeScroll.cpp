/*
 * Moves its object along one axis through the parent, and brings it back in from the far side
 * after it has left. Progress is kept in the anchored position itself; only the start delay has a
 * counter.
 */
#include "meta/ecosystem/VerticalMarqueeScroll.h"

#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta::ecosystem {

REFLECT(VerticalMarqueeScroll, horizontal, speed, loopGap, startDelay, onlyScrollWhenOverflowing)

void VerticalMarqueeScroll::OnEnabled() {
    waited_ = 0;
    SetPos(0);
}

void VerticalMarqueeScroll::Update() {
    const int axis = horizontal ? 0 : 1;
    const float content = GetTransform().Size()[axis];
    const float viewport = GetObject().Parent()->GetTransform().Size()[axis];
    if (onlyScrollWhenOverflowing && content <= viewport) return;
    if (waited_ < startDelay) {
        waited_ += Time::RealDelta();
        return;
    }
    const float next = CurrentPos() + speed * Time::RealDelta();
    // With content 200, gap 24 and viewport 100, the position runs to 224 and then restarts at
    // -100.
    SetPos(next >= content + loopGap ? -viewport : next);
}

float VerticalMarqueeScroll::CurrentPos() const {
    const Vec2 place = GetTransform().AnchoredPosition();
    // A growing position lowers x but raises y, so the sign flips here and again in SetPos.
    return horizontal ? -place.x : place.y;
}

void VerticalMarqueeScroll::SetPos(float position) {
    const Vec2 place = GetTransform().AnchoredPosition();
    GetTransform().SetAnchoredPosition(horizontal ? Vec2{-position, place.y} : Vec2{place.x, position});
}

}  // namespace dezaz::meta::ecosystem
