#pragma once

#include <string_view>
#include "engine/base/Math.h"

namespace dezaz::social::clanchat {

struct ChatDeterministicColor {
    // A muted colour that is the same for the same text on every device.
    static Color FromString(std::string_view value);
};

}  // namespace dezaz::social::clanchat
