#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/hub/tabs/SocialTabItemInfo.h"

namespace dezaz {
class Button;
class Label;
}  // namespace dezaz

namespace dezaz::social {

// The header of a section.
class SetupSocialPartComponent final : public Component {
public:
    // Without onRefresh it has no refresh button.
    void Setup(const SocialTabSection& section, Action onFold, Action onRefresh);

private:
    REFLECTED(SetupSocialPartComponent)

    Ref<Label> title;
    Ref<SceneObject> expandCollapseArrow;
    Ref<Button> expandCollapseListBtn;
    Ref<Button> refreshSocialButton;
    std::string shownSection_;
};

}  // namespace dezaz::social
