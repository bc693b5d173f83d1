#pragma once

#include <optional>

#include "engine/base/Ref.h"
#include "social/hub/api/SocialServices.h"

namespace dezaz::social {

// Opens a player's card, or the player's own, and ignores further taps for three seconds.
class ProfileTap {
public:
    // From a row of that kind; without one, as a chat shows it: with no way into that chat or out of the friendship.
    void Open(Ref<Object> asker, int userId, std::optional<socialTabItemType> rowKind);
    // From a list that shares one of these: a tap on any of its players counts.
    void OpenFromList(Ref<Object> asker, int userId);

private:
    // False for a tap that comes too soon, and for one on the player himself, whose card this opens.
    bool AsksForAnotherPlayer(const Ref<Object>& asker, int userId);

    int userId_ = 0;
    std::optional<double> lastClickedRowTick_;
};

}  // namespace dezaz::social
