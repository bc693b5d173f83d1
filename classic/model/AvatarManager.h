#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Object.h"
#include "realtime/link/GameplaySessionService.h"

namespace dezaz {
class Sprite;
}

namespace dezaz::classic {

// The avatars that the player owns, and the built-in pictures of the match's figures.
class AvatarManager final : public Object, public realtime::GameplaySessionService {
public:
    bool IsSet() const { return isSet; }
    void SetPurchaseAvatars(std::vector<int> avatars);
    bool IsPurchasedThisAvatar(int id) const;

    // An empty sprite when there is no such picture.
    static Sprite GetSpriteByTypeAndId(std::string_view type, std::string_view name);

private:
    std::vector<int> purchasedAvatars;
    bool isSet = false;
};

}  // namespace dezaz::classic
