/*
 * Turns the timings into tweens for each stage of a presentation: the ring of items appears, one
 * item grows in the centre, holds, then flies off or shrinks away, while header sections are
 * revealed, held and hidden. Where a stage needs starting values, its method sets them at once and
 * returns the tween, which the caller has to play. The timings are read at each call through a
 * reference, so they must outlive the animator.
 */
#include "meta/rewards/receiver/RewardItemAnimator.h"

#include <cmath>
#include <numbers>

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/tween/Tweens.h"
#include "meta/rewards/receiver/RewardAnimationTimings.h"
#include "meta/rewards/receiver/UnityRewardItemView.h"

namespace dezaz::meta::rewards {

float RewardItemAnimator::ComputeEffectiveRadius(std::size_t itemCount, Vec2 room) const {
    // One item goes to the centre; sin(pi) is about 0 and would blow up the division below.
    if (itemCount < 2) return 0;
    // Neighbours on a circle of n items are 2 * r * sin(pi / n) apart, solved here for r. Six
    // items with a spacing of 260 need 260, more than the default circleRadius of 220.
    const float spaced = timings_.minItemSpacing / (2 * std::sin(std::numbers::pi_v<float> / itemCount));
    // Leaves half a spacing at each edge: in a room of 1000 by 700 the limit is 220, which then
    // wins over the 260. A room smaller than the spacing gives 0.
    const float safe = std::max(0.f, (std::min(room.x, room.y) - timings_.minItemSpacing) / 2);
    return std::min(std::max(timings_.circleRadius, spaced), safe);
}

void RewardItemAnimator::ArrangeAroundCenter(const Views& views, Vec2 room) const {
    const float radius = ComputeEffectiveRadius(views.size(), room);
    // With the default 90 the first of four items is at (0, r), the next at (-r, 0).
    float degrees = timings_.startAngle + timings_.angleOffset;
    for (const auto& view : views) {
        const float angle = degrees * std::numbers::pi_v<float> / 180;
        view->GetTransform().SetAnchoredPosition({radius * std::cos(angle), radius * std::sin(angle)});
        degrees += 360.f / views.size();
    }
}

Tween RewardItemAnimator::Intro(CanvasGroup& overlay, const Views& views) const {
    const Sequence intro = Sequence(&overlay).Append(Tweens::Fade(overlay, 1, timings_.introDuration));
    float startTime = 0;
    for (const auto& view : views) {
        view->GetTransform().SetScale(0);
        view->PlayRevealEffects(timings_, startTime);
        // The effects get startTime and the item follows centerGlowLeadTime later: by default at
        // 0.04, 0.10 and 0.16 seconds for the first three.
        intro.Insert(startTime + timings_.centerGlowLeadTime,
                     Tweens::Scale(view->GetObject(), 1.f, timings_.itemAppearDuration).SetEase(timings_.revealEase));
        startTime += timings_.itemAppearStagger;
    }
    return intro;
}

Tween RewardItemAnimator::MoveToCenter(UnityRewardItemView& view) const {
    SceneObject& object = view.GetObject();
    object.SetAsLastSibling();
    const Sequence move =
        Sequence(&view)
            .Append(Tweens::AnchoredMove(object, {}, timings_.moveToCenterDuration).SetEase(Ease::InOutSine))
            .Join(Tweens::Scale(object, timings_.centeredScale, timings_.moveToCenterDuration)
                      .SetEase(Ease::OutBack, timings_.centerPulseOvershootAmplitude));
    view.AppendEffectsDuringMove(timings_, move);
    return move;
}

// Only a wait; as a tween it can be hurried or killed like the others.
Tween RewardItemAnimator::Emphasize(UnityRewardItemView& view) const {
    return Sequence(&view).AppendInterval(timings_.centerHoldDuration);
}

Tween RewardItemAnimator::FlyTo(UnityRewardItemView& view, Vec2 worldPosition) const {
    return Sequence(&view)
        .Append(Tweens::WorldMove(view.GetObject(), worldPosition, timings_.flyDuration).SetEase(Ease::InBack))
        .Join(Tweens::Scale(view.GetObject(), 0.f, timings_.flyDuration).SetEase(Ease::InQuad));
}

Tween RewardItemAnimator::Hide(UnityRewardItemView& view) const {
    return Sequence(&view)
        .Append(Tweens::Scale(view.GetObject(), 0.f, timings_.hideDuration).SetEase(Ease::InBack))
        .Join(Tweens::Fade(view.GetObject().EnsureComponent<CanvasGroup>(), 0, timings_.hideDuration));
}

Tween RewardItemAnimator::Outro(CanvasGroup& overlay) const {
    return Tweens::Fade(overlay, 0, timings_.outroDuration).SetEase(Ease::InQuad);
}

Tween RewardItemAnimator::RevealSection(SceneObject& section, Vec2 baseScale) const {
    auto& group = section.EnsureComponent<CanvasGroup>();
    // Stops a hide or reveal still running on this section, which would fight over the same scale
    // and alpha.
    Tweens::KillAll(&section);
    group.SetAlpha(0);
    section.GetTransform().SetScale(baseScale * timings_.sectionRevealFromScale);
    return Sequence(&section)
        .Append(Tweens::Scale(section, baseScale, timings_.sectionRevealDuration).SetEase(timings_.sectionRevealEase))
        .Join(Tweens::Fade(group, 1, timings_.sectionRevealDuration));
}

Tween RewardItemAnimator::HoldSection(CanvasGroup& overlay, bool isCurrency) const {
    return Sequence(&overlay).AppendInterval(isCurrency ? timings_.sectionCurrencyHoldDuration
                                                        : timings_.sectionHoldDuration);
}

Tween RewardItemAnimator::HideSection(SceneObject& section, Vec2 baseScale) const {
    const float seconds = timings_.sectionHideDuration;
    return Sequence(&section)
        .Append(Tweens::Scale(section, baseScale * timings_.sectionHideToScale, seconds).SetEase(Ease::InQuad))
        .Join(Tweens::Fade(section.EnsureComponent<CanvasGroup>(), 0, seconds));
}

}  // namespace dezaz::meta::rewards
