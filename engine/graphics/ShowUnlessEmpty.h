#pragma once

#include "engine/graphics/Label.h"

namespace dezaz {

// An empty label would still take its room in a layout.
inline void ShowUnlessEmpty(Label& label, const std::string& text) {
    label.SetText(text);
    label.SetActive(!text.empty());
}

}  // namespace dezaz
