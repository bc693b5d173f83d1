/*
 * Gives a client what it needs to set up the table: its own seat, all seats with their profiles
 * and voice chats, and the roles in play. The game master's mode has a start record of its own,
 * and the other two records report players who return or leave.
 */
#pragma once

#include "match/link/contract/Profile.h"
#include "match/link/contract/Response.h"
#include "match/link/contract/RoleType.h"
#include "realtime/voice/PlayerVoiceChatDto.h"

namespace dezaz::match {

using realtime::PlayerVoiceChatDto;

struct StartGameSuccessResponseModel : Response {
    int playerLogicalId = 0;
    std::vector<int> allPlayerLogicalIds;
    // In the order of the ids.
    std::vector<Profile> profiles;
    std::vector<PlayerVoiceChatDto> playersVoiceChats;
    bool revuzUvAvailable = false;
    std::vector<RoleType> roles;
    std::vector<RoleType> removedRoles;
};

// Brings the voice chats again, along with the seats that are online.
struct RejoinNotificationResponse : Response {
    int RejoinedPlayer = 0;
    std::vector<int> OnlinePlayers;
    std::vector<PlayerVoiceChatDto> PlayersVoiceChats;
};

struct LeftGameResponseModel : Response {
    int InactivePlayerId = 0;
};

// Not derived from the plain start record, so a member added there does not appear here. The list
// of roles also has another name, matchRoles instead of roles.
struct GameMasterModeStartGameSuccessResponseModel : Response {
    int playerLogicalId = 0;
    std::vector<int> allPlayerLogicalIds;
    int gameMasterLogicalId = 0;
    std::vector<Profile> profiles;
    std::vector<PlayerVoiceChatDto> playersVoiceChats;
    std::vector<RoleType> matchRoles;
    std::vector<RoleType> removedRoles;
};

}  // namespace dezaz::match
