#pragma once

#include <string>

#include "engine/gfx/Sprite.h"

namespace dezaz::rooms {

// The default avatar for an id that this build lacks.
Sprite AvatarSprite(const std::string& avatarId);

}  // namespace dezaz::rooms
