/*
 * Moves a named bone of a skeleton to a world position and plays the skeleton's animations by
 * name.
 */
#include "classic/ui/stage/WarnPresenter.h"

#include "engine/base/Log.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(WarnPresenter, Base(Component), skeletonAnimation, targetBoneName)

void WarnPresenter::SetTargetPosition(Vec2 worldPosition) {
    // Without the bone the pose stays as it is and the log gets an error.
    if (!skeletonAnimation->HasBone(targetBoneName)) return Log::Error("Target bone not found");
    // The bone is placed in the skeleton's own space, so the world point goes through WorldToLocal
    // first.
    skeletonAnimation->SetBonePosition(targetBoneName,
                                       skeletonAnimation->GetTransform().WorldToLocal().Apply(worldPosition));
}

void WarnPresenter::PlayAnimation(const std::string& animationName, bool loop) {
    skeletonAnimation->Play(animationName, loop ? Playback::Loop : Playback::Once);
}

}  // namespace dezaz::classic
