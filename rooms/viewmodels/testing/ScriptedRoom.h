#pragma once

#include <map>
#include <set>

#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/reflect/Json.h"
#include "rooms/app/ServiceContainer.h"

namespace dezaz::rooms {

// One room's server, whose answers a test writes, holds back or turns into refusals. Member N has the id N and the
// uuid "uN"; the local player is member 1.
class ScriptedRoom final : public ZezuvEviApi {
public:
    static constexpr char roomId[] = "room-1";

    struct Socket final : ZezuvEviRealtimeConnection {
        bool IsConnected() const override { return true; }
        std::string LastJoinedRoomId() const override { return roomId; }
        Task<> Connect() override { return {}; }
        void Disconnect(bool) override {}
        void JoinRoom(const std::string&) override {}
        void LeaveRoom(const std::string&) override { Expect(!fails, "the socket is gone"); }
        bool fails = false;
    };
    struct Link final : GameServerConnection {
        bool IsConnected() const override { return isUp; }
        Task<> ConnectAsync() override { return {}; }
        void Disconnect() override {}
        bool isUp = true;
    };

    static std::shared_ptr<ScriptedRoom> Install() {
        const auto room = std::make_shared<ScriptedRoom>();
        auto& composition = Global<RoomComposition>();
        composition.Clear();
        composition.readBootstrapData = [] { return BootstrapData{.Player = {1, "name 1", "u1"}}; };
        composition.prepare = [room](ServiceContainer& services) {
            services.api = room;
            services.connection = room->socket;
            services.gameServer = room->link;
        };
        return room;
    }

    static PlayerDto Member(int id) {
        return {.Id = id,
                .Uuid = Format("u{}", id),
                .VelkorId = Format("V{}", id),
                .Avatar = {ToText(id % 24 + 1)},
                .ProfileName = Format("name {}", id),
                .Clan = ClanDto{.Tag = id % 3 == 0 ? "TAG" : ""}};
    }
    // As an event names him.
    static RoomMemberChangeEvent About(int id) { return {roomId, {.Uuid = Format("U{}", id)}}; }

    TableResponse Table() const {
        const auto seatOf = [](int id) { return TableRoomPlayerResponse{.Player = Member(id)}; };
        TableResponse table{.Uuid = "table-1", .Owner = Member(owner)};
        table.EntryCost = {.Currency = {.Name = " Coin"}, .Amount = 50};
        table.GodEntryCost = {.Currency = {.Name = "gem"}, .Amount = 300};
        for (const int id : seated) table.ReadyPlayers.push_back({0, seatOf(id), ready.contains(id)});
        if (god) table.God = seatOf(god), table.ReadyPlayers.push_back({0, seatOf(god), ready.contains(god)});
        return table;
    }
    void PushTable() const { Events().TableSync.Emit({roomId, ToJson(Table())}); }
    RoomEvents& Events() const { return socket->events; }
    int Count(Route route) const { return static_cast<int>(std::ranges::count(calls, route, &ApiCall::route)); }

    int owner = 1;
    int god = 0;
    std::vector<int> seated{1}, watching, asking;
    std::set<int> ready;
    // A held answer says what was true when it was asked for.
    std::set<Route> held, refused;
    std::vector<ApiCall> calls;
    const std::shared_ptr<Socket> socket = std::make_shared<Socket>();
    const std::shared_ptr<Link> link = std::make_shared<Link>();

private:
    Reply<JsonNode> Send(ApiCall call) override {
        calls.push_back(call);
        const JsonNode body = AnswerTo(call.route);
        co_await NextFrame();
        co_await Until([&] { return !held.contains(call.route); });
        co_return refused.contains(call.route) ? ApiResult<JsonNode>::Fail(400, "refused")
                                               : ApiResult<JsonNode>::Ok(body, 200);
    }

    JsonNode AnswerTo(Route route) const {
        GetRoomResponse room;
        room.RoomId = roomId, room.Owner = Member(owner);
        GetMyRoomParticipantsResponse participants;
        for (const auto& seat : Table().ReadyPlayers) participants.Results.push_back(seat.RoomPlayer);
        for (const int id : watching) participants.Results.push_back({.Player = Member(id)});
        TableJoinRequestListResponse requests;
        for (const int id : asking)
            requests.Results.push_back({.Uuid = Format("r{}", id), .Requestee = {{.Player = Member(id)}}});
        switch (route) {
            case Route::GetMyRoom: return ToJson(room);
            case Route::GetMyRoomParticipants: return ToJson(participants);
            case Route::GetJoinTableRequests: return ToJson(requests);
            case Route::GetPlayer: return ToJson(std::vector{Member(1)});
            case Route::GetTableConfigList: return ToJson(TableConfigListResponse{.MinPlayer = 3, .MaxPlayer = 11});
            case Route::GetPlayerReportReasons: return ToJson(std::vector{PlayerReportReasonResponse{7, "rude"}});
            case Route::CreatePlayerReport: return ToJson(std::vector{PlayerReportResponse{.Id = 1}});
            case Route::GetRoomRequestList: return ToJson(RequestsListResponse{{}, {{.Requester = Member(9)}}});
            default: return ToJson(Table());
        }
    }
};

}  // namespace dezaz::rooms
