#pragma once

#include "engine/reflect/Enum.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

enum class GamePlayTheme { Old, New };
REFLECT_ENUM(GamePlayTheme, Old, New)

// Decides in which art the match is shown: the player's choice, else the backend's default.
class GamePlayThemeSelectionService final : public Object, public foundation::Service {
public:
    bool ShouldShowNewArtThemeForGamePlay() const;
    // Only players who knew the old art are asked, and only until they have chosen.
    bool ShouldAskToSelectTheme() const;
    void SelectArtTheme(GamePlayTheme theme);
};

}  // namespace dezaz::data
