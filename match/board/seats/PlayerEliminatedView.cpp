/*
 * Shows what stands on an eliminated player's seat, either a skeleton figure or a picture of a
 * grave. SetEliminated chooses between them and fills them in. Showing then raises the grave
 * container over five seconds, or puts it in place at once when fast-forwarding. One progress
 * value from 0 to 1 drives the whole movement.
 */
#include "match/board/seats/PlayerEliminatedView.h"

#include <cmath>

#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "match/assets/CosmeticAssets.h"
#include "match/assets/SharedAssets.h"

namespace dezaz::match {
namespace {

constexpr float graveRisingSeconds = 5;
constexpr float graveDepth = 200;

}  // namespace

REFLECT(PlayerEliminatedView, content, graveContainer, playerEliminated, avatarIcon, figure)

void PlayerEliminatedView::SetEliminated(const EliminatedItemAsset& item, const AvatarIconAsset& avatar) {
    const bool isFigure = item.skeletonDataAsset && item.skeletonDataAsset->FindAnimation(item.animationName);
    figure->SetActive(isFigure);
    graveContainer->SetActive(!isFigure);
    if (isFigure) {
        figure->SetSkeleton(item.skeletonDataAsset);
        figure->Play(item.animationName, Playback::Once);
    }
    // A missing sprite keeps the picture that is already there; the avatar follows the same rule.
    if (item.sprite) playerEliminated->SetSprite(item.sprite);
    if (avatar.icon) avatarIcon->SetSprite(avatar.icon);
}

// A grave that stands already is not raised again.
void PlayerEliminatedView::ShowView() {
    if (IsShown()) return;
    content->SetActive(true);
    // Puts the grave underground at once, so that it is not seen at its last position before the
    // tween's first step.
    PlaceGrave(0);
    rising_ = Tweens::FromTo(this, 0.f, 1.f, graveRisingSeconds, [this](float progress) { PlaceGrave(progress); });
}

void PlayerEliminatedView::ShowViewWithFastForward() {
    // A rising still under way would pull the grave back down at its next step.
    rising_.Kill();
    content->SetActive(true);
    PlaceGrave(1);
}

void PlayerEliminatedView::SetEliminatedWithDelay(float delayTime) {
    // If the grave has been shown by other means in the meantime, ShowView returns and nothing is
    // replayed.
    RunAfter(delayTime, [this] { ShowView(); });
}

void PlayerEliminatedView::HideView() {
    StopAllRoutines();
    rising_.Kill();
    content->SetActive(false);
}

void PlayerEliminatedView::PlaceGrave(float progress) {
    // The shake fades from 12 to 0 over the first 70 percent of the rise, which is 3.5 of the 5
    // seconds.
    const float shake = 12 * (1 - Clamp01(progress / 0.7f));
    // The sine swings sideways 15 times in all. The height eases out by a cube: -200 at the start,
    // -25 at half time, 0 at the end.
    graveContainer->GetTransform().SetAnchoredPosition(
        {std::sin(progress * pi * 30) * shake, -graveDepth * std::pow(1 - progress, 3.f)});
}

}  // namespace dezaz::match
