/*
 * Swaps the skeleton, material and animation of a hand for those of a cosmetic, and can replay the
 * current animation.
 */
#include "match/board/views/HandGraphic.h"

#include "engine/graphics/animation/SkeletonData.h"
#include "engine/reflect/Reflect.h"
#include "match/assets/SharedAssets.h"

namespace dezaz::match {

REFLECT(HandGraphic, Base(SkeletonGraphic), gesture)

void HandGraphic::SetHand(const HandItemAsset& hand) {
    const auto model = hand.GetModel(gesture);
    if (!model || !model->skeleton || model->skeleton == Skeleton()) return;
    // Checked before anything is changed, so a skeleton that lacks the named animation leaves the
    // old hand whole.
    if (!model->skeleton->FindAnimation(model->animationName)) return;
    SetSkeleton(model->skeleton);
    if (model->spineMaterial) SetMaterial(*model->spineMaterial);
    Play(model->animationName, Playback::Once);
}

void HandGraphic::PlayGesture(Playback playback) {
    Play(std::string(CurrentAnimation()), playback);
}

}  // namespace dezaz::match
