/*
 * Declares the client for the room server. A public operation packs its route, values and body
 * into an ApiCall and passes it to Ask, which awaits the heir's Send and turns the JSON into the T
 * of the Reply. Callers co_await the Reply and look in its ApiResult for success, status and data.
 * This class keeps no state of its own; an heir that caches is told to forget through the
 * Invalidate methods.
 */
#pragma once

#include "engine/async/Task.h"
#include "rooms/rest/ApiCall.h"
#include "rooms/rest/ApiResult.h"
#include "rooms/rest/CatalogueRecords.h"
#include "rooms/rest/RoomRequests.h"

namespace dezaz::rooms {

// The outcome is there once the task has been awaited: the record on success, the status and error
// on a refusal.
template <class T>
using Reply = Task<ApiResult<T>>;

// The room backend, one operation a route. Refusals and failed transfers are answers, never exceptions. Heirs say
// how a call travels: over the wire, through a cache, or not at all. Made by std::make_shared.
class ZezuvEviApi : public Object {
public:
    // The next read of that kind asks the server.
    virtual void InvalidateMyRoomCache() {}
    // Does nothing unless an heir overrides it, and the operations of this class do not call it
    // themselves.
    virtual void InvalidateTableCache() {}
    virtual void InvalidateProfileCache() {}

    // Rooms
    Reply<CreateRoomResponse> CreateRoom(const CreateRoomRequest& request);
    // An argument that is not set is left out of the query.
    Reply<GetRoomListResponse> GetRoomList(std::optional<int> pageSize = {}, std::optional<double> maxScore = {},
                                           std::optional<double> minScore = {});
    Reply<GetRoomResponse> GetRoomById(const std::string& roomId);
    Reply<GetRoomResponse> GetMyRoom();
    // Gives one page at a time; go on while Next in the answer is not blank.
    Reply<GetMyRoomParticipantsResponse> GetMyRoomParticipants(int page);
    Reply<RoleDto> GetMyRole();
    Reply<CanJoinResponse> CanJoin(const std::string& roomId);
    Reply<JoinRoomResponse> JoinRoom(const std::string& roomId);
    Reply<JoinRoomResponse> JoinRoomWithPassword(const std::string& roomId, const JoinViaPasswordRequest& request);
    // Answers with the room, where the other two ways to join answer with the participant.
    Reply<RoomDto> JoinRoomWithDeepLink(const std::string& roomId, const JoinViaDeepLinkRequest& request);
    Reply<GetRoomResponse> UpdateRoom(const std::string& roomId, const UpdateRoomRequest& request);
    Reply<GetRoomResponse> UpgradeRoom(const std::string& roomId, const UpgradeRoomRequest& request);
    Reply<RequestActionResponse> DeleteRoom();
    Reply<RequestActionResponse> ExitRoom();
    Reply<RequestActionResponse> OwnerLeave();
    Reply<RequestActionResponse> OwnerRejoin();
    Reply<GetRoomTypesResponse> GetRoomTypes();
    Reply<RoomTypeDto> GetRoomTypeById(int roomTypeId);
    Reply<GetConfigurationResponse> GetConfiguration();

    // The table
    Reply<TableResponse> GetTable();
    // For the caller's own table, CurrentTableUuid gives the uuid.
    Reply<TableResponse> SyncTable(const std::string& tableUuid);
    Reply<CanJoinResponse> CanJoinTable(const std::string& tableUuid);
    Reply<TableConfigListResponse> GetTableConfigList();
    Reply<TableJoinRequestListResponse> GetJoinTableRequests(int page);
    Reply<TableJoinRequestResponse> SubmitTableJoinRequest(const std::string& tableUuid);
    // Takes the table's uuid, while accepting and rejecting take the request's own.
    Reply<TableJoinRequestResponse> DeletePlayerJoinRequest(const std::string& tableUuid);
    Reply<RequestActionResponse> AcceptTableJoinRequest(const std::string& requestUuid);
    Reply<RequestActionResponse> RejectTableJoinRequest(const std::string& requestUuid);
    // The participantId is the player's own id, not ParticipantDto::Id; the same goes for
    // SendGodhoodRequest.
    Reply<TableResponse> ForceJoinTable(const std::string& tableUuid, int participantId);
    // True on status 204, false on another success without a body; a body is read as the bool
    // itself.
    Reply<bool> KickFromTable(const std::string& tableUuid, const KickFromTableRequest& request);
    Reply<RequestActionResponse> LeaveTable(const std::string& tableUuid);
    Reply<TableResponse> MarkReady(const std::string& tableUuid);
    Reply<TableResponse> MarkNotReady(const std::string& tableUuid);
    Reply<RequestActionResponse> OwnerStart(const std::string& tableUuid);
    Reply<TableResponse> SendEmote(const std::string& tableUuid, const SendEmoteRequest& request);
    Reply<TableResponse> SendReaction(const std::string& tableUuid, const SendReactionRequest& request);
    Reply<TableResponse> SendSticker(const std::string& tableUuid, const SendStickerRequest& request);
    Reply<TableResponse> PayForAll(const std::string& tableUuid);
    Reply<CanJoinResponse> CanPayForAll(const std::string& tableUuid);

