/*
 * Switches a place between a guest and an empty slot, with one of them active at a time. FillData
 * leaves the ready mark as it is; SetStatus changes it.
 */
#include "meta/friendly/lobby/AddedFriendItemPresenter.h"

#include "data/assets/resolution/AvatarSprite.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::meta {

REFLECT(AddedFriendItemPresenter, guest, emptySlot, readyImage, avatarFace, friendName)

void AddedFriendItemPresenter::FillData(const std::string& avatarId, const std::string& name) {
    avatarFace->SetSprite(data::AvatarSprite(avatarId));
    friendName->SetText(name);
    guest->SetActive(true);
    emptySlot->SetActive(false);
}

void AddedFriendItemPresenter::SetStatus(bool isReady) {
    readyImage->SetActive(isReady);
    // Otherwise two quick changes would leave two tweens pulling at one scale.
    Tweens::KillAll(guest.Get());
    Tweens::Scale(*guest, isReady ? 1.1f : 1.f, 0.2f);
}

// Clears the ready mark and scale too, so the next guest does not start with them.
void AddedFriendItemPresenter::ShowEmpty() {
    SetStatus(false);
    guest->SetActive(false);
    emptySlot->SetActive(true);
}

}  // namespace dezaz::meta
