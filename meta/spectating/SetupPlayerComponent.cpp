/*
 * Fills one player's place in a match's row, or hides it when there is none. Show keeps the user's
 * id for OnClickAvatar, so a row that is used again opens the profile of the player it showed
 * last.
 */
#include "meta/spectating/SetupPlayerComponent.h"

#include "data/assets/resolution/AvatarSprite.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "social/hub/friends/ProfileTap.h"

namespace dezaz::meta {

REFLECT(SetupPlayerComponent, avatar, playerName, cup, Operation(OnClickAvatar))

void SetupPlayerComponent::Show(const PlayerInfo* player) {
    SetActive(player != nullptr);
    if (!player) return;
    userId_ = player->UserId;
    avatar->SetSprite(data::AvatarSprite(player->AvatarId));
    playerName->SetText(player->Name);
    cup->SetText(PersianNumber(player->CupAmount));
}

// The overlay that comes up keeps a second tap away.
void SetupPlayerComponent::OnClickAvatar() {
    social::ProfileTap().Open(this, userId_, std::nullopt);
}

}  // namespace dezaz::meta
