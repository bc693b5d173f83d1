#pragma once

#include <optional>

#include "engine/ui/input/Keyboard.h"

namespace dezaz {

// By the key's place, so that shortcuts also work under a Persian keyboard layout.
std::optional<Key> KeyOfScancode(int scancode);

}  // namespace dezaz
