#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// One slot of the wheel.
class RewardPackagePresenter final : public Component {
public:
    void Setup(int amount, const std::string& imageId);

private:
    REFLECTED(RewardPackagePresenter)

    Ref<Label> rewardAmount;
    Ref<Image> rewardImage;
    // Stands in for a picture that is missing.
    Ref<SceneObject> textOnly;
};

}  // namespace dezaz::meta
