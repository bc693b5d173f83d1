#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

struct ReferralRowItemDataStructure;

class ReferralRowItem final : public Component {
public:
    void Setup(const ReferralRowItemDataStructure& row);

private:
    REFLECTED(ReferralRowItem)

    Ref<Image> avatarImage;
    // The invited player's name, or which invitation the slot waits for.
    Ref<Label> description;
    Ref<SceneObject> doneBg, doneCheck, rewardsParent;
    Template rewardGameObject;
};

}  // namespace dezaz::meta
