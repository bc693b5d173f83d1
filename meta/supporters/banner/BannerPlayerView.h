#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/supporters/model/SupportBannerModel.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// The avatar and the name plate of a banner's writer, or of the player he mentions.
class BannerPlayerView final : public Component {
public:
    void Show(const std::optional<BannerPlayer>& player, const std::string& plateUrl);
    void SetIntractable(bool opensProfile);

private:
    REFLECTED(BannerPlayerView)

    void OpenProfile();

    Ref<Button> button;
    Ref<Image> avatarIcon, backgroundImage;
    Ref<Label> playerNameText;
    int userId_ = 0;
};

}  // namespace dezaz::meta
