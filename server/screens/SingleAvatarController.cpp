/*
 * Shows one avatar as a picture in a ring, dimmed and with a lock if it is not selectable, and
 * passes clicks to its owner. The owner chooses the form of the report by the Setup that it calls:
 * the id alone, or the id with an item. Setup leaves the ring's skin alone, so the owner marks the
 * cell afterwards.
 */
#include "server/screens/SingleAvatarController.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::server {

REFLECT(SingleAvatarController, button, avatarImage, circle, lockIcon, Optional(countdown), Required(enableAvatar),
        Required(disableAvatar), Operation(OnAvatarClick))

void SingleAvatarController::Setup(std::string id, Sprite picture, IdCallback getAvatarId, bool selectable) {
    constexpr float dimmed = 0.275f;
    avatarId = std::move(id);
    GetAvatarId = std::move(getAvatarId);
    isSelectable = selectable;
    const float brightness = selectable ? 1 : dimmed;
    avatarImage->SetSprite(std::move(picture));
    // Only red, green and blue are lowered, to 0.275 for a locked avatar. Alpha stays 1, so the
    // cell darkens and does not turn transparent.
    avatarImage->SetColor({brightness, brightness, brightness, 1});
    circle->SetColor(avatarImage->GetColor());
    lockIcon->SetActive(!selectable);
}

void SingleAvatarController::Setup(std::string id, Sprite picture, bool selectable, ClickOperation operation,
                                   Object* item) {
    clickedItem = item;
    onClickOperation = std::move(operation);
    Setup(std::move(id), std::move(picture), IdCallback(), selectable);
}

void SingleAvatarController::SetupExpiration(const data::LoanItemExpiry& expiry, const data::TimerVisual& timer) {
    if (countdown) countdown->Begin(expiry, timer);
}

void SingleAvatarController::EnableAvatar() {
    ShowChosen(true);
}

void SingleAvatarController::DisableAvatar() {
    ShowChosen(false);
}

void SingleAvatarController::MarkAsCurrent() {
    circle->SetSkin(enableAvatar);
}

void SingleAvatarController::ShowChosen(bool isChosen) {
    circle->SetSkin(isChosen ? enableAvatar : disableAvatar);
    // A chosen cell takes no clicks, so the same pick is not reported twice in a row. It can be
    // clicked again once another is chosen.
    button->SetInteractable(!isChosen);
}

void SingleAvatarController::OnAvatarClick() {
    // The operation goes first; the plain callback is used only when there is none.
    if (onClickOperation) {
        Call(onClickOperation, avatarId, clickedItem.Get());
    } else {
        Call(GetAvatarId, avatarId);
    }
}

}  // namespace dezaz::server
