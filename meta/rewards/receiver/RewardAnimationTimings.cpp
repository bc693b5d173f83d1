/*
 * Forces authored timing values into playable ranges. Groups of fields get a lower bound and three
 * opacities are limited to 0 to 1; a value already in range stays as it is. Clamp changes the
 * struct in place, so it has to run before the values are used to build animations.
 */
#include "meta/rewards/receiver/RewardAnimationTimings.h"

#include <algorithm>

#include "engine/reflect/Reflect.h"

namespace dezaz::meta::rewards {

REFLECT(RewardAnimationTimings, introDuration, itemAppearDuration, itemAppearStagger, revealEase, circleRadius,
        minItemSpacing, startAngle, angleOffset, moveToCenterDuration, centeredScale, centerPulseOvershootAmplitude,
        centerHoldDuration, flyDuration, hideDuration, outroDuration, fastForwardTimeScale, sectionRevealDuration,
        sectionRevealFromScale, sectionRevealEase, sectionHoldDuration, sectionCurrencyHoldDuration,
        sectionHideDuration, sectionHideToScale, centerGlowLeadTime, centerGlowPeakScale, centerGlowDuration,
        glowIntensity, sunburstScale, sunburstFadeInDuration, sunburstIntensity, sunburstLayerTwoRotationOffset,
        starOneRotationSpeed, starTwoRotationSpeed, idleScalePulseAmplitude, idleScalePulseDuration, emphasizeDuration,
        emphasizePunch, sunburstPulseScale, sunburstPulseLeadDelay, sunburstGlowRadius, sunburstGlowSoftness,
        sunburstGlowIdleIntensity, sunburstGlowRevealDuration, sunburstGlowIdlePulseAmplitude,
        sunburstGlowIdlePulseDuration, highlightBurstPeakScale, highlightBurstIntensity, highlightBurstDuration,
        highlightBurstRotationSpeed, highlightGlowRadius, highlightGlowSoftness, highlightGlowLeadTime,
        highlightGlowPeakIntensity, highlightGlowDuration, highlightGlowPeakRadius)

void RewardAnimationTimings::Clamp() {
    // Folds over the arguments and raises each one that is below the bound; they are taken by
    // reference, so the fields themselves change. atLeast(1, x) turns 0.5 into 1 and leaves 4.
    const auto atLeast = [](float lowest, auto&... values) { ((values = std::max(values, lowest)), ...); };
    // Below 1, a fast-forward would slow the tweens down.
    atLeast(1, fastForwardTimeScale);
    // Kept above zero, unlike the fields of the group with bound 0, for which zero is an allowed
    // value.
    atLeast(0.01f, emphasizeDuration, sectionRevealFromScale, sectionHideToScale, idleScalePulseDuration,
            highlightBurstDuration, sunburstGlowSoftness, sunburstGlowRevealDuration, sunburstGlowIdlePulseDuration,
            highlightGlowSoftness, highlightGlowDuration);
    atLeast(0.001f, sunburstGlowRadius, highlightGlowRadius, highlightGlowPeakRadius);
    // Angles and rotation speeds are in none of these lists: they may be negative, as
    // starTwoRotationSpeed is by default.
    atLeast(0, sectionRevealDuration, sectionHoldDuration, sectionCurrencyHoldDuration, sectionHideDuration,
            circleRadius, minItemSpacing, centerGlowLeadTime, centerGlowPeakScale, centerGlowDuration, sunburstScale,
            sunburstFadeInDuration, idleScalePulseAmplitude, sunburstPulseScale, centerHoldDuration,
            highlightBurstPeakScale, sunburstPulseLeadDelay, centerPulseOvershootAmplitude, sunburstGlowIdleIntensity,
            sunburstGlowIdlePulseAmplitude, highlightGlowLeadTime, highlightGlowPeakIntensity);
    for (float* opacity : {&glowIntensity, &sunburstIntensity, &highlightBurstIntensity}) *opacity = Clamp01(*opacity);
}

}  // namespace dezaz::meta::rewards
