#pragma once

#include "classic/boards/options/BasePlayerOption.h"

namespace dezaz {
class Button;
class Image;
}  // namespace dezaz

namespace dezaz::classic {

class Popup_SelectEmote;

// The button by which the local player throws something at this board's player. It shows what was last thrown.
class PlayerEmoteOption final : public BasePlayerOption {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
    void SetEmoteOptionActive(bool state);
    void SetEmoteOptionIcon(const std::string& emoteName);

private:
    REFLECTED(PlayerEmoteOption)

    void OpenSelectEmotePopup();
    void RequestToSendEmote(const std::string& emoteName);

    Ref<Button> button;
    Ref<Image> iconImage;
    float emoteOptionIconChangingDuration = 1;
    Ref<Popup_SelectEmote> popup_;
    Callback<const std::string&> _sendEmote;
    BoardRelatedPosition _boardRelatedPosition = BoardRelatedPosition::UpperLeft;
};

}  // namespace dezaz::classic
