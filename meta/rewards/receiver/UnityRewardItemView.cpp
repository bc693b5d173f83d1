/*
 * Fills the view of one reward and drives its light effects. These are of two kinds: timed steps
 * inserted into a sequence, which end with it, and endless tweens that run beside it.
 * PlayRevealEffects starts the flash, the rays and the halo; AppendEffectsDuringMove later adds a
 * pulse and highlights to the sequence of the move. Where a timed step and an endless tween would
 * drive the same value, one has to stop or wait for the other.
 */
#include "meta/rewards/receiver/UnityRewardItemView.h"

#include <cmath>

#include "data/items/LoanText.h"
#include "data/items/RewardPresentation.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "meta/rewards/receiver/RewardAnimationTimings.h"

namespace dezaz::meta::rewards {

namespace {

constexpr char glowIntensity[] = "_Intensity", glowRadius[] = "_Radius", glowSoftness[] = "_Softness";

// Empty for a currency, for an asset without a loan and for a supporter without a tier; Show then
// hides the caption's root.
std::string CaptionOf(const RewardItem& reward) {
    if (const auto* asset = std::get_if<AssetRewardItem>(&reward); asset && asset->loan)
        return data::LoanText(asset->loan->Duration);
    const auto* supporter = std::get_if<SupporterRewardItem>(&reward);
    return supporter && supporter->tier ? supporter->tier->TierLabel : "";
}

void PrepareGlow(Image& glow, float radius, float softness) {
    glow.SetMaterialNumber(glowRadius, radius);
    glow.SetMaterialNumber(glowSoftness, softness);
    glow.SetMaterialNumber(glowIntensity, 0);
}

// The scale and the opacity swell together from nothing, and go back.
void InsertFlash(const Sequence& sequence, float at, Image& image, float scale, float alpha,
                 std::pair<float, Ease> rise, std::pair<float, Ease> fall) {
    // Set at once and not by the sequence, so that the image stays unseen until the flash begins.
    image.GetTransform().SetScale(0);
    image.SetAlpha(0);
    // With a start at 1, a rise of 0.2 and a fall of 0.3, the image is at its peak at 1.2 and gone
    // at 1.5.
    sequence.Insert(at, Tweens::Scale(image.GetObject(), scale, rise.first).SetEase(rise.second))
        .Insert(at, Tweens::Fade(image, alpha, rise.first).SetEase(rise.second))
        .Insert(at + rise.first, Tweens::Scale(image.GetObject(), 0.f, fall.first).SetEase(fall.second))
        .Insert(at + rise.first, Tweens::Fade(image, 0, fall.first).SetEase(fall.second));
}

// The two endless tweens of a layer have different targets, so that one can be stopped alone.
void Spin(Image& layer, float degreesPerSecond) {
    // A speed of 0 means no spin, and would divide by zero below.
    if (degreesPerSecond == 0) return;
    // One loop is a full turn in the direction of the sign, so the repeat has no visible jump. At
    // -90 degrees per second it turns by -360 in 4 seconds.
    Tweens::Rotate(layer.GetObject(), std::copysign(360.f, degreesPerSecond), 360 / std::abs(degreesPerSecond),
                   Tweens::Turn::AsGiven)
        .SetRelative()
        .SetEase(Ease::Linear)
        .SetLoops(Tween::endless);
}

void Breathe(Image& layer, const RewardAnimationTimings& timings) {
    if (timings.idleScalePulseAmplitude == 0) return;
    // With a sunburstScale of 2 and an amplitude of 0.1 the scale goes from 2 to 2.2 and back,
    // each way taking idleScalePulseDuration.
    Tweens::FromTo(&layer, timings.sunburstScale, timings.sunburstScale * (1 + timings.idleScalePulseAmplitude),
                   timings.idleScalePulseDuration, [&layer](float scale) { layer.GetTransform().SetScale(scale); })
        .SetEase(Ease::InOutSine)
        .SetLoops(Tween::endless, LoopType::Yoyo);
}

void RevealRays(Image& layer, const RewardAnimationTimings& timings, float rotation, float speed, float startTime) {
    layer.GetTransform().SetScale(timings.sunburstScale);
    layer.GetTransform().SetRotation(rotation);
    layer.SetAlpha(0);
    Sequence(&layer.GetObject())
        .Insert(startTime, Tweens::Fade(layer, timings.sunburstIntensity, timings.sunburstFadeInDuration));
    // Spin and breathing start now and not at startTime; until the fade begins the layer has an
    // opacity of 0, so this is not seen.
    Spin(layer, speed);
    Breathe(layer, timings);
}

void InsertRaysPulse(const Sequence& move, Image& layer, const RewardAnimationTimings& timings, float variance) {
    const float at = timings.sunburstPulseLeadDelay, half = timings.emphasizeDuration;
    // The two layers get opposite variances. With a sunburstScale of 1, a pulse scale of 1.2 and a
    // punch of 0.1, one peaks at 1.3 and the other at 1.1. The lower bound keeps a large punch
    // from turning the scale negative.
    const float peak = std::max(0.f, timings.sunburstScale * timings.sunburstPulseScale + variance);
    // Stops Breathe, whose target is the image and which would write the same scale as the pulse.
    // Spin has the scene object as its target and goes on.
    Tweens::KillAll(&layer);
    move.Insert(at, Tweens::Scale(layer.GetObject(), peak, half).SetEase(Ease::OutSine))
        .Insert(at + half, Tweens::Scale(layer.GetObject(), timings.sunburstScale, half).SetEase(Ease::InOutSine))
        .InsertCallback(at + 2 * half, [&layer, timings] { Breathe(layer, timings); });
}

}  // namespace

REFLECT(UnityRewardItemView, item, captionRoot, captionText, sunburstLayerOne, sunburstLayerTwo, centerGlow,
        highlightBurst, sunburstGlow, highlightBurstGlow)

void UnityRewardItemView::Show(const RewardItem& reward, const data::ItemPresentationData& visual) {
    const auto* currency = std::get_if<CurrencyRewardItem>(&reward);
    item->Present(visual, currency ? std::optional(currency->Amount) : std::nullopt);
    captionText->SetText(CaptionOf(reward));
    captionRoot->SetActive(!captionText->Text().empty());
}

void UnityRewardItemView::PlayRevealEffects(const RewardAnimationTimings& timings, float startTime) {
    // The flash rises for 40% of its duration and falls for 60%: of 0.5 seconds, 0.2 up and 0.3
    // down.
    InsertFlash(Sequence(this), startTime, *centerGlow, timings.centerGlowPeakScale, timings.glowIntensity,
                {timings.centerGlowDuration * 0.4f, Ease::OutQuad}, {timings.centerGlowDuration * 0.6f, Ease::InQuad});
    RevealRays(*sunburstLayerOne, timings, 0, timings.starOneRotationSpeed, startTime);
    RevealRays(*sunburstLayerTwo, timings, timings.sunburstLayerTwoRotationOffset, timings.starTwoRotationSpeed,
               startTime);
    RevealSunburstGlow(timings, startTime);
}

void UnityRewardItemView::RevealSunburstGlow(const RewardAnimationTimings& timings, float startTime) {
    Image& glow = *sunburstGlow;
    // An idle intensity of 0.8 with an amplitude of 0.25 gives a peak of 1, so the halo swings
    // between 0.8 and 1.
    const float peak = timings.sunburstGlowIdleIntensity * (1 + timings.sunburstGlowIdlePulseAmplitude);
    const auto breathe = [&glow, peak, seconds = timings.sunburstGlowIdlePulseDuration] {
        Tweens::MaterialNumber(glow, glowIntensity, peak, seconds)
            .SetEase(Ease::InOutSine)
            .SetLoops(Tween::endless, LoopType::Yoyo);
    };
    PrepareGlow(glow, timings.sunburstGlowRadius, timings.sunburstGlowSoftness);
    Tweens::MaterialNumber(glow, glowIntensity, timings.sunburstGlowIdleIntensity, timings.sunburstGlowRevealDuration)
        .SetDelay(startTime)
        .OnComplete(breathe);
}

void UnityRewardItemView::AppendEffectsDuringMove(const RewardAnimationTimings& timings, const Sequence& move) {
    InsertRaysPulse(move, *sunburstLayerOne, timings, timings.emphasizePunch);
    InsertRaysPulse(move, *sunburstLayerTwo, timings, -timings.emphasizePunch);
    AppendHighlights(timings, move);
}

void UnityRewardItemView::AppendHighlights(const RewardAnimationTimings& timings, const Sequence& move) {
    const float at = timings.highlightGlowLeadTime;
    const std::pair half(timings.highlightBurstDuration, Ease::InOutSine);
    // Switching the two highlights on here does not show them yet: InsertFlash sets the scale and
    // opacity to 0, and PrepareGlow the intensity.
    highlightBurst->SetActive(true);
    InsertFlash(move, at, *highlightBurst, timings.highlightBurstPeakScale, timings.highlightBurstIntensity, half,
                half);
    // Kept out of the move, because an endless tween inside would keep that sequence from ending.
    Spin(*highlightBurst, timings.highlightBurstRotationSpeed);

    highlightBurstGlow->SetActive(true);
    PrepareGlow(*highlightBurstGlow, timings.highlightGlowRadius, timings.highlightGlowSoftness);
    const auto insert = [&](float time, const char* number, float value) {
        move.Insert(time, Tweens::MaterialNumber(*highlightBurstGlow, number, value, timings.highlightGlowDuration)
                              .SetEase(Ease::InOutSine));
    };
    // Intensity and radius rise together and then go back together. With a lead of 0.2 and a
    // duration of 0.3 the glow peaks at 0.5 and is gone at 0.8.
    insert(at, glowIntensity, timings.highlightGlowPeakIntensity);
    insert(at, glowRadius, timings.highlightGlowPeakRadius);
    insert(at + timings.highlightGlowDuration, glowIntensity, 0);
    insert(at + timings.highlightGlowDuration, glowRadius, timings.highlightGlowRadius);
}

}  // namespace dezaz::meta::rewards
