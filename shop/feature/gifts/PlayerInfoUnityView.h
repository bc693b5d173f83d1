#pragma once

#include <string>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::shop::packages {

struct PlayerInfoModel {
    // 0 when it is not known.
    int playerId = 0;
    std::string playerVelkorId;
    std::string playerName;
    std::string avatarSlug;
};

// The giver or the receiver of a gift. A tap opens his profile.
class PlayerInfoUnityView final : public Component {
public:
    void DisplayPlayerInfo(const PlayerInfoModel& player);

private:
    REFLECTED(PlayerInfoUnityView)

    Ref<Image> avatarImage;
    Ref<Label> profileNameText;
    Ref<Label> velkorIdText;
    Ref<Button> openProfileButton;
};

}  // namespace dezaz::shop::packages