    // The game master's seat
    Reply<GodhoodRequestListResponse> GetGodhoodRequests();
    Reply<GodhoodRequestResponse> SendGodhoodRequest(const std::string& tableUuid, int participantId);
    Reply<TableResponse> AcceptGodhoodRequest(const std::string& requestUuid);
    Reply<bool> DenyGodhoodRequest(const std::string& requestUuid);
    Reply<bool> CancelGodhoodRequest(const std::string& requestUuid);
    Reply<TableResponse> DemoteGod(const std::string& tableUuid);

    // Moderation
    Reply<bool> KickPlayer(const KickPlayerRequest& request);
    Reply<BanListResponse> Ban(int playerId);
    Reply<BanListResponse> UnBan(int playerId);
    Reply<BanListResponse> GetBanList();
    Reply<GetRoomResponse> TransferOwnership(int playerId);
    Reply<ChangePlayerRoleResponse> ChangePlayerRole(const ChangePlayerRoleRequest& request);
    Reply<std::vector<GetRolesResponse>> GetRoles();
    Reply<ReportReasonListResponse> GetReportReasons();
    Reply<ReportRoomResponse> ReportRoom(const std::string& roomId, const ReportRoomRequest& request);

    // Invitations, and requests to enter a room
    Reply<InviteResponse> InviteToRoom(const std::string& roomId, const InviteRequest& request);
    Reply<InvitationListResponse> GetRoomInvitationList(const std::string& roomId);
    Reply<DeleteInvitationResponse> DeleteRoomInvitation(const std::string& roomId, const std::string& invitationId);
    Reply<RequestsListResponse> GetRoomRequestList();
    Reply<InvitationListResponse> SendJoinToRoomRequest(const std::string& roomId);
    // RequestItemDto::Id is a number, so it has to be turned into text for this and for
    // DeclineRoomRequest.
    Reply<RequestActionResponse> AcceptRoomRequest(const std::string& requestId);
    Reply<RequestActionResponse> DeclineRoomRequest(const std::string& requestId);
    Reply<PlayerInvitationListResponse> GetPlayerInvitationList();
    // InviteResponse::Id likewise has to be turned into text to serve as invitationId.
    Reply<InvitationListResponse> AcceptPlayerInvitation(const std::string& invitationId);
    Reply<InvitationListResponse> DeclinePlayerInvitation(const std::string& invitationId);

    // Players
    Reply<std::vector<PlayerDto>> GetPlayer();
    Reply<PlayerDto> GetPlayerProfile(int playerId);
    Reply<PlayerProfileResponse> GetMyProfile(int playerId);
    Reply<RequestActionResponse> AddFriend(int playerId);
    Reply<std::vector<PlayerReportReasonResponse>> GetPlayerReportReasons();
    Reply<std::vector<PlayerReportResponse>> CreatePlayerReport(const PlayerReportRequest& request);

protected:
    // Makes the transfer for Ask. A refusal or a failed transfer must come back with Success
    // false, StatusCode and Error rather than be thrown, because Ask catches nothing. Leave Data
    // empty when there is no body, since that is how Ask tells an empty answer.
    virtual Reply<JsonNode> Send(ApiCall call) = 0;
    // What Send answered for that route does not fit its record.
    virtual void OnUnreadable(Route /*route*/) {}

private:
    // Defined in the .cpp, so only the operations there can use it; T is the type that the JSON is
    // read into.
    template <class T>
    Reply<T> Ask(ApiCall call);
};

// The uuid of the caller's table. The failure is the text to show.
Task<Result<std::string>> CurrentTableUuid(std::shared_ptr<ZezuvEviApi> api, std::string fallback = {});

}  // namespace dezaz::rooms
