#pragma once

#include "social/hub/popups/SocialBasePopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::social {

// Asks before the friendship is ended from a player's card.
class Popup_RemoveFriend final : public SocialBasePopup {
public:
    void Execute(int playerId, const std::string& profileName, foundation::BasePopup& profile);

private:
    REFLECTED(Popup_RemoveFriend)

    void OkBtn();

    Ref<Label> message;
    int playerId_ = 0;
    Ref<foundation::BasePopup> profile_;
};

// After the server has ended the friendship: the stored list, the friends tab and the ranking follow.
void ForgetFriend(int playerId);
// For a refusal to end a friendship: whether it has ended before, perhaps by a try whose answer was lost.
bool HasFriendshipEnded(const std::string& refusal);

}  // namespace dezaz::social
