#pragma once

#include <string>

#include "engine/gfx/Sprite.h"

namespace dezaz {
class Image;
}

namespace dezaz::social {

enum class GroupPictureKind { Avatar, Frame, Banner, Gift };

// The backend numbers the pictures of each kind from "1". Empty for one that this build lacks.
Sprite GroupPicture(GroupPictureKind kind, const std::string& number);
// Without the picture the image draws nothing.
void ShowGroupPicture(Image& image, GroupPictureKind kind, const std::string& number);

}  // namespace dezaz::social
