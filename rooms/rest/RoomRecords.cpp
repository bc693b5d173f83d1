/*
 * Maps the room, participant, ban, invitation and join-request records to the server's JSON keys.
 * Shared keys are listed once in PageLinks and RoomFields and reach other records through Base.
 * Changing an entry of those two therefore changes how each record built on them is read.
 */
#include "rooms/rest/RoomRecords.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::rooms {

// Inheritance may run over more than one step: CreateRoomResponse takes the keys of
// GetRoomResponse, which takes those of RoomFields. "expiration" and "room_type" are not in
// RoomFields, so each record that has them lists them itself. GetRoomListResponse does not build
// on PageLinks: its pages are marked by scores, "next_max_score" and "previous_min_score", and not
// by "next" and "previous".
REFLECT(PageLinks, As(Count, "count"), As(Next, "next"), As(Previous, "previous"))
REFLECT(RequestActionResponse, As(Detail, "detail"), As(Code, "code"))
REFLECT(PermissionDto, As(Kick, "kick"), As(Invite, "invite"), As(AcceptRequest, "accept_request"),
        As(RejectRequest, "reject_request"), As(StartGame, "start_game"), As(Promote, "promote"))
REFLECT(RoleDto, As(Id, "id"), As(Name, "name"), As(Permission, "permission"))
REFLECT(ParticipantDto, As(Id, "id"), As(Player, "player"), As(Room, "room"),
        As(ExplicitPermissions, "explicit_permissions"), As(Role, "role"))
REFLECT(GetMyRoomParticipantsResponse, Base(PageLinks), As(Results, "results"))
REFLECT(RoomFields, As(RoomId, "room_id"), As(Name, "name"), As(JoinType, "join_type"), As(State, "state"),
        As(MemberCount, "member_count"), As(Capacity, "capacity"), As(DeeplinkAvailability, "deeplink_availability"),
        As(DeeplinkCode, "deeplink_code"), As(Owner, "owner"))
REFLECT(GetRoomResponse, Base(RoomFields), As(Id, "id"), As(Uuid, "uuid"), As(Expiration, "expiration"),
        As(MatchCount, "match_count"), As(MatchType, "match_type"), As(RoomType, "room_type"))
REFLECT(CreateRoomResponse, Base(GetRoomResponse), As(Participants, "participants"), As(IsSharedRoom, "is_shared_room"))
REFLECT(GetRoomListItemResponse, Base(RoomFields), As(Expiration, "expiration"), As(RoomType, "room_type"),
        As(TableParticipantCount, "table_participant_count"), As(HasGod, "has_god"))
REFLECT(GetRoomListResponse, As(Results, "results"), As(NextMaxScore, "next_max_score"),
        As(PreviousMinScore, "previous_min_score"))
REFLECT(RoomDto, Base(RoomFields), As(Expiration, "expiration"), As(MatchType, "match_type"), As(RoomType, "room_type"))
REFLECT(BanListResponse, As(BanList, "ban_list"))
REFLECT(InviteResponse, As(Id, "id"), As(Inviter, "inviter"), As(Invitee, "invitee"), As(Room, "room"),
        As(State, "state"), As(CreatedTime, "created_time"))
REFLECT(InvitationListResponse, Base(PageLinks), As(Results, "results"), As(Detail, "detail"))
REFLECT(RequestItemDto, As(Id, "id"), As(Room, "room"), As(Requester, "requester"), As(CreatedTime, "created_time"))
REFLECT(RequestsListResponse, Base(PageLinks), As(Results, "results"))

}  // namespace dezaz::rooms
