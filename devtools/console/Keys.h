#pragma once

#include <vector>

#include "engine/ui/input/Keyboard.h"

namespace dezaz::devtools {

std::string NameOf(Key key);

// True in the frame in which the last of them goes down, unless a text field has the keyboard.
bool ArePressed(const std::vector<Key>& keyCodes);

inline bool IsPressed(Key key) {
    return ArePressed({key});
}

}  // namespace dezaz::devtools
