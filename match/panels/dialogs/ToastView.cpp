/*
 * Fades a toast in, closes it after its duration, fades it out, and then destroys its object and
 * raises Closed.
 */
#include "match/panels/dialogs/ToastView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {
namespace {

constexpr float toastFadeSeconds = 0.5f;

}  // namespace

REFLECT(ToastView, Base(UnityView), panel, text)

void ToastView::Show(const std::string& message, float duration) {
    text->SetText(ToPersianDigits(message));
    SetActive(true);
    panel->SetAlpha(0);
    Tweens::Fade(*panel, 1, toastFadeSeconds);
    // A duration of 2 gives full opacity at 0.5 seconds, the start of the fade-out at 2 and the
    // end at 2.5.
    RunAfter(duration, [this] { Close(); });
}

void ToastView::Close() {
    // A fade-in that is still running must end first, or two fades would pull the same panel in
    // opposite directions.
    StopFading();
    Tweens::Fade(*panel, 0, toastFadeSeconds).OnComplete([this] {
        GetObject().Destroy();
        Closed.Emit();
    });
}

void ToastView::ResetView() {
    StopFading();
    panel->SetAlpha(0);
    SetActive(false);
}

void ToastView::StopFading() {
    StopAllRoutines();
    Tweens::KillAll(panel.Get());
}

}  // namespace dezaz::match
