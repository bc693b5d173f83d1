/*
 * Moves chairs and table items in and out, sliding them between a start position and their
 * anchored origin. Table items can also scale or just fade. The kind is drawn at random when items
 * are hidden and kept in one shared value, so those hidden in the same frame leave alike and later
 * showings use the kind of the last hiding. Every animation goes through Restart, which leaves a
 * view with one sequence at a time.
 */
#include "match/board/seats/SeatFurniture.h"

#include "engine/base/Global.h"
#include "engine/base/Random.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {
namespace {

// Until something is hidden, items slide in. The frame -1 stands for no draw yet, so the first
// hiding makes one.
struct TableItemAnimation {
    TableItemAnimationType type = TableItemAnimationType::SlideAndFade;
    std::int64_t drawnInFrame = -1;
};

}  // namespace

REFLECT(SlidingItemView, image, startPositionRef, animationDuration)
REFLECT(DecorativeChairView, Base(SlidingItemView))
REFLECT(TableItemView, Base(SlidingItemView))

void SlidingItemView::ResetView() {
    // Must come first, or the running sequence would overwrite the values set below.
    animation_.Kill();
    image->SetActive(false);
    image->SetAlpha(0);
    image->GetTransform().SetScale(1);
}

bool SlidingItemView::IsShown() const {
    return image->GetObject().IsActiveSelf();
}

void SlidingItemView::SetSprite(const Sprite& sprite) {
    image->SetSprite(sprite);
}

// Keeps the new sequence in animation_, so that the next Restart or ResetView can end it.
Sequence SlidingItemView::Restart() {
    animation_.Kill();
    return animation_ = Sequence(this);
}

Task<> SlidingItemView::SlideIn() {
    // An item that is still visible, perhaps halfway out, carries on from its present place and
    // alpha. Only a hidden one is put at the start position.
    if (!IsShown()) {
        ResetView();
        image->GetTransform().SetAnchoredPosition(startPositionRef->GetTransform().AnchoredPosition());
    }
    // A visible item skips the reset above and may have been caught while shrinking, so its scale
    // is restored here too.
    image->GetTransform().SetScale(1);
    image->SetActive(true);
    co_await Restart()
        .Join(Tweens::Fade(*image, 1, animationDuration))
        .Join(Tweens::AnchoredMove(image->GetObject(), {}, animationDuration).SetEase(Ease::Linear));
}

Task<> SlidingItemView::SlideOut() {
    const Vec2 outside = startPositionRef->GetTransform().AnchoredPosition();
    return HideAfter(
        Restart()
            .Join(Tweens::Fade(*image, 0, animationDuration))
            .Join(Tweens::AnchoredMove(image->GetObject(), outside, animationDuration).SetEase(Ease::InOutCubic)));
}

// The image is switched off only when the animation completes, so IsShown stays true while the
// item is leaving.
Task<> SlidingItemView::HideAfter(Sequence animation) {
    co_await animation.OnComplete([this] { image->SetActive(false); });
}

Task<> TableItemView::ShowWithAnimation() {
    // Showing reads the kind and never draws a new one.
    const TableItemAnimationType type = Global<TableItemAnimation>().type;
    if (type == TableItemAnimationType::SlideAndFade) co_return co_await SlideIn();
    const bool grows = type == TableItemAnimationType::Scale;
    image->SetActive(true);
    // The last hiding may have left the item transparent, shrunk or outside, so alpha, place and
    // scale are all set. Scaling starts at alpha 1 and scale 0, fading at alpha 0 and scale 1.
    image->SetAlpha(grows ? 1 : 0);
    image->GetTransform().SetAnchoredPosition({});
    image->GetTransform().SetScale(grows ? 0 : 1);
    co_await Restart().Join(grows ? Tweens::Scale(image->GetObject(), 1, animationDuration).SetEase(Ease::OutBack)
                                  : Tweens::Fade(*image, 1, animationDuration).SetEase(Ease::Linear));
}

Task<> TableItemView::HideWithAnimation() {
    auto& shared = Global<TableItemAnimation>();
    // The first item hidden in a frame draws the kind and notes the frame; the others find the
    // same frame number and reuse it.
    if (shared.drawnInFrame != Time::FrameNumber()) {
        shared = {static_cast<TableItemAnimationType>(Random::Range(0, 3)), Time::FrameNumber()};
    }
    if (shared.type == TableItemAnimationType::SlideAndFade) return SlideOut();
    return HideAfter(Restart().Join(shared.type == TableItemAnimationType::Scale
                                        ? Tweens::Scale(image->GetObject(), 0, animationDuration).SetEase(Ease::InBack)
                                        : Tweens::Fade(*image, 0, animationDuration).SetEase(Ease::Linear)));
}

}  // namespace dezaz::match
