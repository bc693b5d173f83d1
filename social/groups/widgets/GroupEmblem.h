#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
}

namespace dezaz::social {

// A group's avatar in the frame of its level.
class GroupEmblem final : public Component {
public:
    // By the pictures' numbers. One that this build lacks is left out.
    void Show(const std::string& avatar, const std::string& frame = "1");

private:
    REFLECTED(GroupEmblem)

    Ref<Image> groupAvatar;
    Ref<Image> groupAvatarFrame;
};

}  // namespace dezaz::social
