#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/gfx/Pixel.h"

namespace dezaz {

enum class Markup { Plain, Rich };

struct CharacterLook {
    bool bold = false;
    std::optional<Pixel> color;
};

// The characters that are shown, each with its look.
struct RichText {
    std::u32string characters;
    std::vector<CharacterLook> looks;
};

// Rich text knows <b>, <color=#RRGGBB>, <color=#RRGGBBAA>, <color=red> and <br>. Anything else is shown as written.
RichText ParseRichText(std::string_view text, Markup markup);

}  // namespace dezaz
