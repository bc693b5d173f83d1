#pragma once

#include "data/services/GamePlayThemeSelectionService.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

// The components that apply the choice of art when a scene is built. A later choice does not reach them.

namespace dezaz::classic {

// The old theme when the choice cannot be read.
data::GamePlayTheme ChosenArtTheme();

// Its object is there in one of the themes only.
class GamePlayThemeActivator final : public Component {
    REFLECTED(GamePlayThemeActivator)

    void OnCreated() override { SetActive(ChosenArtTheme() == shouldBeActiveAtTheme); }

    data::GamePlayTheme shouldBeActiveAtTheme = data::GamePlayTheme::New;
};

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
