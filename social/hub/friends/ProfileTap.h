#pragma once

#include <optional>

#include "engine/base/Ref.h"
#include "social/hub/api/SocialServices.h"

namespace dezaz::social {

// Opens a player's card, or the player's own, and ignores further taps on him for three seconds.
class ProfileTap {
public:
    // From a row of that kind; without one, as a chat shows it: with no way into that chat or out of the friendship.
    void Open(Ref<Object> asker, int userId, std::optional<socialTabItemType> rowKind);

private:
    int userId_ = 0;
    double lastClickedRowTick_ = 0;
};

}  // namespace dezaz::social
