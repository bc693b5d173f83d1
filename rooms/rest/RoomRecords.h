/*
 * Plain data that the calls of ZezuvEviApi answer with; the structs here check nothing themselves.
 * Lists gain their paging from PageLinks, and the forms of a room build on RoomFields. An empty
 * optional tells a value that was not given from one made of defaults, so test it before reading.
 */
#pragma once

#include <vector>

#include "rooms/domain/PlayerDto.h"
#include "rooms/rest/ServerTime.h"

// What the server says of rooms and their members.
namespace dezaz::rooms {

// A blank Next marks the last page.
struct PageLinks {
    int Count = 0;
    std::string Next;
    std::string Previous;
};

// The aliases below are this same type, so a change here reaches them all and no overload can tell
// them apart.
struct RequestActionResponse {
    std::string Detail;
    std::string Code;
};

using CanJoinResponse = RequestActionResponse;
using DeleteInvitationResponse = RequestActionResponse;
using ErrorResponse = RequestActionResponse;

struct PermissionDto {
    bool Kick = false;
    bool Invite = false;
    bool AcceptRequest = false;
    bool RejectRequest = false;
    bool StartGame = false;
    bool Promote = false;
};

struct RoleDto {
    int Id = 0;
    std::string Name;
    // Empty is not the same as a PermissionDto whose flags are all false.
    std::optional<PermissionDto> Permission;
};

using GetRolesResponse = RoleDto;

struct ParticipantDto {
    int Id = 0;
    std::optional<PlayerDto> Player;
    int Room = 0;
    // Kept apart from the permissions inside Role; nothing here merges the two.
    std::optional<PermissionDto> ExplicitPermissions;
    std::optional<RoleDto> Role;
};

using JoinRoomResponse = ParticipantDto;
using ChangePlayerRoleResponse = ParticipantDto;

struct GetMyRoomParticipantsResponse : PageLinks {
    std::vector<ParticipantDto> Results;
};

// What every form of a room has.
struct RoomFields {
    std::string RoomId;
    std::string Name;
    std::string JoinType;
    std::string State;
    int MemberCount = 0;
    int Capacity = 0;
    bool DeeplinkAvailability = false;
    std::string DeeplinkCode;
    std::optional<PlayerDto> Owner;
};

// Expiration, MatchType and RoomType stay out of RoomFields because their types differ between the
// forms: RoomType is text here but a number in GetRoomListItemResponse and RoomDto.
struct GetRoomResponse : RoomFields {
    int Id = 0;
    std::string Uuid;
    ServerTime Expiration;
    int MatchCount = 0;
    std::string MatchType;
    std::string RoomType;
};

struct CreateRoomResponse : GetRoomResponse {
    std::vector<ParticipantDto> Participants;
    bool IsSharedRoom = false;
};

struct GetRoomListItemResponse : RoomFields {
    ServerTime Expiration;
    int RoomType = 0;
    int TableParticipantCount = 0;
    bool HasGod = false;
};

struct GetRoomListResponse {
    std::vector<GetRoomListItemResponse> Results;
    // Same type as the maxScore argument of GetRoomList, so it can be passed back as it is.
    std::optional<double> NextMaxScore;
    std::optional<double> PreviousMinScore;
};

struct RoomDto : RoomFields {
    // Left as the server's text, with no shift to UTC.
    std::string Expiration;
    int MatchType = 0;
    int RoomType = 0;
};

struct BanListResponse {
    std::vector<PlayerDto> BanList;
};

struct InviteResponse {
    int Id = 0;
    std::optional<PlayerDto> Inviter;
    std::optional<PlayerDto> Invitee;
    std::optional<RoomDto> Room;
    std::string State;
    ServerTime CreatedTime;
};

// Also answers SendJoinToRoomRequest and the accepting or declining of a player's invitation.
struct InvitationListResponse : PageLinks {
    std::vector<InviteResponse> Results;
    std::string Detail;
};

using PlayerInvitationListResponse = InvitationListResponse;

struct RequestItemDto {
    int Id = 0;
    std::optional<RoomDto> Room;
    std::optional<PlayerDto> Requester;
    ServerTime CreatedTime;
};

struct RequestsListResponse : PageLinks {
    std::vector<RequestItemDto> Results;
};

}  // namespace dezaz::rooms
