#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

// The components that apply the choice of art when a scene is built. A later choice does not reach them.

namespace dezaz::classic {

// Shows one of the two surroundings, large enough to cover its object.
class SelectEnvirementTheme final : public Component {
    REFLECTED(SelectEnvirementTheme)

    void OnCreated() override;
    void OnRectChanged() override;

    Ref<SceneObject> newThemeSpine;
    Ref<SceneObject> oldThemeSpine;
};

class SelectTableTheme final : public Component {
    REFLECTED(SelectTableTheme)

    void OnCreated() override;

    Ref<SceneObject> newTable;
    Ref<SceneObject> oldTable;
};

}  // namespace dezaz::classic
