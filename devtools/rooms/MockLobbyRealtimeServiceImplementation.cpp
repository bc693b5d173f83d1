/*
 * Answers room requests by raising, at once, the events a listener would hear from a server. A
 * change of members goes through SimulateChange, which raises its own event and then the room's
 * state through EmitRoomInfo. rooms_ keeps a summary and the member uuids for each room, and
 * RoomOf makes an entry on first use, so requests need no setup call. SimulateLobbyFlow plays a
 * whole lobby through the same methods.
 */
#include "devtools/rooms/MockLobbyRealtimeServiceImplementation.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"

namespace dezaz::devtools {
namespace {

using MockSocket = MockLobbyRealtimeServiceImplementation;

rooms::PlayerDto WithAvatar(rooms::PlayerDto player) {
    if (IsBlank(player.Avatar.Current)) player.Avatar.Current = "1";
    return player;
}

// Numbering goes on from the current size: three given players are followed by numbers 4 to 10,
// the first with avatar 4 and the next with avatar 1. A list of ten or more stays as it is.
void FillUpToTen(std::vector<rooms::PlayerDto>& players, std::string_view title) {
    while (players.size() < 10) {
        const int number = players.size() + 1;
        players.push_back({.Uuid = Format("{}-{}", ToLower(title), number),
                           .Avatar = {ToText((number - 1) % 4 + 1)},
                           .ProfileName = Format("{} {}", title, number)});
    }
}

}  // namespace

void MockSocket::JoinRoom(Id roomId) {
    lastJoinedRoomId_ = roomId;
    events.RoomJoined.Emit();
}

void MockSocket::LeaveRoom(Id roomId) {
    ++LeaveRoomCallCount;
    LastLeftRoomId = roomId;
    Log::Info("[MockRealtime] LeaveRoom room={}", roomId);
}

// HostName is copied into the previous owner before SimulateOwnershipChanged overwrites it. A
// player outside the room changes nothing; an unknown room is created without members, so it ends
// the same way.
void MockSocket::TransferOwnership(Id roomId, Id playerId) {
    const KnownRoom& room = RoomOf(roomId);
    const std::string& host = room.summary.HostName;
    if (room.members.contains(playerId))
        SimulateOwnershipChanged(roomId, {.Uuid = host, .ProfileName = host}, Named(playerId));
}

void MockSocket::DemoteFromGod(Id roomId, Id playerId) {
    events.GodDemoted.Emit({.RoomId = roomId, .TargetPlayer = MemberOrStub(roomId, playerId)});
}

void MockSocket::RejectToBeGod(Id roomId, Id playerId) {
    events.BeingGodRejected.Emit({.RoomId = roomId, .TargetPlayer = MemberOrStub(roomId, playerId)});
}

// Stars pile up: "mock-room", "mock-room*", "mock-room**". Listeners hear RoomUpdated twice, first
// with the ready flag as it stood, then from EmitRoomInfo with it cleared.
void MockSocket::ChangeRoomInfo(Id roomId) {
    RoomOf(roomId).summary.Name += "*";
    events.RoomUpdated.Emit(rooms::RoomSummary(RoomOf(roomId).summary));
    EmitRoomInfo(roomId);
}

void MockSocket::ConvertToVip(Id roomId) {
    rooms::RoomSummary& room = RoomOf(roomId).summary;
    room.StatedVip = room.IsVip = true;
    room.EndTime = Time::UtcNow() + TimeSpan::FromHours(1);
    events.RoomUpgraded.Emit(rooms::RoomSummary(room));
}

void MockSocket::SimulateReactionReceived(Id roomId, Id initiatorId, const std::string& reaction) {
    Log::Info("[Reaction][MockRealtime] emit room={} initiator={} reaction={}", roomId, initiatorId, reaction);
    events.ReactionReceived.Emit({.RoomId = roomId, .InitiatorUuid = initiatorId, .Reaction = reaction});
}

void MockSocket::SimulateEmoteReceived(Id roomId, Id initiatorId, Id targetId, Id emoteId) {
    Log::Info("[Emote][MockRealtime] emit room={} initiator={} target={} emote={}", roomId, initiatorId, targetId,
              emoteId);
    events.EmoteReceived.Emit(
        {.RoomId = roomId, .InitiatorUuid = initiatorId, .TargetUuid = targetId, .Emote = emoteId});
}

void MockSocket::SimulateStickerReceived(Id roomId, Id playerId, Id stickerId) {
    Log::Info("[Sticker][MockRealtime] emit room={} initiator={} stickerId={}", roomId, playerId, stickerId);
    events.StickerReceived.Emit({.RoomId = roomId, .InitiatorUuid = playerId, .StickerId = stickerId});
}

void MockSocket::SimulateTableSync(Id roomId, const std::string& tableJson) {
    if (const Result<JsonNode> table = JsonNode::Parse(tableJson)) events.TableSync.Emit({roomId, *table});
}

void MockSocket::SimulateRoomRemoved(Id roomId) {
    Expect(!roomId.empty(), "Room id is required.");
    // Forgotten before the event, so a listener that asks about the room gets a fresh entry with
    // no members.
    rooms_.erase(roomId);
    events.RoomRemoved.Emit(roomId);
}

void MockSocket::SimulateRoomAdded() {
    const rooms::RoomSummary room{.RoomId = mockRoomId, .Name = "اتاق آزمایشی", .HostName = "Host", .HasGod = true};
    RoomOf(mockRoomId).summary = room;
    events.RoomAdded.Emit(room);
}

void MockSocket::SimulateRoomInfoUpdated(Id roomId, const rooms::RoomSummary& room) {
    // The entry is chosen by the id inside the summary, not by roomId. A summary with a blank id
    // reaches the listeners but is not stored.
    if (!IsBlank(room.RoomId)) RoomOf(room.RoomId).summary = room;
    events.RoomInfoUpdated.Emit({roomId, room});
}

void MockSocket::SimulateMemberJoined(Id roomId, Player player) {
    // The uuid is read before the player is moved from, and a listener that calls back already
    // finds the member. Joining twice raises the event again but leaves one entry.
    RoomOf(roomId).members.insert(player.Uuid);
    SimulateChange(events.MemberJoined, {roomId, WithAvatar(std::move(player))});
}

// KickUser, BanUser and LeaveRoom look the player up first, since after the erase MemberOrStub
// would give back a bare uuid.
void MockSocket::SimulateMemberGone(const MemberSignal& how, Id roomId, const Player& player) {
    RoomOf(roomId).members.erase(player.Uuid);
    SimulateChange(how, {roomId, player});
}

void MockSocket::SimulateMemberReadyStateChanged(Id roomId, const Player& player, bool isReady) {
    SimulateChange(events.MemberReadyStateChanged, {roomId, player, isReady});
}

void MockSocket::SimulateOwnershipChanged(Id roomId, const Player& previousOwner, const Player& newOwner) {
    rooms::RoomSummary& room = RoomOf(roomId).summary;
    room.HostName = newOwner.ProfileName.empty() ? newOwner.Uuid : newOwner.ProfileName;
    events.RoomUpdated.Emit(rooms::RoomSummary(room));
    events.OwnershipChanged.Emit({roomId, previousOwner, newOwner});
    EmitRoomInfo(roomId);
}

void MockSocket::SimulateTableJoinRequest(Id roomId, Player player) {
    events.TableJoinRequestAdded.Emit({roomId, "request-" + player.Uuid, WithAvatar(player)});
}

void MockSocket::SimulateChange(const MemberSignal& kind, const rooms::RoomMemberChangeEvent& change) {
    // Called for its effect: an empty id throws here, before a listener has heard of the change.
    RoomOf(change.RoomId);
    kind.Emit(change);
    EmitRoomInfo(change.RoomId);
}

// The arguments are taken by value because the coroutine uses them after its waits. With short
// lists 21 people arrive: ten spectators, the owner and ten table players. Delays of 1 and 2
// seconds then give 1 + 42 + 22 = 65 seconds until the room goes.
Task<> MockSocket::SimulateLobbyFlow(std::string roomId, Cast cast, float initialDelay, float stepDelay) {
    constexpr float secondsAsGameMaster = 10;
    FillUpToTen(cast.spectators, "Spectator");
    FillUpToTen(cast.tablePlayers, "Player");
    std::vector<Player> arrivals = cast.spectators;
    arrivals.push_back(cast.owner);
    arrivals.insert(arrivals.end(), cast.tablePlayers.begin(), cast.tablePlayers.end());
    const std::string owner = cast.owner.Uuid, first = cast.tablePlayers[0].Uuid, second = cast.tablePlayers[1].Uuid;

    co_await Seconds(initialDelay);
    SimulateRoomAdded();
    for (const Player& player : arrivals) {
        SimulateMemberJoined(roomId, player);
        co_await Seconds(stepDelay);
    }
    const std::pair<Action, float> steps[] = {
        {[&] { SimulateStickerReceived(roomId, owner, "spine_1"); }, stepDelay},
        {[&] { SimulateStickerReceived(roomId, first, "spine_2"); }, stepDelay},
        {[&] { SimulateEmoteReceived(roomId, owner, first, "Heart"); }, stepDelay},
        {[&] { SimulateEmoteReceived(roomId, second, owner, "Kiss"); }, stepDelay},
        {[&] { PromoteToGod(roomId, owner); }, secondsAsGameMaster},
        {[&] { DemoteFromGod(roomId, owner); }, stepDelay},
        {[&] { PromoteToGod(roomId, first); }, stepDelay},
    };
    for (const auto& [step, pause] : steps) {
        step();
        co_await Seconds(pause);
    }
    SimulateRoomRemoved(roomId);
}

MockSocket::KnownRoom& MockSocket::RoomOf(Id roomId) {
    Expect(!roomId.empty(), "Room id is required.");
    // Used just for an unknown id; try_emplace leaves a known room's summary and members alone.
    const KnownRoom fresh{{.RoomId = roomId, .Name = "mock-room", .HostName = "Host", .HasGod = true}};
    return rooms_.try_emplace(roomId, fresh).first->second;
}

// The set holds uuids alone, so a member comes back with his uuid as name and avatar "1", whatever
// he joined with. A blank id is tested first and touches no room.
MockSocket::Player MockSocket::MemberOrStub(Id roomId, Id playerId) {
    return !IsBlank(playerId) && RoomOf(roomId).members.contains(playerId) ? Named(playerId) : Player{.Uuid = playerId};
}

// One copy feeds both events, so they agree even if a listener of the first changes the room. The
// ready flag is cleared in the stored room too.
void MockSocket::EmitRoomInfo(Id roomId) {
    RoomOf(roomId).summary.IsReadyToPlay = false;
    const rooms::RoomSummary room = RoomOf(roomId).summary;
    events.RoomInfoUpdated.Emit({roomId, room});
    events.RoomUpdated.Emit(room);
}

}  // namespace dezaz::devtools
