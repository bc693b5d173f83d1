#include "classic/boards/emotes/PlayerEmoteOption.h"

#include "classic/views/InGameStaticConfigs.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::classic {

REFLECT(PlayerEmoteOption, Base(BasePlayerOption), button, iconImage, emoteOptionIconChangingDuration)

void PlayerEmoteOption::Setup(const PlayerOptionDataHolder& holder) {
    BasePlayerOption::Setup(holder);
    _sendEmote = holder.sendEmote;
    _boardRelatedPosition = holder.boardRelatedPosition;
    iconImage->SetSprite(holder.configs->emoteGiftIcon);
    SetEmoteOptionActive(false);
}

void PlayerEmoteOption::SetEmoteOptionActive(bool state) {
    button->SetInteractable(state);
}

void PlayerEmoteOption::SetEmoteOptionIcon(const std::string& emoteName) {
    const Sprite icon = Sprite::Find("emotes/" + emoteName);
    if (!icon) return;
    const float half = emoteOptionIconChangingDuration / 2;
    Sequence(this)
        .Append(Tweens::Scale(iconImage->GetObject(), 0, half))
        .AppendCallback([this, icon] { iconImage->SetSprite(icon); })
        .Append(Tweens::Scale(iconImage->GetObject(), 1, half).SetEase(Ease::InQuad));
}

}  // namespace dezaz::classic
