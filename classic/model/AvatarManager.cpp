/*
 * Keeps the ids of the purchased avatars and finds pictures by figure type and name.
 */
#include "classic/model/AvatarManager.h"

#include "engine/base/Format.h"
#include "engine/base/Lists.h"
#include "engine/gfx/Sprite.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::classic {

PLAIN_INSTALLER(AvatarManager_ServiceInstaller, AvatarManager)

void AvatarManager::SetPurchaseAvatars(std::vector<int> avatars) {
    purchasedAvatars = std::move(avatars);
    // Set even for an empty list, so that owning nothing differs from not having been told yet.
    isSet = true;
}

bool AvatarManager::IsPurchasedThisAvatar(int id) const {
    return Contains(purchasedAvatars, id);
}

Sprite AvatarManager::GetSpriteByTypeAndId(std::string_view type, std::string_view name) {
    // The type "full_man" with the name "a" gives "Male/a"; an unlisted type leaves just "a".
    const char* folder = type == "full_man" ? "Male/" : type == "full_woman" ? "Female/" : "";
    return Sprite::Find(Format("{}{}", folder, name));
}

}  // namespace dezaz::classic
