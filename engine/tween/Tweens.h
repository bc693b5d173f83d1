#pragma once

#include "engine/tween/Tween.h"

namespace dezaz {

class SceneObject;

// Starts tweens. Widgets add theirs (fading, filling, scrolling) to this namespace in their own folders.
namespace Tweens {

// The ground of all others: when its turn comes, begin returns what shows the eased progress.
Tween Custom(const Object* target, float seconds, std::function<Callback<float>(bool relative)> begin);

// Any value that can be added and scaled:  Tweens::To(this, [this] { return angle_; }, setter, 90.f, 1)
template <class Value, class Getter, class Setter>
Tween To(const Object* target, Getter get, Setter set, Value end, float seconds) {
    return Custom(target, seconds, [=](bool relative) -> Callback<float> {
        const Value from = get(), to = relative ? from + end : end;
        return [=](float t) {
            if constexpr (std::is_integral_v<Value>) {
                set(static_cast<Value>(from + static_cast<double>(to - from) * t));
            } else {
                set(t == 1 ? to : Lerp(from, to, t));
            }
        };
    });
}

template <class Value, class Setter>
Tween FromTo(const Object* target, Value from, Value to, float seconds, Setter set) {
    return To(target, [from] { return from; }, set, to, seconds);
}

// Unlike a routine it outlives its owner's deactivation.
Tween DelayedCall(const Object* owner, float seconds, Action action);

// Tweens inside a sequence are killed through the sequence only.
void KillAll(const Object* target);
void KillAll(std::string_view id);

Tween Scale(SceneObject& object, Vec2 to, float seconds);
Tween Scale(SceneObject& object, float to, float seconds);
Tween ScaleX(SceneObject& object, float to, float seconds);
Tween ScaleY(SceneObject& object, float to, float seconds);

Tween AnchoredMove(SceneObject& object, Vec2 to, float seconds);
Tween AnchoredMoveX(SceneObject& object, float to, float seconds);
Tween AnchoredMoveY(SceneObject& object, float to, float seconds);
Tween LocalMove(SceneObject& object, Vec2 to, float seconds);
Tween WorldMove(SceneObject& object, Vec2 to, float seconds);
Tween SizeDelta(SceneObject& object, Vec2 to, float seconds);
Tween Pivot(SceneObject& object, Vec2 to, float seconds);

enum class Turn { ShortestWay, AsGiven };
Tween Rotate(SceneObject& object, float degrees, float seconds, Turn turn = Turn::ShortestWay);
// To an angle as the world sees it, however the parents turn meanwhile.
Tween WorldRotate(SceneObject& object, float degrees, float seconds, Turn turn = Turn::ShortestWay);

// Swings out by the strength and settles back. Vibrato is swings a second; elasticity is how far they go the other way.
Tween PunchScale(SceneObject& object, Vec2 strength, float seconds, int vibrato = 10, float elasticity = 1);

struct Shake {
    float strength = 1;
    int vibrato = 10;
    // How many degrees a swing may stray from straight back.
    float randomness = 90;
    bool fadeOut = true;
};
Tween ShakePosition(SceneObject& object, float seconds, Shake shake);
Tween ShakeScale(SceneObject& object, float seconds, Shake shake);

// These take world positions.
Tween Jump(SceneObject& object, Vec2 to, float height, int jumps, float seconds);
Tween Path(SceneObject& object, std::vector<Vec2> points, float seconds);

}  // namespace Tweens
}  // namespace dezaz
