#pragma once

#include "engine/tween/Ease.h"

namespace dezaz::meta::rewards {

// Seconds, degrees, layout units and factors.
struct RewardAnimationTimings {
    // Brings authored values into the ranges that the animations can play.
    void Clamp();

    float introDuration = 0.35f, itemAppearDuration = 0.25f, itemAppearStagger = 0.06f;
    Ease revealEase = Ease::OutBack;
    float circleRadius = 220, minItemSpacing = 260, startAngle = 90, angleOffset = 0;

    float moveToCenterDuration = 0.65f, centeredScale = 1.5f, centerPulseOvershootAmplitude = 0.4f;
    float centerHoldDuration = 1, flyDuration = 0.65f, hideDuration = 0.2f, outroDuration = 0.25f;
    float fastForwardTimeScale = 4;

    float sectionRevealDuration = 0.25f, sectionRevealFromScale = 0.8f;
    Ease sectionRevealEase = Ease::OutBack;
    float sectionHoldDuration = 0.35f, sectionCurrencyHoldDuration = 1.6f;
    float sectionHideDuration = 0.15f, sectionHideToScale = 0.9f;

    float centerGlowLeadTime = 0.04f, centerGlowPeakScale = 1.1f, centerGlowDuration = 0.35f, glowIntensity = 0.95f;

    float sunburstScale = 1.6f, sunburstFadeInDuration = 0.3f, sunburstIntensity = 0.65f;
    float sunburstLayerTwoRotationOffset = 25, starOneRotationSpeed = 6, starTwoRotationSpeed = -4;
    float idleScalePulseAmplitude = 0.04f, idleScalePulseDuration = 2.5f;
    // The rays' pulse on the way to the centre: each half of it, and how much the two layers differ.
    float emphasizeDuration = 0.1f, emphasizePunch = 0.15f, sunburstPulseScale = 1.4f, sunburstPulseLeadDelay = 0.05f;

    float sunburstGlowRadius = 0.5f, sunburstGlowSoftness = 2.2f, sunburstGlowIdleIntensity = 1;
    float sunburstGlowRevealDuration = 0.3f, sunburstGlowIdlePulseAmplitude = 0.3f,
          sunburstGlowIdlePulseDuration = 2.5f;

    float highlightBurstPeakScale = 1.6f, highlightBurstIntensity = 0.95f, highlightBurstDuration = 0.16f;
    float highlightBurstRotationSpeed = 12;
    float highlightGlowRadius = 0.5f, highlightGlowSoftness = 2, highlightGlowLeadTime = 0.08f;
    float highlightGlowPeakIntensity = 1.6f, highlightGlowDuration = 0.16f, highlightGlowPeakRadius = 0.6f;
};

}  // namespace dezaz::meta::rewards
