/*
 * Builds tweens out of two nested closures: the outer one runs when the tween's turn comes and
 * reads the start value, and the one it returns writes the value for a given eased progress.
 * Custom hands the outer closure to a TweenPlayer; the object tweens reach it directly, through To
 * or through Wobble. The closures hold a plain pointer to the Transform and must not run once the
 * object is gone, so the object is passed along as the target that ties the tween to its life.
 */
#include "engine/tween/Tweens.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenPlayer.h"

namespace dezaz::Tweens {
namespace {

// A getter and setter of Transform as one value, so that the same helpers can drive scale,
// positions, size or pivot.
struct Property {
    Vec2 (Transform::*get)() const;
    void (Transform::*set)(Vec2);
};

constexpr Property scale{&Transform::Scale, &Transform::SetScale};
constexpr Property anchoredPosition{&Transform::AnchoredPosition, &Transform::SetAnchoredPosition};
constexpr Property localPosition{&Transform::LocalPosition, &Transform::SetLocalPosition};
constexpr Property worldPosition{&Transform::WorldPosition, &Transform::SetWorldPosition};

Tween BothAxes(SceneObject& object, Property property, Vec2 to, float seconds) {
    Transform* transform = &object.GetTransform();
    const auto get = [=] { return (transform->*property.get)(); };
    return To(&object, get, [=](Vec2 value) { (transform->*property.set)(value); }, to, seconds);
}

Tween OneAxis(SceneObject& object, Property property, int axis, float to, float seconds) {
    Transform* transform = &object.GetTransform();
    // Reads both axes anew at each step and replaces just one, so tweens of x and y can run side
    // by side without undoing each other.
    const auto set = [=](float value) {
        Vec2 both = (transform->*property.get)();
        both[axis] = value;
        (transform->*property.set)(both);
    };
    return To(&object, [=] { return (transform->*property.get)()[axis]; }, set, to, seconds);
}

// Passes through the offsets from the start value, and ends on the start value.
Tween Wobble(SceneObject& object, Property property, std::vector<Vec2> offsets, float seconds) {
    // With a zero offset at either end the path leaves from the rest value and returns to it:
    // three offsets make a path of five points.
    offsets.insert(offsets.begin(), Vec2{});
    offsets.emplace_back();
    Transform* transform = &object.GetTransform();
    const auto begin = [=](bool) -> Callback<float> {
        // The rest value is read when the tween begins, not when it is made. Two wobbles that
        // overlap would thus take each other's swing for the rest value.
        const Vec2 rest = (transform->*property.get)();
        return [=](float t) { (transform->*property.set)(rest + PointOnPath(offsets, t)); };
    };
    // Replaces the default OutQuad, which would rush the first swings and drag out the last.
    return Custom(&object, seconds, begin).SetEase(Ease::Linear);
}

// Cuts off the fraction: a vibrato of 10 over 0.5 seconds gives 5 swings, over 0.25 seconds 2. The
// minimum of 2 keeps the callers from dividing by zero and leaves PunchScale at least one swing
// out.
int SwingCount(int vibrato, float seconds) {
    return std::max(2, static_cast<int>(vibrato * seconds));
}

std::vector<Vec2> ShakeOffsets(const Shake& shake, float seconds) {
    std::vector<Vec2> offsets;
    const int swings = SwingCount(shake.vibrato, seconds);
    float degrees = Random::Range(0.f, 360.f);
    for (int swing = 0; swing < swings; ++swing) {
        // With fadeOut the reach falls in equal steps: a strength of 1 over 5 swings gives 1, 0.8,
        // 0.6, 0.4 and 0.2. The last swing still has some reach, and Wobble adds the return to
        // rest.
        const float reach = shake.strength * (shake.fadeOut ? 1 - static_cast<float>(swing) / swings : 1);
        offsets.push_back(Affine::From({}, degrees, {reach, reach}).xAxis);
        // Half a turn sends the next swing to the opposite side, give or take the randomness. The
        // sum may pass 360, which is the same direction as without the full turns.
        degrees += 180 + Random::Range(-shake.randomness, shake.randomness);
    }
    return offsets;
}

}  // namespace

Tween Custom(const Object* target, float seconds, std::function<Callback<float>(bool relative)> begin) {
    const auto player = TweenPlayer::Start(target, seconds);
    // begin is set only after Start has returned, so the player must not have to show anything
    // before that.
    player->begin = std::move(begin);
    return Tween(player);
}

// An empty begin means there is nothing to show, and the tween only measures time. The action
// hangs on completion, so killing the tween drops the call.
Tween DelayedCall(const Object* owner, float seconds, Action action) {
    return Custom(owner, seconds, {}).OnComplete(std::move(action));
}

// A null target matches nothing; otherwise it would kill each tween that was started without a
// target.
void KillAll(const Object* target) {
    TweenPlayer::KillWhere([target](const TweenPlayer& player) { return target && player.target == target; });
}

// Players have an empty id until one is set, so an empty id must match none of them.
void KillAll(std::string_view id) {
    TweenPlayer::KillWhere([id](const TweenPlayer& player) { return !id.empty() && player.id == id; });
}

Tween Scale(SceneObject& object, Vec2 to, float seconds) {
    return BothAxes(object, scale, to, seconds);
}
Tween Scale(SceneObject& object, float to, float seconds) {
    return Scale(object, {to, to}, seconds);
}
Tween ScaleX(SceneObject& object, float to, float seconds) {
    return OneAxis(object, scale, 0, to, seconds);
}
Tween ScaleY(SceneObject& object, float to, float seconds) {
    return OneAxis(object, scale, 1, to, seconds);
}
Tween AnchoredMove(SceneObject& object, Vec2 to, float seconds) {
    return BothAxes(object, anchoredPosition, to, seconds);
}
Tween AnchoredMoveX(SceneObject& object, float to, float seconds) {
    return OneAxis(object, anchoredPosition, 0, to, seconds);
}
Tween AnchoredMoveY(SceneObject& object, float to, float seconds) {
    return OneAxis(object, anchoredPosition, 1, to, seconds);
}
Tween LocalMove(SceneObject& object, Vec2 to, float seconds) {
    return BothAxes(object, localPosition, to, seconds);
}
Tween WorldMove(SceneObject& object, Vec2 to, float seconds) {
    return BothAxes(object, worldPosition, to, seconds);
}
Tween SizeDelta(SceneObject& object, Vec2 to, float seconds) {
    return BothAxes(object, {&Transform::SizeDelta, &Transform::SetSizeDelta}, to, seconds);
}

Tween Pivot(SceneObject& object, Vec2 to, float seconds) {
    return BothAxes(object, {&Transform::Pivot, &Transform::SetPivot}, to, seconds);
}

static Tween RotateAsSeenBy(float (Transform::*angle)() const, SceneObject& object, float degrees, float seconds,
                            Turn turn) {
    return Custom(&object, seconds, [=, transform = &object.GetTransform()](bool relative) -> Callback<float> {
        const float from = (transform->*angle)();
        float sweep = relative ? degrees : degrees - from;
        // Brings the sweep into -180 to 180 degrees: from 350 to 10 is -340 as given, and becomes
        // 20. A relative turn keeps its full sweep, so 720 degrees stay two turns.
        if (!relative && turn == Turn::ShortestWay) sweep = std::remainder(sweep, 360.f);
        return [=](float t) {
            // What the measured angle holds beyond the object's own rotation: nothing for
            // Rotation, the parents' share for WorldRotation. It is read at each step, so parents
            // may turn meanwhile. To be seen at 90 degrees under a parent at 30, the object itself
            // is set to 60.
            const float inherited = (transform->*angle)() - transform->Rotation();
            transform->SetRotation(from + sweep * t - inherited);
        };
    });
}

Tween Rotate(SceneObject& object, float degrees, float seconds, Turn turn) {
    return RotateAsSeenBy(&Transform::Rotation, object, degrees, seconds, turn);
}

Tween WorldRotate(SceneObject& object, float degrees, float seconds, Turn turn) {
    return RotateAsSeenBy(&Transform::WorldRotation, object, degrees, seconds, turn);
}

Tween PunchScale(SceneObject& object, Vec2 strength, float seconds, int vibrato, float elasticity) {
    std::vector<Vec2> offsets;
    const int swings = SwingCount(vibrato, seconds);
    // Stops one short of the count, since Wobble's return to rest is the last swing. With 5 swings
    // and an elasticity of 1 the offsets are 1, -0.8, 0.6 and -0.4 times the strength; with an
    // elasticity of 0 the odd ones only go back to rest.
    for (int swing = 0; swing < swings - 1; ++swing) {
        const float reach = 1 - static_cast<float>(swing) / swings;
        offsets.push_back(strength * (swing % 2 == 0 ? reach : -reach * elasticity));
    }
    return Wobble(object, scale, std::move(offsets), seconds);
}

Tween ShakePosition(SceneObject& object, float seconds, Shake shake) {
    return Wobble(object, anchoredPosition, ShakeOffsets(shake, seconds), seconds);
}

Tween ShakeScale(SceneObject& object, float seconds, Shake shake) {
    return Wobble(object, scale, ShakeOffsets(shake, seconds), seconds);
}

Tween Jump(SceneObject& object, Vec2 to, float height, int jumps, float seconds) {
    const auto begin = [=, transform = &object.GetTransform()](bool relative) -> Callback<float> {
        const Vec2 from = transform->WorldPosition(), landing = relative ? from + to : to;
        return [=](float t) {
            // The fraction of the current jump. 4 * arc * (1 - arc) is a parabola that is 0 at
            // both ends and 1 in the middle: with 2 jumps the full height comes at t = 0.25 and
            // 0.75. At t = 1 the fraction is 0, so the object ends on the landing point.
            const float arc = t * jumps - std::floor(t * jumps);
            transform->SetWorldPosition(Lerp(from, landing, t) + Vec2{0, 4 * height * arc * (1 - arc)});
        };
    };
    return Custom(&object, seconds, begin).SetEase(Ease::Linear);
}

Tween Path(SceneObject& object, std::vector<Vec2> points, float seconds) {
    return Custom(&object, seconds, [=, transform = &object.GetTransform()](bool) -> Callback<float> {
        // Works on a copy, so the given points stay whole if begin is called again. The current
        // position goes in front unless the path already starts there, which avoids a jump at the
        // start; with no points at all the object stays where it is.
        std::vector<Vec2> way = points;
        if (way.empty() || way.front() != transform->WorldPosition())
            way.insert(way.begin(), transform->WorldPosition());
        return [=](float t) { transform->SetWorldPosition(PointOnPath(way, t)); };
    });
}

}  // namespace dezaz::Tweens
