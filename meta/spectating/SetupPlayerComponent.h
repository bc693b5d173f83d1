#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/spectating/RevuzUvItemDto.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// A player in a match's row; a tap opens his profile.
class SetupPlayerComponent final : public Component {
public:
    // Hidden without one.
    void Show(const PlayerInfo* player);

private:
    REFLECTED(SetupPlayerComponent)

    void OnClickAvatar();

    Ref<Image> avatar;
    Ref<Label> playerName, cup;
    int userId_ = 0;
};

}  // namespace dezaz::meta
