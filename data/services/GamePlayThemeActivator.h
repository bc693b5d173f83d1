#pragma once

#include "data/services/GamePlayThemeSelectionService.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::data {

// The old theme when the choice cannot be read.
GamePlayTheme ChosenArtTheme();

// Its object is there in one of the themes only.
class GamePlayThemeActivator final : public Component {
    REFLECTED(GamePlayThemeActivator)

    void OnCreated() override { SetActive(ChosenArtTheme() == shouldBeActiveAtTheme); }

    GamePlayTheme shouldBeActiveAtTheme = GamePlayTheme::New;
};

}  // namespace dezaz::data
