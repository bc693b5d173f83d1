#pragma once

#include <string>

#include "engine/gfx/Sprite.h"

namespace dezaz::data {

// The default avatar for an id that this build lacks.
Sprite AvatarSprite(const std::string& avatarId);

}  // namespace dezaz::data
