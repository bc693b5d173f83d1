#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class CanvasGroup;
}

namespace dezaz::data {

// Fades in real time, so also while the game stands still.
class CanvasGroupFader final : public Component {
    REFLECTED(CanvasGroupFader)

public:
    void ApplyAlpha(float alpha);
    void ShowInstant() { HideInstant(1); }
    void HideInstant(float alpha = 0);

    // On an inactive object these change nothing and never complete.
    void FadeIn(Action onComplete = {}) { StartFade(1, std::move(onComplete)); }
    void FadeOut(Action onComplete = {}) { StartFade(0, std::move(onComplete)); }
    void StartFade(float target, Action onComplete = {});
    void StopActiveFade() { activeFade.Stop(); }

private:
    Routine Fade(float target, Action onComplete);

    Ref<CanvasGroup> canvasGroup;
    float fadeDuration = 0.2f;
    bool disableInteractionWhenHidden = true;
    RoutineHandle activeFade;
};

}  // namespace dezaz::data
