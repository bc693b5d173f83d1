/*
 * Builds the motions of the shop's views from tweens. PlayAnimation() stops the earlier play, lets
 * Rewind() set the starting pose, and keeps the tween that Start() returns, so a later stop can
 * reach it. Animators without a Rewind() of their own start from wherever the object stands.
 */
#include "shop/packages/views/Animators.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::shop::packages {

REFLECT(ViewAnimator, Base(Component), playOnEnable)
REFLECT(OpeningAnimator, Base(ViewAnimator), duration)
REFLECT(PunchingAnimator, Base(ViewAnimator), strength, delayBetweenPunches)
REFLECT(StumblingAnimator, Base(ViewAnimator))
REFLECT(ReavilngItemAnimator, Base(ViewAnimator))
REFLECT(RotateAnimator, Base(ViewAnimator), duration, delayBetweenRotations)
REFLECT(SwingAnimator, Base(ViewAnimator), swingAngle, swingDuration)
REFLECT(CurrencyBadgeAnimation, Base(ViewAnimator), wiggleMagnitude, loopDelay)

Tween ViewAnimator::PlayAnimation() {
    ResetAnimation();
    // Also returned, so that a caller can attach a completion to this very play.
    return running_ = Start();
}

void ViewAnimator::ResetAnimation() {
    StopAnimation();
    Rewind();
}

void ViewAnimator::OnEnabled() {
    if (playOnEnable) PlayAnimation();
}

Tween OpeningAnimator::Start() {
    // Grows past full size, settles and then punches. With the default duration the whole takes
    // 0.5 + 0.25 = 0.75 seconds.
    return Sequence(this)
        .Append(Tweens::Scale(GetObject(), 1, duration).SetEase(Ease::OutBack))
        .Append(Tweens::PunchScale(GetObject(), {0.1f, 0.1f}, 0.25f, 8, 0.8f));
}

Tween PunchingAnimator::Start() {
    return Sequence(this)
        .Append(Tweens::PunchScale(GetObject(), {strength, strength}, 0.25f, 8, 0.8f))
        .AppendInterval(delayBetweenPunches)
        .SetLoops(Tween::endless);
}

Tween StumblingAnimator::Start() {
    // Rewind() has set the scale to 2. OutBack overshoots, so the object dips slightly below 1
    // before it rests.
    return Tweens::Scale(GetObject(), 1, 0.35f).SetEase(Ease::OutBack);
}

Tween ReavilngItemAnimator::Start() {
    return RevealItem(GetObject());
}

Tween RotateAnimator::Start() {
    // Relative and taken as given, because a full turn ends at the angle where it began and could
    // otherwise be shortened to no motion.
    const Tween turn = Tweens::Rotate(GetObject(), 360, duration, Tweens::Turn::AsGiven).SetRelative();
    return Sequence(this)
        .Append(turn.SetEase(Ease::Linear))
        .AppendInterval(delayBetweenRotations)
        .SetLoops(Tween::endless);
}

Tween SwingAnimator::Start() {
    return Tweens::Rotate(GetObject(), swingAngle, swingDuration)
        .SetEase(Ease::InOutSine)
        .SetLoops(Tween::endless, LoopType::Yoyo);
}

Tween CurrencyBadgeAnimation::Start() {
    constexpr float wiggleDuration = 0.25f;
    const SceneObject* badge = GetObject().Parent();
    // The card's place among its siblings, two levels up, gives the delay: place 3 waits 3
    // seconds. Without such a parent it is 0.
    const int place = badge && badge->Parent() ? badge->Parent()->SiblingIndex() : 0;
    return Sequence(this)
        .Append(Tweens::ShakePosition(GetObject(), wiggleDuration, {.strength = wiggleMagnitude}))
        .AppendInterval(loopDelay - wiggleDuration)
        .SetDelay(static_cast<float>(place))
        .SetLoops(Tween::endless);
}

Tween RevealItem(SceneObject& item) {
    constexpr float jumpPower = 20;
    item.GetTransform().SetScale(0);
    const Tween hop = Tweens::Custom(&item, 0.35f, [&item](bool) -> Callback<float> {
        return [&item, rest = item.GetTransform().AnchoredPosition()](float t) {
            // A parabola over the resting place: 0 at the start, 20 at t = 0.5, and 0 again at t =
            // 1, so the item lands where it was.
            item.GetTransform().SetAnchoredPosition(rest + Vec2{0, 4 * jumpPower * t * (1 - t)});
        };
    });
    // The curve already shapes the hop, hence the linear ease. Growth ends at 0.25 seconds, and
    // the hop lasts 0.1 longer.
    return Sequence(&item).Append(Tweens::Scale(item, 1, 0.25f).SetEase(Ease::OutBack)).Join(hop.SetEase(Ease::Linear));
}

}  // namespace dezaz::shop::packages
