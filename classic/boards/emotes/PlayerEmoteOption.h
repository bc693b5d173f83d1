#pragma once

#include "classic/boards/options/BasePlayerOption.h"

namespace dezaz {
class Button;
class Image;
}  // namespace dezaz

namespace dezaz::classic {

// The button by which the local player throws something at this board's player. It shows what was last thrown.
class PlayerEmoteOption final : public BasePlayerOption {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
    void SetEmoteOptionActive(bool state);
    void SetEmoteOptionIcon(const std::string& emoteName);

private:
    REFLECTED(PlayerEmoteOption)

    Ref<Button> button;
    Ref<Image> iconImage;
    float emoteOptionIconChangingDuration = 1;
    Callback<const std::string&> _sendEmote;
    BoardRelatedPosition _boardRelatedPosition = BoardRelatedPosition::UpperLeft;
};

}  // namespace dezaz::classic
