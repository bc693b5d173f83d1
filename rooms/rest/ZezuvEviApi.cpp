/*
 * Carries out the operations of the room client along one shared path. An operation builds an
 * ApiCall from its route, the values that go with the route and, where needed, a body. Ask sends
 * it, sorts out refusals and empty answers, and reads the JSON into the record asked for. The
 * operations are plain functions that hand back the task of Ask, so a rule for all answers belongs
 * in Ask and a rule for request bodies in BodyOf.
 */
#include "rooms/rest/ZezuvEviApi.h"

#include "engine/base/Log.h"
#include "engine/reflect/Json.h"

namespace dezaz::rooms {
namespace {

// Turns a request into a JSON object without its null members, which is how an empty optional
// stays out of the body. With only Name set to "Den", UpdateRoomRequest becomes {"name":"Den"};
// with nothing set it becomes an empty object. Only the top level is filtered, so a null deeper
// down would stay.
template <class Request>
JsonNode BodyOf(const Request& request) {
    std::vector<JsonNode::Member> members = ToJson(request).Members();
    std::erase_if(members, [](const JsonNode::Member& member) { return member.value.IsNull(); });
    return JsonNode::Object(std::move(members));
}

}  // namespace

// Sends a call and makes its answer a T. A refusal keeps its status and error, a success gives the
// record, or {} when there is no body, and JSON that does not fit gives Unreadable. The call is
// taken by value, so it lives in the coroutine's frame while Ask is suspended.
template <class T>
Reply<T> ZezuvEviApi::Ask(ApiCall call) {
    // Keeps this object alive across co_await, when the caller may drop its own pointer; that is
    // why a shared_ptr must own it.
    const auto self = Shared(this);
    // Saved now because call is moved away in the next line and OnUnreadable needs the route
    // later.
    const Route route = call.route;
    const ApiResult<JsonNode> answer = co_await Send(std::move(call));
    if (!answer.Success) co_return ApiResult<T>::Fail(answer.StatusCode, answer.Error);
    // A bool reply may have no body, so the status speaks: 204 gives true, a bodiless 200 gives
    // false, and a 200 with a body goes on to be read as JSON. This has to come before the general
    // test for a missing body, which would lose the true of a 204.
    if constexpr (std::is_same_v<T, bool>) {
        if (answer.StatusCode == 204 || !answer.Data)
            co_return ApiResult<T>::Ok(answer.StatusCode == 204, answer.StatusCode);
    }
    // An empty answer is still a success, so callers must not take Success as proof that a record
    // came.
    if (!answer.Data) co_return ApiResult<T>::Ok({}, answer.StatusCode);
    Result<T> record = FromJson<T>(*answer.Data);
    if (record) co_return ApiResult<T>::Ok(std::move(*record), answer.StatusCode);
    Log::Warning("Request failed with this error {}", record.Message());
    // Called before the reply is finished, so an heir can react to the bad answer before the
    // caller sees it.
    OnUnreadable(route);
    co_return ApiResult<T>::Unreadable(record.Message());
}

// Takes the pointer and the fallback by value, because a reference parameter could dangle while
// the coroutine is suspended.
Task<Result<std::string>> CurrentTableUuid(std::shared_ptr<ZezuvEviApi> api, std::string fallback) {
    const ApiResult<TableResponse> table = co_await api->GetTable();
    // Data is tested rather than Success: an answer without a body or with a blank uuid counts as
    // a failure too.
    if (table.Data && !IsBlank(table.Data->Uuid)) co_return table.Data->Uuid;
    co_return Failure{FailureText(table, fallback)};
}

// Builds the query from whichever arguments are set: a page size of 20 and nothing else gives
// "?page_size=20", and no arguments give an empty string.
Reply<GetRoomListResponse> ZezuvEviApi::GetRoomList(std::optional<int> pageSize, std::optional<double> maxScore,
                                                    std::optional<double> minScore) {
    std::string query;
    // The first part present takes the question mark, later ones an ampersand. A large score may
    // be printed with an exponent such as 1e+20, and a plus sign in a query is commonly read as a
    // space, so it is taken out: 1e20 is the same number.
    const auto add = [&query](std::string_view name, const JsonNode& value) {
        if (!value.IsNull())
            query += Format("{}{}={}", query.empty() ? "?" : "&", name, ReplaceAll(value.Dump(), "+", ""));
    };
    add("page_size", pageSize);
    add("max_score", maxScore);
    add("min_score", minScore);
    // The whole query goes in as the one value of the route, even when it is empty.
    return Ask<GetRoomListResponse>({Route::GetRoomList, {query}});
}

// Unlike the other bodies, this one keeps its null.
Reply<std::vector<PlayerReportResponse>> ZezuvEviApi::CreatePlayerReport(const PlayerReportRequest& request) {
    return Ask<std::vector<PlayerReportResponse>>({Route::CreatePlayerReport, {}, ToJson(request)});
}

Reply<CreateRoomResponse> ZezuvEviApi::CreateRoom(const CreateRoomRequest& request) {
    return Ask<CreateRoomResponse>({Route::CreateRoom, {}, BodyOf(request)});
}

Reply<GetRoomResponse> ZezuvEviApi::GetRoomById(const std::string& roomId) {
    return Ask<GetRoomResponse>({Route::GetRoomById, {roomId}});
}

Reply<GetRoomResponse> ZezuvEviApi::GetMyRoom() {
    return Ask<GetRoomResponse>({Route::GetMyRoom});
}

Reply<GetMyRoomParticipantsResponse> ZezuvEviApi::GetMyRoomParticipants(int page) {
    return Ask<GetMyRoomParticipantsResponse>({Route::GetMyRoomParticipants, {ToText(page)}});
}

Reply<RoleDto> ZezuvEviApi::GetMyRole() {
    return Ask<RoleDto>({Route::GetMyRole});
}

Reply<CanJoinResponse> ZezuvEviApi::CanJoin(const std::string& roomId) {
    return Ask<CanJoinResponse>({Route::CanJoin, {roomId}});
}

Reply<JoinRoomResponse> ZezuvEviApi::JoinRoom(const std::string& roomId) {
    return Ask<JoinRoomResponse>({Route::JoinRoom, {roomId}});
}

Reply<JoinRoomResponse> ZezuvEviApi::JoinRoomWithPassword(const std::string& roomId,
                                                          const JoinViaPasswordRequest& request) {
    return Ask<JoinRoomResponse>({Route::JoinRoomWithPassword, {roomId}, BodyOf(request)});
}

// The answer is read as a RoomDto, not as the JoinRoomResponse of the other joins, so do not fold
// them together.
Reply<RoomDto> ZezuvEviApi::JoinRoomWithDeepLink(const std::string& roomId, const JoinViaDeepLinkRequest& request) {
    return Ask<RoomDto>({Route::JoinRoomWithDeepLink, {roomId}, BodyOf(request)});
}

// Only the optionals that are set go into the body, so a caller fills in just the fields to
// change.
Reply<GetRoomResponse> ZezuvEviApi::UpdateRoom(const std::string& roomId, const UpdateRoomRequest& request) {
    return Ask<GetRoomResponse>({Route::UpdateRoom, {roomId}, BodyOf(request)});
}

Reply<GetRoomResponse> ZezuvEviApi::UpgradeRoom(const std::string& roomId, const UpgradeRoomRequest& request) {
    return Ask<GetRoomResponse>({Route::UpgradeRoom, {roomId}, BodyOf(request)});
}

Reply<RequestActionResponse> ZezuvEviApi::DeleteRoom() {
    return Ask<RequestActionResponse>({Route::DeleteRoom});
}

Reply<RequestActionResponse> ZezuvEviApi::ExitRoom() {
    return Ask<RequestActionResponse>({Route::ExitRoom});
}

Reply<RequestActionResponse> ZezuvEviApi::OwnerLeave() {
    return Ask<RequestActionResponse>({Route::OwnerLeave});
}

Reply<RequestActionResponse> ZezuvEviApi::OwnerRejoin() {
    return Ask<RequestActionResponse>({Route::OwnerRejoin});
}

Reply<GetRoomTypesResponse> ZezuvEviApi::GetRoomTypes() {
    return Ask<GetRoomTypesResponse>({Route::GetRoomTypes});
}

Reply<RoomTypeDto> ZezuvEviApi::GetRoomTypeById(int roomTypeId) {
    return Ask<RoomTypeDto>({Route::GetRoomTypeById, {ToText(roomTypeId)}});
}

Reply<GetConfigurationResponse> ZezuvEviApi::GetConfiguration() {
    return Ask<GetConfigurationResponse>({Route::GetConfiguration});
}

// Takes no uuid, which is why CurrentTableUuid can use it to find one.
Reply<TableResponse> ZezuvEviApi::GetTable() {
    return Ask<TableResponse>({Route::GetTable});
}

Reply<TableResponse> ZezuvEviApi::SyncTable(const std::string& tableUuid) {
    return Ask<TableResponse>({Route::SyncTable, {tableUuid}});
}

Reply<CanJoinResponse> ZezuvEviApi::CanJoinTable(const std::string& tableUuid) {
    return Ask<CanJoinResponse>({Route::CanJoinTable, {tableUuid}});
}

Reply<TableConfigListResponse> ZezuvEviApi::GetTableConfigList() {
    return Ask<TableConfigListResponse>({Route::GetTableConfigList});
}

Reply<TableJoinRequestListResponse> ZezuvEviApi::GetJoinTableRequests(int page) {
    return Ask<TableJoinRequestListResponse>({Route::GetJoinTableRequests, {ToText(page)}});
}

Reply<TableJoinRequestResponse> ZezuvEviApi::SubmitTableJoinRequest(const std::string& tableUuid) {
    return Ask<TableJoinRequestResponse>({Route::SubmitTableJoinRequest, {tableUuid}});
}

Reply<TableJoinRequestResponse> ZezuvEviApi::DeletePlayerJoinRequest(const std::string& tableUuid) {
    return Ask<TableJoinRequestResponse>({Route::DeletePlayerJoinRequest, {tableUuid}});
}

// The uuid is the request's, not the table's; both are strings, so the compiler will not catch a
// mix-up.
Reply<RequestActionResponse> ZezuvEviApi::AcceptTableJoinRequest(const std::string& requestUuid) {
    return Ask<RequestActionResponse>({Route::AcceptTableJoinRequest, {requestUuid}});
}

Reply<RequestActionResponse> ZezuvEviApi::RejectTableJoinRequest(const std::string& requestUuid) {
    return Ask<RequestActionResponse>({Route::RejectTableJoinRequest, {requestUuid}});
}

// The body is written in place, under the same "participant_id" key that KickFromTableRequest
// uses.
Reply<TableResponse> ZezuvEviApi::ForceJoinTable(const std::string& tableUuid, int participantId) {
    return Ask<TableResponse>({Route::ForceJoinTable, {tableUuid}, {{"participant_id", participantId}}});
}

// An unset ParticipantId is dropped by BodyOf, which leaves an empty object as the body.
Reply<bool> ZezuvEviApi::KickFromTable(const std::string& tableUuid, const KickFromTableRequest& request) {
    return Ask<bool>({Route::KickFromTable, {tableUuid}, BodyOf(request)});
}

// Answers with a message and not the table, unlike MarkReady, so a caller who needs the new state
// has to ask for it.
Reply<RequestActionResponse> ZezuvEviApi::LeaveTable(const std::string& tableUuid) {
    return Ask<RequestActionResponse>({Route::LeaveTable, {tableUuid}});
}

Reply<TableResponse> ZezuvEviApi::MarkReady(const std::string& tableUuid) {
    return Ask<TableResponse>({Route::MarkReady, {tableUuid}});
}

Reply<TableResponse> ZezuvEviApi::MarkNotReady(const std::string& tableUuid) {
    return Ask<TableResponse>({Route::MarkNotReady, {tableUuid}});
}

Reply<RequestActionResponse> ZezuvEviApi::OwnerStart(const std::string& tableUuid) {
    return Ask<RequestActionResponse>({Route::OwnerStart, {tableUuid}});
}

// The table goes with the route and the rest in the body; SendReaction and SendSticker do the
// same.
Reply<TableResponse> ZezuvEviApi::SendEmote(const std::string& tableUuid, const SendEmoteRequest& request) {
    return Ask<TableResponse>({Route::SendEmote, {tableUuid}, BodyOf(request)});
}

Reply<TableResponse> ZezuvEviApi::SendReaction(const std::string& tableUuid, const SendReactionRequest& request) {
    return Ask<TableResponse>({Route::SendReaction, {tableUuid}, BodyOf(request)});
}

Reply<TableResponse> ZezuvEviApi::SendSticker(const std::string& tableUuid, const SendStickerRequest& request) {
    return Ask<TableResponse>({Route::SendSticker, {tableUuid}, BodyOf(request)});
}

Reply<TableResponse> ZezuvEviApi::PayForAll(const std::string& tableUuid) {
    return Ask<TableResponse>({Route::PayForAll, {tableUuid}});
}

Reply<CanJoinResponse> ZezuvEviApi::CanPayForAll(const std::string& tableUuid) {
    return Ask<CanJoinResponse>({Route::CanPayForAll, {tableUuid}});
}

Reply<GodhoodRequestListResponse> ZezuvEviApi::GetGodhoodRequests() {
    return Ask<GodhoodRequestListResponse>({Route::GetGodhoodRequests});
}

Reply<GodhoodRequestResponse> ZezuvEviApi::SendGodhoodRequest(const std::string& tableUuid, int participantId) {
    return Ask<GodhoodRequestResponse>({Route::SendGodhoodRequest, {tableUuid}, {{"participant_id", participantId}}});
}

Reply<TableResponse> ZezuvEviApi::AcceptGodhoodRequest(const std::string& requestUuid) {
    return Ask<TableResponse>({Route::AcceptGodhoodRequest, {requestUuid}});
}

// Like KickFromTable, it takes the bool branch of Ask, where a 204 without a body means true.
Reply<bool> ZezuvEviApi::DenyGodhoodRequest(const std::string& requestUuid) {
    return Ask<bool>({Route::DenyGodhoodRequest, {requestUuid}});
}

Reply<bool> ZezuvEviApi::CancelGodhoodRequest(const std::string& requestUuid) {
    return Ask<bool>({Route::CancelGodhoodRequest, {requestUuid}});
}

Reply<TableResponse> ZezuvEviApi::DemoteGod(const std::string& tableUuid) {
    return Ask<TableResponse>({Route::DemoteGod, {tableUuid}});
}

Reply<bool> ZezuvEviApi::KickPlayer(const KickPlayerRequest& request) {
    return Ask<bool>({Route::KickPlayer, {}, BodyOf(request)});
}

// Ban and UnBan send the same body under the key "banned_player"; only the route tells them apart.
// Both answer with a ban list.
Reply<BanListResponse> ZezuvEviApi::Ban(int playerId) {
    return Ask<BanListResponse>({Route::Ban, {}, {{"banned_player", playerId}}});
}

Reply<BanListResponse> ZezuvEviApi::UnBan(int playerId) {
    return Ask<BanListResponse>({Route::UnBan, {}, {{"banned_player", playerId}}});
}

Reply<BanListResponse> ZezuvEviApi::GetBanList() {
    return Ask<BanListResponse>({Route::GetBanList});
}

Reply<GetRoomResponse> ZezuvEviApi::TransferOwnership(int playerId) {
    return Ask<GetRoomResponse>({Route::TransferOwnership, {}, {{"new_owner", playerId}}});
}

Reply<ChangePlayerRoleResponse> ZezuvEviApi::ChangePlayerRole(const ChangePlayerRoleRequest& request) {
    return Ask<ChangePlayerRoleResponse>({Route::ChangePlayerRole, {}, BodyOf(request)});
}

// The answer is read straight into a vector, so it has no PageLinks to follow.
Reply<std::vector<GetRolesResponse>> ZezuvEviApi::GetRoles() {
    return Ask<std::vector<GetRolesResponse>>({Route::GetRoles});
}

Reply<ReportReasonListResponse> ZezuvEviApi::GetReportReasons() {
    return Ask<ReportReasonListResponse>({Route::GetReportReasons});
}

// ReasonId and ReasonSlug are both optional, and whichever is unset stays out of the body.
Reply<ReportRoomResponse> ZezuvEviApi::ReportRoom(const std::string& roomId, const ReportRoomRequest& request) {
    return Ask<ReportRoomResponse>({Route::ReportRoom, {roomId}, BodyOf(request)});
}

Reply<InviteResponse> ZezuvEviApi::InviteToRoom(const std::string& roomId, const InviteRequest& request) {
    return Ask<InviteResponse>({Route::InviteToRoom, {roomId}, BodyOf(request)});
}

Reply<InvitationListResponse> ZezuvEviApi::GetRoomInvitationList(const std::string& roomId) {
    return Ask<InvitationListResponse>({Route::GetRoomInvitationList, {roomId}});
}

// Two values go with this route, and their order matters: the room first, then the invitation.
Reply<DeleteInvitationResponse> ZezuvEviApi::DeleteRoomInvitation(const std::string& roomId,
                                                                  const std::string& invitationId) {
    return Ask<DeleteInvitationResponse>({Route::DeleteRoomInvitation, {roomId, invitationId}});
}

Reply<RequestsListResponse> ZezuvEviApi::GetRoomRequestList() {
    return Ask<RequestsListResponse>({Route::GetRoomRequestList});
}

// The answer is read as an invitation list, the same record that AcceptPlayerInvitation gets, not
// as a RequestItemDto.
Reply<InvitationListResponse> ZezuvEviApi::SendJoinToRoomRequest(const std::string& roomId) {
    return Ask<InvitationListResponse>({Route::SendJoinToRoomRequest, {roomId}});
}

Reply<RequestActionResponse> ZezuvEviApi::AcceptRoomRequest(const std::string& requestId) {
    return Ask<RequestActionResponse>({Route::AcceptRoomRequest, {requestId}});
}

Reply<RequestActionResponse> ZezuvEviApi::DeclineRoomRequest(const std::string& requestId) {
    return Ask<RequestActionResponse>({Route::DeclineRoomRequest, {requestId}});
}

Reply<PlayerInvitationListResponse> ZezuvEviApi::GetPlayerInvitationList() {
    return Ask<PlayerInvitationListResponse>({Route::GetPlayerInvitationList});
}

Reply<InvitationListResponse> ZezuvEviApi::AcceptPlayerInvitation(const std::string& invitationId) {
    return Ask<InvitationListResponse>({Route::AcceptPlayerInvitation, {invitationId}});
}

Reply<InvitationListResponse> ZezuvEviApi::DeclinePlayerInvitation(const std::string& invitationId) {
    return Ask<InvitationListResponse>({Route::DeclinePlayerInvitation, {invitationId}});
}

// Gives a list in spite of its name and takes no id; GetPlayerProfile is the one for a known
// player.
Reply<std::vector<PlayerDto>> ZezuvEviApi::GetPlayer() {
    return Ask<std::vector<PlayerDto>>({Route::GetPlayer});
}

Reply<PlayerDto> ZezuvEviApi::GetPlayerProfile(int playerId) {
    return Ask<PlayerDto>({Route::GetPlayerProfile, {ToText(playerId)}});
}

// The player id goes with the route here too; what differs from GetPlayerProfile is the route
// itself and the record.
Reply<PlayerProfileResponse> ZezuvEviApi::GetMyProfile(int playerId) {
    return Ask<PlayerProfileResponse>({Route::GetMyProfile, {ToText(playerId)}});
}

// Here the id travels in the body as "player_id", not with the route as in GetPlayerProfile.
Reply<RequestActionResponse> ZezuvEviApi::AddFriend(int playerId) {
    return Ask<RequestActionResponse>({Route::AddFriend, {}, {{"player_id", playerId}}});
}

Reply<std::vector<PlayerReportReasonResponse>> ZezuvEviApi::GetPlayerReportReasons() {
    return Ask<std::vector<PlayerReportReasonResponse>>({Route::GetPlayerReportReasons});
}

}  // namespace dezaz::rooms
