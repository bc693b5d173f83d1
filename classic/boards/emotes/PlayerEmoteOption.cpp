/*
 * Runs a board's emote button from tap to throw. A tap opens the popup, the popup reports the
 * chosen name to RequestToSendEmote, and that passes it to the board's callback and uses up the
 * item. Setup takes the callback and the seat's position from the holder and leaves the button
 * off, so SetEmoteOptionActive must turn it on.
 */
#include "classic/boards/emotes/PlayerEmoteOption.h"

#include "classic/boards/emotes/Popup_SelectEmote.h"
#include "classic/views/InGameStaticConfigs.h"
#include "data/items/EmotePresentationConfigRepository.h"
#include "engine/graphics/Canvas.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "match/items/api/MatchItemServices.h"

namespace dezaz::classic {

REFLECT(PlayerEmoteOption, Base(BasePlayerOption), button, iconImage, emoteOptionIconChangingDuration,
        Operation(OpenSelectEmotePopup))

void PlayerEmoteOption::Setup(const PlayerOptionDataHolder& holder) {
    BasePlayerOption::Setup(holder);
    _sendEmote = holder.sendEmote;
    _boardRelatedPosition = holder.boardRelatedPosition;
    iconImage->SetSprite(holder.configs->emoteGiftIcon);
    SetEmoteOptionActive(false);
}

void PlayerEmoteOption::SetEmoteOptionActive(bool state) {
    button->SetInteractable(state);
    // A popup that is still open goes with the button, so nothing can be chosen from it once
    // emotes are off.
    if (!state && popup_) popup_->Close();
}

// Nothing is thrown at the game master, who sits at the top.
void PlayerEmoteOption::OpenSelectEmotePopup() {
    if (_boardRelatedPosition == BoardRelatedPosition::UpCenter) return;
    // The popup lives on the shared popup canvas, not under the board, which is why it's given the
    // button's place in world coordinates.
    popup_ = Instantiate<Popup_SelectEmote>(foundation::Popups().GetCanvas());
    popup_->Setup(button->GetTransform().WorldPosition(), _boardRelatedPosition,
                  Bind(this, &PlayerEmoteOption::RequestToSendEmote));
}

void PlayerEmoteOption::RequestToSendEmote(const std::string& emoteName) {
    Call(_sendEmote, emoteName);
    // The popup only reports a name; the item is used up here, after the send callback has been
    // called.
    foundation::ServiceLocator::Find<match::MatchItemConsumeService>().Consume(emoteName);
}

void PlayerEmoteOption::SetEmoteOptionIcon(const std::string& emoteName) {
    const auto config = data::EmoteConfigs()->FindEmotePresentationConfig(emoteName);
    if (!config) return;
    // With the default duration of 1 the icon shrinks for 0.5 and grows for 0.5. The sprite is
    // swapped between the two, at scale 0, so the change itself isn't seen.
    const float half = emoteOptionIconChangingDuration / 2;
    Sequence(this)
        .Append(Tweens::Scale(iconImage->GetObject(), 0, half))
        .AppendCallback([this, config] { iconImage->SetSprite(config->emoteIcon); })
        .Append(Tweens::Scale(iconImage->GetObject(), 1, half).SetEase(Ease::InQuad));
}

}  // namespace dezaz::classic
