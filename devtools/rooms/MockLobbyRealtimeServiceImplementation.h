#pragma once

#include <set>

#include "rooms/domain/RoomPorts.h"

namespace dezaz::devtools {

// The room socket without a server: each operation tells its listeners at once what the server would. An event that
// changes nothing here is raised directly, as in  mock.events.MatchMade.Emit(match).
class MockLobbyRealtimeServiceImplementation : public Object, public rooms::ZezuvEviRealtimeConnection {
public:
    using Id = const std::string&;
    using Player = rooms::PlayerDto;
    using MemberSignal = Signal<const rooms::RoomMemberChangeEvent&>;

    // The lobby script adds guests of its own to these.
    struct Cast {
        Player owner;
        std::vector<Player> spectators, tablePlayers;
    };

    static constexpr char mockRoomId[] = "mock-room-01";

    bool IsConnected() const override { return isConnected_; }
    std::string LastJoinedRoomId() const override { return lastJoinedRoomId_; }
    Task<> Connect() override { return isConnected_ = true, Task<>(); }
    void Disconnect(bool) override { isConnected_ = false, ++DisconnectCallCount; }
    void JoinRoom(Id roomId) override;
    void LeaveRoom(Id roomId) override;

    // What a member would do. One who is not in the room is named by his uuid alone.
    void Ready(Id roomId, Id playerId) {
        SimulateMemberReadyStateChanged(roomId, MemberOrStub(roomId, playerId), true);
    }
    void NotReady(Id roomId, Id playerId) {
        SimulateMemberReadyStateChanged(roomId, MemberOrStub(roomId, playerId), false);
    }
    void PaidRoomFee(Id roomId, Id playerId) { events.RoomFeePaid.Emit({roomId, MemberOrStub(roomId, playerId)}); }
    void KickUser(Id roomId, Id playerId) {
        SimulateMemberGone(events.MemberKicked, roomId, MemberOrStub(roomId, playerId));
    }
    void BanUser(Id roomId, Id playerId) {
        SimulateMemberGone(events.MemberBanned, roomId, MemberOrStub(roomId, playerId));
    }
    void LeaveRoom(Id roomId, Id playerId) {
        SimulateMemberGone(events.MemberLeft, roomId, MemberOrStub(roomId, playerId));
    }
    void InviteToTable(Id roomId, Id playerId) {
        SimulateChange(events.MemberJoined, {roomId, MemberOrStub(roomId, playerId)});
    }
    void GetJoinRoomRequest(Id roomId, Id playerId) {
        events.MemberJoined.Emit({roomId, MemberOrStub(roomId, playerId)});
    }
    void TransferOwnership(Id roomId, Id playerId);
    void PromoteToGod(Id roomId, const Player& player) {
        events.GodAdded.Emit({.RoomId = roomId, .TargetPlayer = player});
    }
    void PromoteToGod(Id roomId, Id playerId) { PromoteToGod(roomId, MemberOrStub(roomId, playerId)); }
    void DemoteFromGod(Id roomId, Id playerId);
    void RejectToBeGod(Id roomId, Id playerId);
    void JoinRoomRequest(Id roomId, Id playerId) { SimulateTableJoinRequest(roomId, Named(playerId)); }
    void AcceptJoinRoomRequest(Id roomId, Id requestId) { SimulateMemberJoined(roomId, Named(requestId)); }
    void RejectJoinRoomRequest(Id roomId, Id requestId) {
        events.TableJoinRequestRejected.Emit({roomId, {.Uuid = requestId}});
    }
    void ChangeRoomInfo(Id roomId);
    void ConvertToVip(Id roomId);
    void SendLike(Id roomId, Id playerId) { SimulateReactionReceived(roomId, playerId, "like"); }
    void SendDislike(Id roomId, Id playerId) { SimulateReactionReceived(roomId, playerId, "dislike"); }

    void SimulateReactionReceived(Id roomId, Id initiatorId, const std::string& reaction);
    void SimulateEmoteReceived(Id roomId, Id initiatorId, Id targetId, Id emoteId);
    void SimulateStickerReceived(Id roomId, Id playerId, Id stickerId);
    void SimulateTableSync(Id roomId, const std::string& tableJson);
    void SimulateRoomAdded();
    void SimulateRoomRemoved(Id roomId);
    void SimulateRoomInfoUpdated(Id roomId, const rooms::RoomSummary& room);
    void SimulateMemberJoined(Id roomId, Player player);
    void SimulateMemberGone(const MemberSignal& how, Id roomId, const Player& player);
    void SimulateMemberReadyStateChanged(Id roomId, const Player& player, bool isReady);
    void SimulateOwnershipChanged(Id roomId, const Player& previousOwner, const Player& newOwner);
    void SimulateTableJoinRequest(Id roomId, Player player);
    // The event, and then the room as it is.
    void SimulateChange(const MemberSignal& kind, const rooms::RoomMemberChangeEvent& change);
    // A room fills, gestures fly, the game master changes, and the room goes.
    Task<> SimulateLobbyFlow(std::string roomId, Cast cast, float initialDelay, float stepDelay);

    int DisconnectCallCount = 0;
    int LeaveRoomCallCount = 0;
    std::string LastLeftRoomId;

private:
    struct KnownRoom {
        rooms::RoomSummary summary;
        std::set<std::string, rooms::IgnoringCase> members;
    };

    static Player Named(Id playerId) { return {.Uuid = playerId, .Avatar = {"1"}, .ProfileName = playerId}; }
    // Made when it is missing. Throws for an empty id.
    KnownRoom& RoomOf(Id roomId);
    Player MemberOrStub(Id roomId, Id playerId);
    void EmitRoomInfo(Id roomId);

    rooms::ByItem<KnownRoom> rooms_;
    std::string lastJoinedRoomId_;
    bool isConnected_ = false;
};

}  // namespace dezaz::devtools
