#pragma once

#include <string_view>

#include "engine/base/Result.h"
#include "engine/gfx/Skin.h"
#include "engine/text/TextStyle.h"

// The named colours, skins and text styles of resources/Theme.json. They never change while the program runs, so
// pointers to them stay good. For an unknown name Get throws, and the message lists the known ones.
namespace dezaz::Theme {

Color GetColor(std::string_view name);
const Skin& GetSkin(std::string_view name);
const TextStyle& GetTextStyle(std::string_view name);

Result<const Skin*> FindSkin(std::string_view name);
Result<const TextStyle*> FindTextStyle(std::string_view name);

}  // namespace dezaz::Theme
