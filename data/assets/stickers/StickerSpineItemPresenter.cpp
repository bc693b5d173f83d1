/*
 * Shows a sticker as a looping animation. Setup hands over the skeleton, remembers the starting
 * animation and activates the object; OnEnabled then waits a frame before ShowSticker plays it.
 */
#include "data/assets/stickers/StickerSpineItemPresenter.h"

#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(StickerSpineItemPresenter, Base(StickerItemPresenter), skeletonUI, Operation(OnClick))

void StickerSpineItemPresenter::Setup(std::shared_ptr<StickerAsset> sticker, Callback<const std::string&> clickAction) {
    // The base calls back into the one-argument Setup below, which fills asset, so isOwned can be
    // read only after this line.
    StickerItemPresenter::Setup(std::move(sticker), std::move(clickAction));
    if (!asset->isOwned) skeletonUI->SetColor(unownedTint);
}

void StickerSpineItemPresenter::Setup(std::shared_ptr<StickerAsset> sticker) {
    const auto animated = std::dynamic_pointer_cast<StickerSpineAsset>(sticker);
    Expect(animated, "The sticker is not an animation");
    asset = std::move(sticker);
    skeletonUI->SetSkeleton(animated->skeletonDataAsset);
    animationState = animated->startingAnimation;
    // Comes before SetActive, which can lead to OnEnabled: with the flag still false, nothing
    // would be played.
    canShow = true;
    SetActive(true);
}

void StickerSpineItemPresenter::ShowSticker() {
    skeletonUI->Play(animationState, Playback::Loop);
}

void StickerSpineItemPresenter::OnClick() {
    ReportTap("این استیکر را از فروشگاه خریداری کنید", 1);
}

void StickerSpineItemPresenter::OnEnabled() {
    if (canShow) WaitFrame([this] { ShowSticker(); }, 1);
}

}  // namespace dezaz::data
