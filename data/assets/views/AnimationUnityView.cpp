/*
 * Shows a skeleton figure, frozen or looping. Setup keeps the asset and gives its skeleton to the
 * graphic; ApplyAnimationFirstFrame and Play then take the animation's name from the kept asset,
 * so they have an effect only after it.
 */
#include "data/assets/views/AnimationUnityView.h"

#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(AnimationUnityView, Base(Component), content, spine)

void AnimationUnityView::SetScale(float scale) {
    content->GetTransform().SetScale(scale);
}

void AnimationUnityView::Setup(share_assets::SpineAsset asset) {
    spineAsset = std::move(asset);
    spine->SetSkeleton(spineAsset->skeletonDataAsset);
}

void AnimationUnityView::ApplyAnimationFirstFrame() {
    if (spineAsset) spine->ShowFirstFrame(spineAsset->animationName);
}

void AnimationUnityView::Play() {
    if (!spineAsset) return;
    spine->Play(spineAsset->animationName, Playback::Loop);
    if (spineAsset->spineMaterial) spine->SetMaterial(*spineAsset->spineMaterial);
}

}  // namespace dezaz::data
