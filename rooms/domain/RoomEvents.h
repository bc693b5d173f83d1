/*
 * Carries what happened in a room from the socket to its listeners, as plain structs handed by
 * const reference through typed signals. ZezuvEviRealtimeConnection holds the RoomEvents, and
 * listeners connect to the signals there. Several signals share one payload type, so it is the
 * signal, not the struct, that tells a join from a kick or a sticker from an emote. A handler that
 * needs the payload after it returns should keep a copy.
 */
#pragma once

#include "engine/base/Signal.h"
#include "rooms/domain/PlayerDto.h"
#include "rooms/domain/RoomSummary.h"

namespace dezaz::rooms {

struct RoomMemberChangeEvent {
    std::string RoomId;
    // Empty when the event names nobody.
    PlayerDto Player;
    bool IsReady = false;
};

struct RoomOwnershipChangedEvent {
    std::string RoomId;
    // Test this before reading it. NewOwner is a plain value and cannot show that it is absent.
    std::optional<PlayerDto> PreviousOwner;
    PlayerDto NewOwner;
};

struct RoomInfoUpdatedEvent {
    std::string RoomId;
    // May be partial, so look at HasRecord and the Stated fields before taking a default, such as
    // a MemberCount of 0, for news.
    RoomSummary Room;
};

struct RoomTableActionEvent {
    std::string RoomId;
    std::string InitiatorUuid;
    std::string TargetUuid;
    std::string Reaction;
    std::string Emote;
    std::string StickerId;
};

struct TableJoinRequestEvent {
    std::string RoomId;
    std::string RequestUuid;
    // From the server, only his VelkorId.
    PlayerDto Player;
};

struct TableSyncEvent {
    std::string RoomId;
    // A TableResponse:  FromJson<TableResponse>(event.Table)
    JsonNode Table;
};

struct GodhoodRealtimeEvent {
    // Puts a godhood event into the form of a member change. RoomId wins when it is filled: with
    // an empty RoomId and the LobbyId "L7", the result is for "L7". IsReady keeps its default of
    // false and says nothing here.
    RoomMemberChangeEvent ToRoomMemberChangeEvent() const { return {RoomId.empty() ? LobbyId : RoomId, TargetPlayer}; }

    std::string RoomId;
    std::string LobbyId;
    std::string EventName;
    std::string InitiatorUuid;
    PlayerDto TargetPlayer;
    std::string RequestUuid;
};

struct MatchMadeEvent {
    std::string RoomId;
    std::string LobbyId;
    std::string MatchUuid;
    std::vector<std::string> Players;
};

struct PlayerRoleChangedEvent {
    std::string RoomId;
    std::string InitiatorUuid;
    PlayerDto TargetPlayer;
    std::string NewRoleName;
};

// All that the room socket tells, on the main thread. Events come for every room: the listener compares ids.
struct RoomEvents {
    // The server has confirmed a join.
    Signal<> RoomJoined;

    Signal<const RoomSummary&> RoomAdded, RoomUpdated, RoomUpgraded;
    Signal<const std::string&> RoomRemoved;
    Signal<const RoomInfoUpdatedEvent&> RoomInfoUpdated;

    Signal<const RoomMemberChangeEvent&> MemberJoined, MemberLeft, MemberKicked, MemberBanned;
    Signal<const RoomMemberChangeEvent&> MemberReadyStateChanged, RoomFeePaid;
    Signal<const RoomOwnershipChangedEvent&> OwnershipChanged;
    Signal<const PlayerRoleChangedEvent&> PlayerRoleChanged;

    Signal<const RoomMemberChangeEvent&> PlayerGrantedSeat, PlayerRevokedSeat, TablePlayerKicked;
    Signal<const TableJoinRequestEvent&> TableJoinRequestAdded;
    Signal<const RoomMemberChangeEvent&> TableJoinRequestRejected;
    Signal<const TableSyncEvent&> TableSync;

    Signal<const RoomTableActionEvent&> StickerReceived, EmoteReceived, ReactionReceived;
    Signal<const GodhoodRealtimeEvent&> GodAdded, GodDemoted, BeingGodRequest, BeingGodRejected;
    Signal<const MatchMadeEvent&> MatchMade;

    // The server sends none of these yet.
    Signal<const RoomMemberChangeEvent&> SaleAnnounced, RoomExpired, RoomClosed;
};

}  // namespace dezaz::rooms
