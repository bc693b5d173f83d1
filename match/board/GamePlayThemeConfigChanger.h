#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
}

namespace dezaz::match {

// What differs between the two art themes.
struct ThemeConfig {
    Sprite day, night, table;
};

// Dresses the match in the art theme that the player has chosen, when the scene is built.
class GamePlayThemeConfigChanger final : public Component {
    REFLECTED(GamePlayThemeConfigChanger)

    void OnCreated() override;

    ThemeConfig oldThemeConfig, newThemeConfig;
    Ref<Image> dayImage, nightImage, tableImage;
};

}  // namespace dezaz::match
