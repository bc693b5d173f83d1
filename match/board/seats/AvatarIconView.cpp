/*
 * Shows a player's picture inside its frame and passes taps on to an action, with a separate rim
 * that marks the player's own seat.
 */
#include "match/board/seats/AvatarIconView.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "match/assets/SharedAssets.h"

namespace dezaz::match {

REFLECT(AvatarIconView, rim, avatarIcon, avatarFrameIcon, button)

void AvatarIconView::SetAvatarIcon(const AvatarIconAsset& avatar) {
    avatarIcon->SetSprite(avatar.icon);
}

void AvatarIconView::SetAvatarFrame(const Sprite& frame) {
    avatarFrameIcon->SetSprite(frame);
}

void AvatarIconView::SetOnClickAction(Action action) {
    // Tested before the move in the next line, after which the action could no longer tell whether
    // it had been set.
    button->SetInteractable(static_cast<bool>(action));
    button->SetListener(this, [action = std::move(action)] { Call(action); });
}

void AvatarIconView::MarkAsOwn() {
    // Changes the rim only; the frame set by SetAvatarFrame is another image and stays.
    rim->SetSkin("ownAvatarFrame");
}

}  // namespace dezaz::match
