/*
 * Plays the animated figures of a seat. The views choose an animation, and the base switches the
 * content on and plays it once or in a loop. Delayed showings run as routines of the view, which
 * is why Hide stops routines before it hides. The crow also moves its content through world space
 * from one seat to another.
 */
#include "match/board/seats/SeatFigures.h"

#include "engine/base/Strings.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {

REFLECT(SeatFigureView, Base(ShownOrHiddenView), figure)
REFLECT(PlayerGhostView, Base(SeatFigureView))
REFLECT(PlayerWingView, Base(SeatFigureView), blackCoverImage)
REFLECT(ProsecutionHammerView, Base(SeatFigureView))
REFLECT(ChaosHandshakingResultView, Base(SeatFigureView), numberText)
REFLECT(PlayerSelectionView, Base(SeatFigureView))
REFLECT(PlayerHighlightView, Base(SeatFigureView))
REFLECT(PlayerCrowView, Base(SeatFigureView), trailObject, duration)

void SeatFigureView::Hide() {
    StopAllRoutines();
    ShownOrHiddenView::Hide();
}

void SeatFigureView::PlayOnce(const std::string& animation) {
    content->SetActive(true);
    figure->Play(animation, Playback::Once);
}

void SeatFigureView::PlayLoop(const std::string& animation) {
    content->SetActive(true);
    figure->Play(animation);
}

// Without a skeleton the present figure and animation stay as they are. The content is not
// switched on here, so a figure can be changed while it is hidden.
void SeatFigureView::SetFigure(std::shared_ptr<const SkeletonData> skeleton, const std::string& animation) {
    if (!skeleton) return;
    figure->SetSkeleton(std::move(skeleton));
    figure->Play(animation);
}

void PlayerGhostView::SetGhostWithDelay(float delayTime) {
    RunAfter(delayTime, [this] { PlayLoop("idle"); });
}

void PlayerWingView::SetRevivingWithDelay(float delayTime) {
    RunAfter(delayTime, [this] { PlayOnce("revive"); });
}

void PlayerWingView::SetIdleWithDelay(float delayTime) {
    // The fade starts now and lasts as long as the delay, so the cover is gone just as the idle
    // animation begins.
    Tweens::Fade(*blackCoverImage, 0, delayTime);
    RunAfter(delayTime, [this] { PlayLoop("idle"); });
}

void ChaosHandshakingResultView::SetNumber(int number) {
    numberText->SetText(PersianNumber(number));
}

void PlayerCrowView::Show() {
    trailObject->SetActive(false);
    PlayLoop("stand");
}

void PlayerCrowView::MoveTo(const SceneObject& next, Action onComplete) {
    trailObject->SetActive(true);
    PlayLoop("fly");
    // The new flight starts from wherever the crow is, even in the middle of an earlier one.
    Tweens::KillAll(content.Get());
    // The target position is read once at the start, so the flight does not follow a seat that
    // moves meanwhile.
    Tweens::WorldMove(*content, next.GetTransform().WorldPosition(), duration).OnComplete([this, onComplete] {
        // Show would switch the content back on, so a crow hidden during its flight must not be
        // set to stand. The action is called in either case.
        if (IsShown()) Show();
        Call(onComplete);
    });
}

// Only the content is moved, while GetPlacement gives the view's own object. A flight still
// running would carry the crow off again, so it is ended first.
void PlayerCrowView::SetPlacement(const SceneObject& placement) {
    Tweens::KillAll(content.Get());
    content->GetTransform().SetWorldPosition(placement.GetTransform().WorldPosition());
}

}  // namespace dezaz::match
