#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::meta {

// One seat on a search page, empty or taken.
class FoundPlayerIndicatorIcon final : public Component {
public:
    void SetActiveIconActive();
    void SetDeactiveIconActive();

private:
    REFLECTED(FoundPlayerIndicatorIcon)

    Ref<SceneObject> activeIcon;
    Ref<SceneObject> deactiveIcon;
};

}  // namespace dezaz::meta
