/*
 * Fades a backdrop and scales a panel between nothing and full size, using one routine for both
 * ways. The callback and the lifting of the blocker follow the routine's clock, which is given the
 * same seconds as the tweens.
 */
#include "foundation/ui/PopupBaseAnimations.h"

#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::foundation {

REFLECT(PopupBaseAnimations, dark, contentTransform, Optional(blockObject), openAnimationTime, closeAnimationTime)

void PopupBaseAnimations::Open(Action succeedAction, float waitTime) {
    if (isInAnimation_) return;
    // Hidden before the routine starts, so that the panel does not show during the delay.
    Hide();
    StartRoutine(Play(Way::In, waitTime, std::move(succeedAction)));
}

void PopupBaseAnimations::Close(Action succeedAction, float waitTime) {
    if (!isInAnimation_) StartRoutine(Play(Way::Out, waitTime, std::move(succeedAction)));
}

Routine PopupBaseAnimations::Play(Way way, float waitTime, Action succeedAction) {
    if (blockObject) blockObject->SetActive(true);
    co_await Seconds(waitTime);
    const bool opens = way == Way::In;
    const float seconds = opens ? openAnimationTime : closeAnimationTime;
    // Repeated after the wait, so that the growth starts from zero whatever has touched the panel
    // meanwhile.
    if (opens) Hide();
    Tweens::Fade(*dark, opens ? 0.65f : 0.f, seconds).SetEase(Ease::InSine);
    Tweens::Scale(*contentTransform, opens ? 1.f : 0.f, seconds).SetEase(Ease::InOutExpo);
    isInAnimation_ = true;
    co_await Seconds(seconds);
    isInAnimation_ = false;
    if (blockObject) blockObject->SetActive(false);
    Call(succeedAction);
}

void PopupBaseAnimations::Hide() const {
    dark->SetAlpha(0);
    contentTransform->GetTransform().SetScale(0);
}

}  // namespace dezaz::foundation
