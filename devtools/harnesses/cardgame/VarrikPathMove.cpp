/*
 * Sends an object along a randomly bent path while it spins and shrinks, then fades its image and
 * destroys it.
 */
#include "devtools/harnesses/cardgame/VarrikPathMove.h"

#include "engine/base/Random.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::devtools {

REFLECT(VarrikPathMove, image)

VarrikPathMove& VarrikPathMove::Setup(Vec2 startPosition, Vec2 endPosition, float duration) {
    GetTransform().SetWorldPosition(startPosition);
    Tweens::Path(GetObject(), {GetPoint(startPosition, endPosition), endPosition}, duration).SetEase(Ease::InSine);
    // 1080 degrees are three full turns, so the card ends upright again.
    Tweens::Rotate(GetObject(), 1080, duration, Tweens::Turn::AsGiven).SetEase(Ease::InSine);
    Tweens::Scale(GetObject(), 0.5f, duration).SetEase(Ease::InSine);
    StartRoutine(WaitForDestroy(duration));
    return *this;
}

Vec2 VarrikPathMove::GetPoint(Vec2 start, Vec2 end) {
    const float flatness = Random::Range(2.f, 10.f);
    const float divisor = Random::Range(0, 2) == 0 ? -flatness : flatness;
    const Vec2 half = (end - start) / 2;
    // From (0, 0) to (10, 0), half is (5, 0) and its perpendicular (0, 5); a divisor of 5 gives
    // (5, 1).
    return start + half + Vec2{-half.y, half.x} / divisor;
}

Routine VarrikPathMove::WaitForDestroy(float duration) {
    co_await Seconds(duration);
    Tweens::Fade(*image, 0, 1);
    // The delay equals the fade's one second.
    GetObject().Destroy(1);
}

}  // namespace dezaz::devtools
