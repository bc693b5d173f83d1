/*
 * Chooses between two sprite sets by the player's art theme and puts the chosen three on the day,
 * night and table images. The theme is read once, in OnCreated.
 */
#include "match/board/GamePlayThemeConfigChanger.h"

#include "data/services/GamePlayThemeActivator.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(ThemeConfig, day, night, table)
REFLECT(GamePlayThemeConfigChanger, Base(Component), oldThemeConfig, newThemeConfig, dayImage, nightImage, tableImage)

void GamePlayThemeConfigChanger::OnCreated() {
    // Whatever is not New gets the old set.
    const ThemeConfig& theme = data::ChosenArtTheme() == data::GamePlayTheme::New ? newThemeConfig : oldThemeConfig;
    dayImage->SetSprite(theme.day);
    nightImage->SetSprite(theme.night);
    tableImage->SetSprite(theme.table);
}

}  // namespace dezaz::match
