/*
 * Fades a canvas group frame by frame in a routine, of which one at most is active: both a new
 * fade and an instant change stop the old one first. The alpha also decides whether the group
 * takes touches.
 */
#include "data/assets/widgets/CanvasGroupFader.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(CanvasGroupFader, Base(Component), FullName("Features.Common.Animation.CanvasGroupFader"), canvasGroup,
        fadeDuration, disableInteractionWhenHidden)

void CanvasGroupFader::ApplyAlpha(float alpha) {
    constexpr float faintestAlpha = 0.01f;
    canvasGroup->SetAlpha(alpha);
    if (!disableInteractionWhenHidden) return;
    canvasGroup->SetInteractable(alpha > faintestAlpha);
    canvasGroup->SetBlocksTouches(alpha > faintestAlpha);
}

void CanvasGroupFader::HideInstant(float alpha) {
    StopActiveFade();
    ApplyAlpha(alpha);
}

void CanvasGroupFader::StartFade(float target, Action onComplete) {
    StopActiveFade();
    activeFade = StartRoutine(Fade(target, std::move(onComplete)));
}

Routine CanvasGroupFader::Fade(float target, Action onComplete) {
    const float start = canvasGroup->Alpha();
    float elapsed = 0;
    while (true) {
        co_await NextFrame();
        elapsed += Time::RealDelta();
        if (elapsed >= fadeDuration) break;
        // From 0 to 1 with a duration of 0.2, 0.05 seconds give an alpha of 0.25.
        ApplyAlpha(Lerp(start, target, elapsed / fadeDuration));
    }
    // The loop ends without applying its last step, so the exact target is set here.
    ApplyAlpha(target);
    // Cleared before the callback, which may start another fade whose handle would otherwise be
    // lost.
    activeFade = {};
    Call(onComplete);
}

}  // namespace dezaz::data
