/*
 * Turns a Route and its arguments into the HTTP method and the path of a backend request. One
 * constant table holds both for each route, and Method and Path look their row up through RowOf.
 * Path then copies the row's pattern and fills its "{}" gaps from left to right with the call's
 * arguments. The result has no leading slash and no "/api/" prefix; HttpZezuvEviApi puts those in
 * front.
 */
#include "rooms/rest/ApiCall.h"

#include <algorithm>

#include "engine/net/http/Url.h"

namespace dezaz::rooms {
namespace {

// One line of the route table. The views point at string literals, so they stay valid for the
// whole run of the program.
struct RouteRow {
    Route route;
    std::string_view method;
    // Holds one "{}" for each argument that the call must bring, and may carry a query, as in
    // "?page={}".
    std::string_view path;
};

// Some paths end in a slash and some do not. Leave them so: a redirect would lose the body.
const RouteRow& RowOf(Route route) {
    // Each Route has exactly one row here, and a new Route needs one too. Rows are found by their
    // route field and not by position, so their order is free. Being static, the table outlives
    // the call, which lets RowOf return a reference into it.
    static constexpr RouteRow rows[] = {
        {Route::CreateRoom, "POST", "match_hub/room/"},
        {Route::GetRoomList, "GET", "match_hub/room/{}"},
        {Route::GetRoomById, "GET", "match_hub/room/{}/"},
        {Route::GetMyRoom, "GET", "match_hub/room/me"},
        {Route::GetMyRoomParticipants, "GET", "match_hub/room/me/participants/?page={}"},
        {Route::GetMyRole, "GET", "match_hub/room/me/my-role/"},
        {Route::CanJoin, "POST", "match_hub/room/{}/can_join/"},
        {Route::JoinRoom, "POST", "match_hub/room/{}/join/"},
        {Route::JoinRoomWithPassword, "POST", "match_hub/room/{}/join-by-password/"},
        {Route::JoinRoomWithDeepLink, "POST", "match_hub/room/{}/join-by-deeplink/"},
        {Route::UpdateRoom, "POST", "match_hub/room/{}/update/"},
        {Route::UpgradeRoom, "POST", "match_hub/room/{}/upgrade/"},
        {Route::DeleteRoom, "POST", "match_hub/room/me/delete/"},
        {Route::ExitRoom, "POST", "match_hub/room/me/leave/"},
        {Route::OwnerLeave, "POST", "match_hub/room/me/owner-leave/"},
        {Route::OwnerRejoin, "POST", "match_hub/room/me/owner-rejoin/"},
        {Route::GetRoomTypes, "GET", "match_hub/room/type"},
        {Route::GetRoomTypeById, "GET", "match_hub/room/type/{}"},
        {Route::GetConfiguration, "GET", "match_hub/configuration/"},
        {Route::GetTable, "GET", "match_hub/room/me/table/"},
        {Route::SyncTable, "GET", "match_hub/room/table/{}/sync"},
        {Route::CanJoinTable, "GET", "match_hub/room/table/{}/can-join/"},
        {Route::GetTableConfigList, "GET", "match_hub/room/table/config/"},
        {Route::GetJoinTableRequests, "GET", "match_hub/room/table/request/?page={}"},
        {Route::SubmitTableJoinRequest, "POST", "match_hub/room/table/{}/join-request/"},
        {Route::DeletePlayerJoinRequest, "POST", "match_hub/room/table/{}/remove-join-request/"},
        {Route::AcceptTableJoinRequest, "POST", "match_hub/room/table/request/{}/accept/"},
        {Route::RejectTableJoinRequest, "POST", "match_hub/room/table/request/{}/reject/"},
        {Route::ForceJoinTable, "POST", "match_hub/room/table/{}/force-join/"},
        {Route::KickFromTable, "POST", "match_hub/room/table/{}/kick-from-table/"},
        {Route::LeaveTable, "POST", "match_hub/room/table/{}/leave/"},
        {Route::MarkReady, "POST", "match_hub/room/table/{}/ready/"},
        {Route::MarkNotReady, "POST", "match_hub/room/table/{}/not-ready/"},
        {Route::OwnerStart, "POST", "match_hub/room/table/{}/owner-start/"},
        {Route::SendEmote, "POST", "match_hub/room/table/{}/send-emote/"},
        {Route::SendReaction, "POST", "match_hub/room/table/{}/send-reaction/"},
        {Route::SendSticker, "POST", "match_hub/room/table/{}/send-sticker/"},
        {Route::PayForAll, "POST", "match_hub/room/table/{}/pay-for-all/"},
        {Route::CanPayForAll, "GET", "match_hub/room/table/{}/can-pay-for-all/"},
        {Route::GetGodhoodRequests, "GET", "match_hub/room/table/godhood-request/"},
        {Route::SendGodhoodRequest, "POST", "match_hub/room/table/{}/send-godhood-request/"},
        {Route::AcceptGodhoodRequest, "POST", "match_hub/room/table/godhood-request/{}/accept/"},
        {Route::DenyGodhoodRequest, "POST", "match_hub/room/table/godhood-request/{}/deny/"},
        {Route::CancelGodhoodRequest, "POST", "match_hub/room/table/godhood-request/{}/cancel/"},
        {Route::DemoteGod, "POST", "match_hub/room/table/{}/demote-god/"},
        {Route::KickPlayer, "POST", "match_hub/room/me/kick/"},
        {Route::Ban, "POST", "match_hub/room/me/ban/"},
        {Route::UnBan, "POST", "match_hub/room/me/unban/"},
        {Route::GetBanList, "GET", "match_hub/room/me/ban-list/"},
        {Route::TransferOwnership, "POST", "match_hub/room/me/transfer-ownership/"},
        {Route::ChangePlayerRole, "POST", "match_hub/room/me/change-role/"},
        {Route::GetRoles, "GET", "match_hub/room/roles/"},
        {Route::GetReportReasons, "GET", "match_hub/report-reasons/"},
        {Route::ReportRoom, "POST", "match_hub/room/{}/report/"},
        {Route::InviteToRoom, "POST", "match_hub/room/{}/invite/"},
        {Route::GetRoomInvitationList, "GET", "match_hub/room/{}/invitations/"},
        {Route::DeleteRoomInvitation, "POST", "match_hub/room/{}/invitations/{}/delete/"},
        {Route::GetRoomRequestList, "GET", "match_hub/room/requests/"},
        {Route::SendJoinToRoomRequest, "POST", "match_hub/room/{}/request/"},
        {Route::AcceptRoomRequest, "POST", "match_hub/room/requests/{}/accept/"},
        {Route::DeclineRoomRequest, "POST", "match_hub/room/requests/{}/decline/"},
        {Route::GetPlayerInvitationList, "GET", "match_hub/invitations/"},
        {Route::AcceptPlayerInvitation, "POST", "match_hub/invitations/{}/accept/"},
        {Route::DeclinePlayerInvitation, "POST", "match_hub/invitations/{}/decline"},
        {Route::GetPlayer, "GET", "player/"},
        {Route::GetPlayerProfile, "GET", "player/{}/"},
        {Route::GetMyProfile, "GET", "player/{}"},
        {Route::AddFriend, "POST", "player/friendship/request/"},
        {Route::GetPlayerReportReasons, "GET", "reason?c=room"},
        {Route::CreatePlayerReport, "POST", "report/"},
    };
    // The found row is dereferenced without a check for the end of the table, so this relies on
    // the rule that no Route lacks a row.
    return *std::find_if(std::begin(rows), std::end(rows), [route](const RouteRow& row) { return row.route == route; });
}

}  // namespace

// The view points into the static table and not into this ApiCall, so it may be kept after the
// call is gone.
std::string_view ApiCall::Method() const {
    return RowOf(route).method;
}

// A room id may come from anybody's link, and must not be able to lead to another path.
std::string ApiCall::Path() const {
    // A copy of the pattern, since the gaps are filled in place and the table is constant.
    std::string path(RowOf(route).path);
    // The number and order of the arguments must match the gaps. DeleteRoomInvitation has two:
    // {"R", "5"} gives "match_hub/room/R/invitations/5/delete/". With one argument too many, find
    // returns npos and replace throws std::out_of_range; with one too few, a "{}" stays in the
    // path.
    for (const std::string& argument : arguments) {
        // Percent-escaping leaves dots as they are, and URL handling resolves a segment of "." or
        // ".." away. For JoinRoom, ".." would turn "match_hub/room/../join/" into
        // "match_hub/join/"; with "_" in its place the path keeps its shape.
        const bool isDots = argument == "." || argument == "..";
        const std::string segment = isDots ? "_" : Url::Escape(argument);
        // Each pass replaces the first gap still open. GetRoomList takes its argument as it
        // stands, without escaping, so whoever builds that call must hand over text already fit
        // for a URL.
        path.replace(path.find("{}"), 2, route == Route::GetRoomList ? argument : segment);
    }
    return path;
}

}  // namespace dezaz::rooms
