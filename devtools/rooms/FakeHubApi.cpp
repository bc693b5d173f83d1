#include "devtools/rooms/FakeHubApi.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/loop/Time.h"
#include "engine/net/http/Url.h"
#include "engine/reflect/Json.h"
#include "rooms/service/RoomInfoService.h"

namespace dezaz::devtools {
namespace {

using rooms::ApiCall;
using rooms::Route;

std::string InMinutes(int minutes) {
    return (Time::UtcNow() + TimeSpan::FromMinutes(minutes)).ToIso();
}

JsonNode Overlaid(JsonNode record, const JsonNode& changes) {
    for (const auto& [key, value] : changes.Members()) record.Set(key, value);
    return record;
}

JsonNode Said(std::string_view detail, std::string_view code) {
    return {{"detail", detail}, {"code", code}};
}

JsonNode PageWith(JsonNode item) {
    return {{"count", 1}, {"results", JsonNode::Array({std::move(item)})}};
}

JsonNode Rights(bool all) {
    return ToJson(rooms::PermissionDto{all, all, all, all, all, all});
}

JsonNode FakeRole(bool isOwner) {
    return {{"id", isOwner ? 1 : 2}, {"name", isOwner ? "owner" : "normal"}, {"permission", Rights(isOwner)}};
}

JsonNode FakeTableRoomPlayer(int participantId, int playerId, int room = 370, bool isOwner = false) {
    return {{"id", participantId},
            {"player", FakeHubApi::FakePlayer(playerId)},
            {"room", room},
            {"explicit_permissions", Rights(isOwner)},
            {"role", FakeRole(isOwner)}};
}

JsonNode BuildRoomResponse(std::string_view id, const JsonNode& name, const JsonNode& joinType, int memberCount) {
    return {{"room_id", id},
            {"name", name},
            {"join_type", joinType == "private" ? "private" : "open"},
            {"capacity", 10},
            {"member_count", memberCount},
            {"match_type", "simple"},
            {"expiration", InMinutes(20)},
            {"owner", FakeHubApi::FakePlayer(100)}};
}

JsonNode FakeInvitingRoom(std::string_view id, const char* name, int memberCount) {
    return {{"room_id", id},         {"name", name},
            {"join_type", "public"}, {"match_type", 1},
            {"room_type", 1},        {"member_count", memberCount},
            {"capacity", 10},        {"expiration", InMinutes(30)}};
}

JsonNode FakeInvitation(std::string_view roomId, int inviteeId) {
    return {{"id", 55},
            {"inviter", FakeHubApi::FakePlayer(1)},
            {"invitee", FakeHubApi::FakePlayer(inviteeId)},
            {"room", FakeInvitingRoom(roomId, "Test Room", 1)},
            {"state", "pending"},
            {"created_time", InMinutes(0)}};
}

JsonNode FiveSeatTable(std::string_view uuid) {
    JsonNode seats;
    for (int row = 1; row <= 5; ++row) {
        seats.Add({{"id", row},
                   {"ready", row % 2 == 0},
                   {"room_player", FakeTableRoomPlayer(row + 240, row == 1 ? 100 : 199 + row, 161, row == 1)}});
    }
    return {{"uuid", IsBlank(uuid) ? "table-123" : uuid}, {"ready_players", seats}, {"ready_players_count", 5}};
}

JsonNode FakeReadyTable(std::string_view uuid, bool isReady) {
    const JsonNode seat{{"id", 1}, {"ready", isReady}, {"room_player", FakeTableRoomPlayer(1, 1)}};
    return {{"uuid", uuid},
            {"ready_players", JsonNode::Array({seat})},
            {"ready_players_count", 1},
            {"paid", true},
            {"paid_by", FakeTableRoomPlayer(1, 1)}};
}

JsonNode FakeGodhoodRequest(int participantId) {
    return {{"uuid", "052d3bb8-6669-25ce-3b26-026a37974dff"},
            {"requester", FakeTableRoomPlayer(503, 288)},
            {"requestee", FakeTableRoomPlayer(participantId, 289)},
            {"created_time", InMinutes(0)}};
}

JsonNode FakeRoomList(std::string_view query) {
    constexpr const char* rows[][3] = {
        {"R-DEBNZWQN", "arash", "686115"}, {"R-THJ3GRJL", "shirin", "645776"}, {"R-EQ0SM4IH", "kaveh", "629215"}};
    const int pageSize = ParseInt(Url::ParseQuery(query.substr(!query.empty()))["page_size"]).value_or(3);
    JsonNode results = JsonNode::Array();
    for (int row = 0; row < std::min(pageSize, 3); ++row) {
        results.Add({{"room_id", rows[row][0]},
                     {"name", rows[row][1]},
                     {"expiration", Format("2026-05-20T18:23:07.{}Z", rows[row][2])},
                     {"room_type", 2},
                     {"join_type", "open"},
                     {"member_count", 1},
                     {"capacity", 11}});
    }
    return {{"results", results}, {"next_max_score", 3558559573.88672}, {"previous_min_score", 3558559575.446536}};
}

JsonNode FakeConfiguration() {
    const rooms::RoomInfoService cards;
    const JsonNode roomConfig{{"isRoomNameReadonly", true},
                              {"createRoomInfo", ToJson(cards.GetCreateRoomInfo())},
                              {"roomListInfo", ToJson(cards.GetRoomListInfo())}};
    return {{"is_feature_available", true}, {"client_config", {{"roomConfig", roomConfig}}}};
}

JsonNode FakeOwnProfile(int id) {
    rooms::PlayerProfileResponse profile{
        .Id = id, .Uuid = Format("uuid-{}", id), .ProfileName = Format("Player-{}", id)};
    profile.Wallet = {{1, {.Name = "Coin"}, 2998200}, {2, {.Name = "Gem"}, 2999700}};
    int number = 0;
    for (const char* emote : {"Heart", "Kiss", "Boxing"}) {
        ++number;
        profile.Asset.Sticker.push_back(
            {number, {.Name = Format("sticker_{}", number), .Image = {Format("spine_{}", number)}}, 1});
        profile.Asset.Token.push_back({number + 3, {.Name = Format("{}_Emote_Coupon", emote)}, 1});
    }
    return ToJson(profile);
}

// In these and the next two, a null record says that the route is another's.
JsonNode RoomAnswer(Route route, const std::string& id, const JsonNode& body) {
    switch (route) {
        case Route::GetMyRole: return FakeRole(true);
        case Route::JoinRoomWithDeepLink: return FakeInvitingRoom(id, "Joined By Deeplink", 2);
        case Route::OwnerRejoin: return Said("Owner rejoin successful. Scheduled leave cancelled.", "ok");
        case Route::CreateRoom:
            return {{"uuid", "room-123"},
                    {"room_id", "room-123"},
                    {"name", body["name"]},
                    {"room_type", body["room_type"]},
                    {"join_type", body["join_type"]},
                    {"match_type", "simple"},
                    {"expiration", InMinutes(30)}};
        case Route::DeleteRoom: return Said("Room deleted", "deleted");
        case Route::ExitRoom: return Said("Exited room", "exited");
        case Route::OwnerLeave: return Said("Owner left room", "owner_left");
        case Route::GetRoomById: return BuildRoomResponse(id, "Test Room", "public", 1);
        case Route::GetRoomList: return FakeRoomList(id);
        case Route::GetMyRoom: return BuildRoomResponse("room-123", "My Room", "public", 4);
        case Route::GetMyRoomParticipants:
            return PageWith(Overlaid(FakeTableRoomPlayer(0, 287, 44),
                                     {{"role", Overlaid(FakeRole(true), {{"permission", Rights(false)}})}}));
        case Route::UpdateRoom: return BuildRoomResponse(id, body["name"], body["join_type"], 2);
        case Route::UpgradeRoom: return BuildRoomResponse(id, "Upgraded Room", "private", 2);
        case Route::GetRoomTypeById:
            return ToJson(rooms::RoomTypeDto{.Id = *ParseInt(id), .Name = "Normal", .CreationCosts = {{.Amount = 10}}});
        case Route::GetConfiguration: return FakeConfiguration();
        case Route::TransferOwnership:
            return Overlaid(BuildRoomResponse("R-QNV4G7IN", "First", "private", 2),
                            {{"id", 44},
                             {"uuid", "685d6357-a620-37ae-1da4-1b4675ebc797"},
                             {"deeplink_availability", true},
                             {"deeplink_code", "0123456789abcdef0123456789abcdef"},
                             {"expiration", InMinutes(30)},
                             {"state", "open"},
                             {"capacity", 11},
                             {"owner", FakeHubApi::FakePlayer(body["new_owner"].AsInt())},
                             {"room_type", "simple"}});
        default: return {};
    }
}

JsonNode TableAnswer(Route route, const std::string& id, const JsonNode& body) {
    switch (route) {
        case Route::CanJoinTable:
        case Route::CanPayForAll: return Said("OK", "ok");
        case Route::GetJoinTableRequests:
            return PageWith(
                {{"id", 2}, {"uuid", "142e7926-9c35-78df-c6b8-62d89e8324ba"}, {"created_time", InMinutes(0)}});
        case Route::GetTable: return FiveSeatTable({});
        case Route::SyncTable: return Overlaid(FiveSeatTable(id), {{"owner", FakeHubApi::FakePlayer(100)}});
        case Route::GetTableConfigList:
            return ToJson(rooms::TableConfigListResponse{.Id = 1,
                                                         .Name = "Simple",
                                                         .Slug = "simple",
                                                         .MaxPlayer = 10,
                                                         .JoinCostCurrency = {{.Id = 1, .Name = "Coin", .Priority = 1}},
                                                         .MatchType = {{1, "simple"}}});
        case Route::ForceJoinTable: return {{"uuid", id}, {"ready_players_count", 2}};
        case Route::AcceptTableJoinRequest: return Said(Format("Request {} accepted.", id), "accepted");
        case Route::RejectTableJoinRequest: return Said(Format("Request {} rejected.", id), "rejected");
        case Route::SubmitTableJoinRequest:
            return {{"id", 4}, {"uuid", "501dfa31-f597-6a43-d489-82d588b62c1c"}, {"created_time", InMinutes(0)}};
        case Route::LeaveTable: return Said("Left table", "left");
        case Route::OwnerStart: return Said("Match started successfully.", "ok");
        case Route::MarkReady:
        case Route::MarkNotReady:
        case Route::SendEmote:
        case Route::SendReaction:
        case Route::SendSticker: return FakeReadyTable(id, route == Route::MarkReady);
        case Route::PayForAll: return {{"uuid", id}, {"paid", true}, {"paid_by", FakeTableRoomPlayer(1, 1)}};
        case Route::GetGodhoodRequests: return PageWith(FakeGodhoodRequest(504));
        case Route::SendGodhoodRequest: return FakeGodhoodRequest(body["participant_id"].AsInt());
        case Route::AcceptGodhoodRequest: return {{"uuid", "table-123"}, {"god", FakeTableRoomPlayer(504, 289)}};
        case Route::DemoteGod: return {{"uuid", id}};
        default: return {};
    }
}

JsonNode PeopleAnswer(Route route, const std::string& id, const JsonNode& body) {
    switch (route) {
        case Route::GetRoles:
            return JsonNode::Array(
                {ToJson(rooms::RoleDto{3, "invite", {{.Invite = true}}}), FakeRole(false), FakeRole(true)});
        case Route::GetReportReasons:
            return PageWith(
                ToJson(rooms::ReportReasonResponse{1,
                                                   "Vulgar language",
                                                   "vulgar-language",
                                                   true,
                                                   2,
                                                   "change_name",
                                                   "01:00:00",
                                                   {{"button", true}, {"button_style", {{"color", "#FFFEEE"}}}}}));
        case Route::ReportRoom: return Overlaid(Said("Room reported successfully.", "ok"), {{"report_id", 1}});
        case Route::GetPlayerReportReasons: return JsonNode::Array({{{"id", 1}, {"name", "Abusive behavior"}}});
        case Route::CreatePlayerReport:
            return JsonNode::Array({Overlaid(
                body,
                {{"id", 1}, {"uuid", "fake-player-report"}, {"is_active", true}, {"reason", body["reason"][0]}})});
        case Route::InviteToRoom: return FakeInvitation(id, body["invitee_id"].AsInt());
        case Route::GetRoomInvitationList: return PageWith(FakeInvitation(id, 2));
        case Route::DeleteRoomInvitation: return Said("Invitation deleted", "deleted");
        case Route::GetPlayer: return JsonNode::Array({FakeHubApi::FakePlayer(200)});
        case Route::AddFriend: return Said("Friend request sent.", "ok");
        case Route::GetPlayerProfile: return FakeHubApi::FakePlayer(*ParseInt(id));
        case Route::GetMyProfile: return FakeOwnProfile(*ParseInt(id));
        default: return {};
    }
}

int SuccessStatusOf(Route route) {
    using enum Route;
    for (const Route made : {ForceJoinTable, AcceptTableJoinRequest, SubmitTableJoinRequest, SendGodhoodRequest,
                             ReportRoom, CreatePlayerReport, AddFriend}) {
        if (route == made) return 201;
    }
    for (const Route silent :
         {KickFromTable, DeletePlayerJoinRequest, LeaveTable, DenyGodhoodRequest, CancelGodhoodRequest, KickPlayer}) {
        if (route == silent) return 204;
    }
    return 200;
}

}  // namespace

JsonNode FakeHubApi::FakePlayer(int id) {
    return ToJson(rooms::PlayerDto{.Id = id,
                                   .Uuid = Format("uuid-{}", id),
                                   .Avatar = {"2"},
                                   .ProfileName = Format("Player-{}", id),
                                   .Xp = 100,
                                   .Cup = 50,
                                   .Level = {{1, "Beginner", 0}},
                                   .CityWins = 10,
                                   .CityLoses = 5,
                                   .DezazWins = 3,
                                   .DezazLoses = 2,
                                   .MagicianWins = 1,
                                   .MagicianLoses = 1,
                                   .MaturityLevel = {{1, 1, 0, 200}},
                                   .Maturity = 100});
}

rooms::Reply<rooms::RequestActionResponse> FakeHubApi::ConvertRoomToVip(std::string roomId) {
    co_return rooms::ApiResult<rooms::RequestActionResponse>::Ok(
        {{Format("Room {} converted to vip", roomId), "converted"}}, 200);
}

rooms::Reply<JsonNode> FakeHubApi::Send(ApiCall call) {
    calls[call.route].push_back(call);
    if (const std::optional<Answer> refusal = Refusal(call)) co_return *refusal;
    Echo(call);
    JsonNode record = ChangeBans(call);
    for (const auto answer : {RoomAnswer, TableAnswer, PeopleAnswer}) {
        if (record.IsNull())
            record = answer(call.route, call.arguments.empty() ? "" : call.arguments.front(), call.body);
    }
    co_return Answer::Ok(record.IsNull() ? JsonNode::Object() : record, SuccessStatusOf(call.route));
}

std::optional<FakeHubApi::Answer> FakeHubApi::Refusal(const ApiCall& call) const {
    using R = Route;
    const JsonNode& body = call.body;
    const JsonNode& participant = body["participant_id"];
    const std::string& slug = body["reason_slug"].AsString();
    const bool lacksId = call.arguments.empty() || IsBlank(call.arguments.front());
    const std::tuple<Route, bool, int, std::string> rules[] = {
        {R::JoinRoomWithPassword, body["password"] != roomPassword, 403, "wrong_room_password"},
        {R::JoinRoomWithDeepLink, lacksId || IsBlank(body["deeplink_code"].AsString()), 400, "invalid_deeplink"},
        {R::UpgradeRoom, !body.Contains("plan_id"), 400, "plan_id_required"},
        {R::UpgradeRoom, body["plan_id"].AsInt() < 0, 404, "plan_not_found"},
        {R::ForceJoinTable, participant == 250, 406, Said("The table is full.", "table_full").Dump()},
        {R::KickFromTable, participant.IsNull(), 400, R"({"participant_id":["This field is required."]})"},
        {R::KickFromTable, participant == 404, 404, Said("Invalid participant id.", "invalid_participant_id").Dump()},
        {R::KickFromTable, participant == 403, 403, Said("Permission denied.", "permission_denied").Dump()},
        {R::KickFromTable, participant == 406, 406, Said("Player is not at table.", "not_at_table").Dump()},
        {R::MarkReady, FailMarkReady, 406, ReadyFailureError},
        {R::MarkNotReady, FailMarkNotReady, 406, ReadyFailureError},
        {R::SendSticker, IsBlank(body["item_id"].AsString()), 400, "item_id_required"},
        {R::SendSticker, body["item_id"] == "123", 400, "item_is_not_sticker"},
        {R::ReportRoom, !body.Contains("reason_id") && IsBlank(slug), 400, "reason_required"},
        {R::ReportRoom, body.Contains("reason_slug") && slug != "vulgar-language", 400, "invalid_report_reason"},
        {R::CreatePlayerReport, body["reason"].Size() == 0, 400, "invalid_request"},
        {R::SendJoinToRoomRequest, true, 404, "room_not_found"},
        {R::AcceptRoomRequest, true, 404, "room_request_not_found"},
        {R::DeclineRoomRequest, true, 404, "room_request_not_found"},
        {R::AcceptPlayerInvitation, true, 404, "invitation_not_found"},
        {R::DeclinePlayerInvitation, true, 404, "invitation_not_found"},
    };
    for (const auto& [route, holds, status, error] : rules) {
        if (route == call.route && holds) return Answer::Fail(status, error);
    }
    return std::nullopt;
}

void FakeHubApi::Echo(const ApiCall& call) const {
    const std::string &item = call.body["item_id"].AsString(), &reaction = call.body["reaction"].AsString();
    const auto log = [&call](const char* gesture, const std::string& details) {
        Log::Info("[{0}][FakeHubApi] Send{0} table={1} {2} -> echoing realtime", gesture, call.arguments.front(),
                  details);
    };
    if (call.route == Route::SendEmote) {
        const int target = call.body["target_player_id"].AsInt();
        log("Emote", Format("emote={} target={}", item, target));
        EmoteSent.Emit(item, target);
    } else if (call.route == Route::SendReaction && !IsBlank(reaction)) {
        log("Reaction", "reaction=" + reaction);
        ReactionSent.Emit(reaction);
    } else if (call.route == Route::SendSticker) {
        log("Sticker", "stringId=" + item);
        const bool isOwned = item == "sticker_1" || item == "sticker_2" || item == "sticker_3";
        StickerSent.Emit(isOwned ? ReplaceAll(item, "sticker_", "spine_") : item);
    }
}

JsonNode FakeHubApi::ChangeBans(const ApiCall& call) {
    if (call.route != Route::Ban && call.route != Route::UnBan && call.route != Route::GetBanList) return {};
    const int id = call.body["banned_player"].AsInt();
    if (call.route == Route::Ban && std::ranges::count(banList_, id) == 0) banList_.push_back(id);
    if (call.route == Route::UnBan) std::erase(banList_, id);
    JsonNode players = JsonNode::Array();
    for (const int banned : banList_) players.Add(FakePlayer(banned));
    return {{"ban_list", players}};
}

}  // namespace dezaz::devtools
