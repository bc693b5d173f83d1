/*
 * Turns reported steps of progress into a fill and a marker that move together. Each update adds
 * to a running total and restarts both movements towards it. Only the end of the latest marker
 * movement marks the bar as complete.
 */
#include "data/services/loading/LoadingBar.h"

#include <cmath>

#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {

REFLECT(LoadingBar, loadingContainer, progressbarContainer, rectTransform, loadingbarImage, bullet, offsetBulletX)

void LoadingBar::OnCreated() {
    if (foundation::ServiceLocator::IsInited()) foundation::ServiceLocator::Register(this);
    // This is the marker's full travel: a bar 510 wide with an offset of 10 leaves 500.
    loadingBarWidth_ = rectTransform->GetTransform().Size().x - offsetBulletX;
    bullet->GetTransform().SetAnchoredPosition({-offsetBulletX, 0});
}

void LoadingBar::UpdateLoadingBar(float amount) {
    constexpr float secondsForFullBar = 7;
    // A start-up that is tried again reports its tasks again, which must not push the marker off the bar.
    currentAmount_ = Clamp01(currentAmount_ + amount);
    // The time grows with the gap, so the pace stays even: from 0.25 to 0.75 takes half of 7
    // seconds, 3.5.
    CatchUp(std::abs(loadingbarImage->FillAmount() - currentAmount_) * secondsForFullBar);
}

void LoadingBar::CatchUp(float seconds) {
    isCompleted_ = false;
    // The old movements must go first, or they would pull against the new ones.
    Tweens::KillAll(loadingbarImage.Get());
    Tweens::KillAll(bullet.Get());
    Tweens::Fill(*loadingbarImage, currentAmount_, seconds);
    // The marker moves towards negative x. With a travel of 500 and an offset of 10, half progress
    // puts it at -260 and full progress at -510.
    Tweens::AnchoredMoveX(*bullet, -(currentAmount_ * loadingBarWidth_ + offsetBulletX), seconds)
        .OnComplete(Bind(this, [this] { isCompleted_ = true; }));
}

void LoadingBar::ShowLoading(bool activationState) {
    loadingContainer->SetActive(activationState);
    progressbarContainer->SetActive(!activationState);
}

}  // namespace dezaz::data
