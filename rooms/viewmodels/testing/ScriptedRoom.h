/*
 * Answers the lobby's requests from a few plain fields that a test sets at will. Table() turns the
 * fields into a table record, which PushTable sends as an event and RecordFor gives as an answer,
 * so both tell the same as long as the fields do not change. Send lets the fake backend handle a
 * call first, then waits, and refuses or answers. Install only registers the room; its services
 * are handed over when the composition's prepare hook runs.
 */
#pragma once

#include <set>

#include "devtools/rooms/FakeHubApi.h"
#include "devtools/rooms/MockLobbyRealtimeServiceImplementation.h"
#include "engine/base/Global.h"
#include "engine/reflect/Json.h"
#include "rooms/app/ServiceContainer.h"

namespace dezaz::rooms {

// The fake backend with one room whose members a test writes, and whose answers it holds back or turns into refusals.
// Member N has the id N and the uuid "uN"; the local player is member 1.
class ScriptedRoom final : public devtools::FakeHubApi {
public:
    static constexpr char roomId[] = "room-1";

    struct Socket final : devtools::MockLobbyRealtimeServiceImplementation {
        // With fails set, leaving raises an error, which the test then collects with
        // TakeExceptions.
        void LeaveRoom(const std::string&) override { Expect(!fails, "the socket is gone"); }
        bool fails = false;
    };
    // ConnectAsync finishes at once but does not touch isUp, so a link that is down stays down
    // however often it is tried.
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
        // The hook holds the shared pointer, so the room lives at least as long as the composition
        // keeps the hook.
        composition.prepare = [room](ServiceContainer& services) {
            services.api = room;
            services.connection = room->socket;
            services.gameServer = room->link;
        };
        return room;
    }

    // All follows from the id: member 3 is u3 with avatar 4 and the tag TAG, member 4 has an empty
    // tag, and member 24 is back at avatar 1 (24 % 24 + 1).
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

    // The game master is listed in ReadyPlayers as well as in God, with his own ready mark, and
    // god 0 means there is none. Keep his id out of seated, or he is listed twice.
    TableResponse Table() const {
        const auto seatOf = [](int id) { return TableRoomPlayerResponse{.Player = Member(id)}; };
        TableResponse table{.Uuid = "table-1", .Owner = Member(owner)};
        // The blank and the capital are there for the lobby to tidy up: the price test expects
        // "coin".
        table.EntryCost = {.Currency = {.Name = " Coin"}, .Amount = 50};
        table.GodEntryCost = {.Currency = {.Name = "gem"}, .Amount = 300};
        for (const int id : seated) table.ReadyPlayers.push_back({0, seatOf(id), ready.contains(id)});
        if (god) table.God = seatOf(god), table.ReadyPlayers.push_back({0, seatOf(god), ready.contains(god)});
        return table;
    }
    void PushTable() const { Events().TableSync.Emit({roomId, ToJson(Table())}); }
    RoomEvents& Events() const { return socket->events; }
    int Count(Route route) { return std::ssize(calls[route]); }

    int owner = 1;
    int god = 0;
    std::vector<int> seated{1}, watching, asking;
    std::set<int> ready;
    // A held answer says what was true when it was asked for.
    std::set<Route> held, refused;
    int refusalStatus = 400;
    const std::shared_ptr<Socket> socket = std::make_shared<Socket>();
    const std::shared_ptr<Link> link = std::make_shared<Link>();

private:
    Reply<JsonNode> Send(ApiCall call) override {
        const Reply<JsonNode> fixed = FakeHubApi::Send(call);
        // Built before the waits, from the fields as they are now. The sets held and refused are
        // read after them, so a waiting call can still be turned into a refusal.
        std::optional<JsonNode> record = RecordFor(call.route);
        // Even an answer that is not held comes a frame later, so callers have to cope with the
        // wait.
        co_await NextFrame();
        co_await Until([&] { return !held.contains(call.route); });
        if (refused.contains(call.route)) co_return Answer::Fail(refusalStatus, "refused");
        co_return record ? Answer::Ok(std::move(*record), 200) : fixed.Get();
    }

    // The participants are those at the table, game master included, and then the watchers: seated
    // {1, 2}, god 3 and watching {4} give 1, 2, 3, 4. With nullopt the route keeps the fake
    // backend's fixed answer.
    std::optional<JsonNode> RecordFor(Route route) const {
        GetRoomResponse room;
        room.RoomId = roomId, room.Owner = Member(owner);
        GetMyRoomParticipantsResponse participants;
        for (const auto& seat : Table().ReadyPlayers) participants.Results.push_back(seat.RoomPlayer);
        for (const int id : watching) participants.Results.push_back({.Player = Member(id)});
        TableJoinRequestListResponse requests;
        for (const int id : asking)
            requests.Results.push_back({.Uuid = Format("r{}", id), .Requestee = {{.Player = Member(id)}}});
        switch (route) {
            case Route::GetTable:
            case Route::SyncTable: return ToJson(Table());
            case Route::GetMyRoom: return ToJson(room);
            case Route::GetMyRoomParticipants: return ToJson(participants);
            case Route::GetJoinTableRequests: return ToJson(requests);
            case Route::GetPlayer: return ToJson(std::vector{Member(1)});
            case Route::GetTableConfigList: return ToJson(TableConfigListResponse{.MinPlayer = 3, .MaxPlayer = 11});
            case Route::GetRoomRequestList: return ToJson(RequestsListResponse{{}, {{.Requester = Member(9)}}});
            default: return std::nullopt;
        }
    }
};

}  // namespace dezaz::rooms
