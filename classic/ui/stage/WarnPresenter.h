#pragma once

#include "data/services/widgets/BasePresenter.h"
#include "engine/reflect/Reflected.h"

namespace dezaz {
class SkeletonGraphic;
}

namespace dezaz::classic {

// The figure that points at the player whom the game master warns.
class WarnPresenter final : public data::BasePresenter {
public:
    void SetTargetPosition(Vec2 worldPosition);
    void PlayAnimation(const std::string& animationName, bool loop);

private:
    REFLECTED(WarnPresenter)

    Ref<SkeletonGraphic> skeletonAnimation;
    std::string targetBoneName;
};

}  // namespace dezaz::classic
