/*
 * Opens and closes a popup's content by pairing tweens with a routine that times them. Both
 * directions go through Play, which raises the blocker, sits out the delay, replaces the running
 * tweens and calls the callback when the duration is over. The callback hangs on the routine's
 * clock and not on the tweens, so both must be given the same time.
 */
#include "foundation/ui/BasePopupAnimation.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Screen.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::foundation {
namespace {

Vec2 SquashScale(float uniform, float amount) {
    return {(1 + amount) * uniform, (1 - amount) * uniform};
}

}  // namespace

REFLECT(BasePopupAnimation, dark, contentTransform, Optional(blockObject), maxScale, backgroundAlphaValue, startScale,
        squashAmount, openAnimationTime, closeAnimationTime)
REFLECT(BasePopupAnimationWithCustomScaler, Base(BasePopupAnimation), scaleMultiplier)

void BasePopupAnimation::StartOpenAnimation(Action succeedAction, float waitTime) {
    if (isInAnimation_) return;
    PlayUiSound(data::SoundType::OpenPopup);
    const float target = GetTargetScale();
    // Set before the wait, so that the popup stays unseen while the delay runs.
    dark->SetAlpha(0);
    contentTransform->GetTransform().SetScale(target * startScale);
    GetContentCanvasGroup().SetAlpha(0);
    StartRoutine(Play(waitTime, [this, target] { TweenIn(target); }, openAnimationTime, std::move(succeedAction)));
}

// Does not look at isInAnimation_ as the opening does, so a close asked for in the middle of an
// opening still plays.
void BasePopupAnimation::StartCloseAnimation(Action succeedAction, float waitTime) {
    PlayUiSound(data::SoundType::ClosePopup);
    StartRoutine(Play(waitTime, [this] { TweenOut(); }, closeAnimationTime, std::move(succeedAction)));
}

// The routines have died with the object's activity, and would never lift the blocker.
void BasePopupAnimation::OnDisabled() {
    isInAnimation_ = false;
    playingCount_ = 0;
}

Routine BasePopupAnimation::Play(float waitTime, Action startTweens, float seconds, Action succeedAction) {
    ++playingCount_;
    if (blockObject) blockObject->SetActive(true);
    if (waitTime > 0) co_await Seconds(waitTime);
    // Killed only after the wait, so an opening goes on until the close takes over. The two would
    // otherwise pull at the same scale and alpha.
    KillContentTweens();
    startTweens();
    isInAnimation_ = true;
    co_await Seconds(seconds);
    isInAnimation_ = false;
    // A close during the opening raises the count to 2. The end of the opening brings it to 1 and
    // leaves the blocker up, and the end of the close lifts it.
    if (--playingCount_ == 0 && blockObject) blockObject->SetActive(false);
    Call(succeedAction);
}

void BasePopupAnimation::TweenIn(float target) {
    const float time = openAnimationTime;
    SceneObject& content = *contentTransform;
    Tweens::Fade(*dark, GetbackgroundAlphaValue(), time).SetEase(Ease::InSine);
    // The shares 0.55 and 0.45 fill the time that Play waits: of 0.35 s, about 0.19 s go to the
    // overshoot and 0.16 s to settling.
    Sequence(&content)
        .Append(Tweens::Scale(content, SquashScale(1.06f * target, squashAmount), 0.55f * time).SetEase(Ease::OutCubic))
        .Append(Tweens::Scale(content, target, 0.45f * time).SetEase(Ease::OutBack))
        .Join(Tweens::Fade(GetContentCanvasGroup(), 1, 0.3f * time).SetEase(Ease::OutSine));
}

void BasePopupAnimation::TweenOut() {
    const float time = closeAnimationTime, target = GetTargetScale();
    SceneObject& content = *contentTransform;
    Tweens::Fade(*dark, 0, time).SetEase(Ease::InSine);
    Sequence(&content)
        .Append(Tweens::Scale(content, 1.02f * target, 0.25f * time).SetEase(Ease::OutQuad))
        .Append(Tweens::Scale(content, target * startScale, 0.75f * time).SetEase(Ease::InBack))
        .Join(Tweens::Fade(GetContentCanvasGroup(), 0, 0.5f * time).SetEase(Ease::InSine));
}

CanvasGroup& BasePopupAnimation::GetContentCanvasGroup() const {
    return contentTransform->EnsureComponent<CanvasGroup>();
}

void BasePopupAnimation::KillContentTweens() const {
    Tweens::KillAll(contentTransform.Get());
    Tweens::KillAll(dark.Get());
}

float BasePopupAnimationWithCustomScaler::GetAspectRatio() {
    return Screen::Aspect();
}

}  // namespace dezaz::foundation
