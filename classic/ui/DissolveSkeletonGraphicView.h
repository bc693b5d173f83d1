#pragma once

#include <memory>
#include <string>

#include "engine/base/Math.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class DissolveEffect;
class SkeletonGraphic;
struct SkeletonData;
}  // namespace dezaz

namespace dezaz::classic {

// A moving figure that dissolves to make way for the next one.
class DissolveSkeletonGraphicView final : public Component {
public:
    // Without a skeleton the place stays empty.
    void Setup(std::shared_ptr<const SkeletonData> skeletonDataAsset, Color color, std::string skeletonAnimationName);
    bool CanSetNewDataAsset() const { return !swap_.IsActive(); }

private:
    REFLECTED(DissolveSkeletonGraphicView)

    Ref<SkeletonGraphic> skeletonGraphic;
    Ref<DissolveEffect> effect;
    Tween swap_;
};

}  // namespace dezaz::classic
