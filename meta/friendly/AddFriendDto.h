#pragma once

#include <string>

namespace dezaz::meta {

// An invitation to a lobby.
struct AddFriendDto {
    int InvitationId = 0;
    int LobbyId = 0;
    bool IsShared = false;
    // These three are the owner's.
    int Id = 0;
    std::string FriendName;
    std::string AvatarFace;
};

}  // namespace dezaz::meta
