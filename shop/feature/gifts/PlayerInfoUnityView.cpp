/*
 * Fills a player's card with picture, name and id, and ties its button to that player's profile.
 */
#include "shop/feature/gifts/PlayerInfoUnityView.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "meta/profile/OtherProfile.h"
#include "shop/packages/assets/ItemAssets.h"

namespace dezaz::shop::packages {

REFLECT(PlayerInfoUnityView, Base(Component), avatarImage, profileNameText, Optional(velkorIdText),
        Optional(openProfileButton))

void PlayerInfoUnityView::DisplayPlayerInfo(const PlayerInfoModel& player) {
    avatarImage->SetSprite(AvatarPicture(player.avatarSlug));
    profileNameText->SetText(player.playerName);
    // This label and the button are optional in the reflection above, so a card may come without
    // them.
    if (velkorIdText) velkorIdText->SetText(player.playerVelkorId);
    if (!openProfileButton) return;
    // The id is copied into the listener, as the model may be gone by the time of a tap. With id 0
    // the tap does nothing.
    openProfileButton->SetListener(this, [this, id = player.playerId] {
        if (id != 0) meta::OpenOtherProfile(this, id, meta::FriendActions::Hidden);
    });
}

}  // namespace dezaz::shop::packages
