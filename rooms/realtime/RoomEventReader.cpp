/*
 * Turns the named JSON payloads of the room socket into typed events and emits them on a shared
 * RoomEvents. Read looks the name up in the table of Handlers, whose entry checks and converts the
 * payload and hands back an action; listeners hear of it only when that action runs, after the
 * whole payload has been read. A missing required field throws, and Read logs the error instead of
 * emitting. The one piece of state is the key of the last announced match, which lets
 * ReadMatchMade drop the second announcement. EventNames comes from the same table, so a new entry
 * there is subscribed to as well.
 */
#include "rooms/realtime/RoomEventReader.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Json.h"
#include "rooms/realtime/RoomPayloads.h"
#include "server/support/Redaction.h"

namespace dezaz::rooms {
namespace {

using Payload = const JsonNode&;

// Falls back to "lobby_id" only when "room_id" is null, not when it is blank. With room_id 12 and
// lobby_id "R" the result is "12"; with lobby_id "R" alone it is "R". Nothing is thrown when both
// are missing, so readers that need an id check it themselves.
std::string RoomIdOf(Payload payload) {
    return TextOf(payload[payload["room_id"].IsNull() ? "lobby_id" : "room_id"]);
}

std::string InitiatorOf(Payload payload) {
    return TextOf(payload["initiator"]);
}

PlayerDto TargetPlayerOf(Payload payload) {
    // Checked before the conversion, so that a payload without the nested player is rejected with
    // a message that names the field.
    Expect(payload["target"]["player"].IsObject(), "payload does not contain target.player.");
    return *FromJson<PlayerDto>(payload["target"]["player"]);
}

// A target is a member with his player, a player, or a bare uuid. Without one the event is about its initiator.
PlayerDto TargetOrInitiatorOf(Payload payload) {
    const JsonNode& target = payload["target"];
    // This has to come before the plain object test: a member is an object too, and would
    // otherwise be read as if it were the player.
    if (target["player"].IsObject()) return TargetPlayerOf(payload);
    if (target.IsObject()) return *FromJson<PlayerDto>(target);
    // The initiator is only the fallback. Target "u7" with initiator "u1" gives "u7"; no target at
    // all gives "u1".
    return {.Uuid = target.AsString(InitiatorOf(payload))};
}

RoomMemberChangeEvent ReadMember(Payload payload) {
    return {RoomIdOf(payload), TargetPlayerOf(payload)};
}

// Accepts a bare uuid or an object with an id, a uuid or both, and does not look for a nested
// player. A target of {"id": 7} passes with an empty uuid; one with neither a positive id nor a
// uuid is rejected, since nobody could be matched to it.
RoomMemberChangeEvent ReadRemoval(Payload payload) {
    const JsonNode& target = payload["target"];
    const PlayerDto player{.Id = target["id"].AsInt(), .Uuid = target.AsString(TextOf(target["uuid"]))};
    Expect(player.Id > 0 || !IsBlank(player.Uuid), "payload does not contain target.");
    return {RoomIdOf(payload), player};
}

// In these, "room_id" may be the room's number.
RoomMemberChangeEvent ReadSeat(Payload payload) {
    // The order is the reverse of RoomIdOf, and a blank "lobby_id" counts as missing. With room_id
    // 12 and lobby_id "R" the result is "R".
    const std::string lobbyId = TextOf(payload["lobby_id"]);
    return {IsBlank(lobbyId) ? TextOf(payload["room_id"]) : lobbyId, TargetOrInitiatorOf(payload)};
}

RoomMemberChangeEvent ReadRejection(Payload payload) {
    return {RoomIdOf(payload), TargetOrInitiatorOf(payload)};
}

// The flag is a template argument so that each variant is a plain function that the table can pass
// to tell.
template <bool isReady>
RoomMemberChangeEvent ReadReadiness(Payload payload) {
    return {RoomIdOf(payload), {.Uuid = InitiatorOf(payload)}, isReady};
}

// Reuses the readiness event for its room and player, with the ready flag false. Unlike a
// readiness event, a payment without an initiator is rejected.
RoomMemberChangeEvent ReadPayment(Payload payload) {
    Expect(!IsBlank(InitiatorOf(payload)), "payload does not contain initiator.");
    return ReadReadiness<false>(payload);
}

// Serves reactions, emotes and stickers alike. The texts a payload does not carry stay empty, and
// the signal chosen in the table says which kind it is.
RoomTableActionEvent ReadGesture(Payload payload) {
    const JsonNode& metadata = payload["metadata"];
    return {RoomIdOf(payload),         InitiatorOf(payload),
            TextOf(payload["target"]), TextOf(metadata["reaction"]),
            TextOf(metadata["emote"]), TextOf(metadata["sticker"])};
}

TableJoinRequestEvent ReadSeatRequest(Payload payload) {
    const std::string requestUuid = TextOf(payload["metadata"]["request_uuid"]);
    Expect(!IsBlank(requestUuid), "payload does not contain request uuid.");
    // The initiator goes into VelkorId here, not into Uuid as in the readiness events, so
    // listeners must match this player by that field.
    return {RoomIdOf(payload), requestUuid, {.VelkorId = InitiatorOf(payload)}};
}

GodhoodRealtimeEvent ReadGodhood(Payload payload) {
    const PlayerDto target{.Uuid = TextOf(payload["target"]["uuid"]),
                           .VelkorId = TextOf(payload["target"]["velkor_id"])};
    // Carries both the preferred id and the raw "lobby_id". The two are equal when the payload has
    // only "lobby_id". The event name is the payload's own field, not the name under which it
    // arrived.
    return {RoomIdOf(payload),
            TextOf(payload["lobby_id"]),
            TextOf(payload["event_name"]),
            InitiatorOf(payload),
            target,
            TextOf(payload["metadata"]["request_uuid"])};
}

TableSyncEvent ReadTable(Payload payload) {
    Expect(payload["metadata"].IsObject(), "payload does not contain metadata.");
    // The metadata goes on as raw JSON, checked only for being an object.
    return {RoomIdOf(payload), payload["metadata"]};
}

PlayerRoleChangedEvent ReadRole(Payload payload) {
    return {RoomIdOf(payload), InitiatorOf(payload), TargetPlayerOf(payload),
            TextOf(payload["target"]["role"]["name"])};
}

RoomOwnershipChangedEvent ReadOwner(Payload payload) {
    RoomOwnershipChangedEvent event{RoomIdOf(payload), {}, TargetPlayerOf(payload)};
    Expect(!IsBlank(event.RoomId), "payload does not contain room_id.");
    if (const std::string initiator = InitiatorOf(payload); !IsBlank(initiator)) {
        // The initiator is one text without a kind, so it fills both id fields and a listener can
        // compare either. Without an initiator the previous owner keeps its default.
        event.PreviousOwner = PlayerDto{.Uuid = initiator, .VelkorId = initiator};
        if (IsBlank(event.NewOwner.Uuid)) event.NewOwner.Uuid = initiator;
    }
    return event;
}

// ReadRoomPayload returns an empty summary for a null room instead of throwing, so this check is
// what rejects a missing one.
RoomSummary WithRoomId(RoomSummary room) {
    Expect(!IsBlank(room.RoomId), "payload does not contain room.");
    return room;
}

RoomSummary ReadAddedRoom(Payload payload) {
    return WithRoomId(ReadRoomPayload(payload["room"]));
}

// The id may come from the room record or from the change itself, so a payload with just "room_id"
// and "metadata" is enough.
RoomSummary ReadChangedRoom(Payload payload) {
    return WithRoomId(ReadRoomChange(payload));
}

RoomInfoUpdatedEvent ReadLobbyUpdate(Payload payload) {
    return {TextOf(payload["room_id"]), ReadRoomChange(payload)};
}

std::string ReadRemovedRoom(Payload payload) {
    Expect(!IsBlank(TextOf(payload["room_id"])), "payload does not contain room_id.");
    return TextOf(payload["room_id"]);
}

}  // namespace

const std::map<std::string_view, RoomEventReader::Handler>& RoomEventReader::Handlers() {
    // Joins a signal and a reader into a table entry. The payload is read while the capture is
    // initialised, that is, when the handler is called inside Read's try block; the emit waits
    // until the returned action runs. The action refers to the signal inside the reader's events
    // and must not outlive them.
    constexpr auto tell = [](auto signal, auto read) -> Handler {
        return [=](RoomEventReader& reader, Payload payload) -> Action {
            return [&target = reader.events_.*signal, event = read(payload)] { target.Emit(event); };
        };
    };
    using Events = RoomEvents;
    // Built on first use and then shared by all readers. The keys are views of string literals,
    // which last as long as the program. Both match names lead to one handler, so that it can
    // recognise the pair.
    static const std::map<std::string_view, Handler> handlers = {
        {"room_added", tell(&Events::RoomAdded, ReadAddedRoom)},
        {"room_removed", tell(&Events::RoomRemoved, ReadRemovedRoom)},
        {"room_updated", &RoomEventReader::ReadRoomUpdated},
        {"room_upgraded", tell(&Events::RoomUpgraded, ReadChangedRoom)},
        {"room_updated_lobby", tell(&Events::RoomInfoUpdated, ReadLobbyUpdate)},
        {"member_joined", tell(&Events::MemberJoined, ReadMember)},
        {"member_left", tell(&Events::MemberLeft, ReadMember)},
        {"member_kicked", tell(&Events::MemberKicked, ReadRemoval)},
        {"member_banned", tell(&Events::MemberBanned, ReadRemoval)},
        {"member_role_changed", tell(&Events::PlayerRoleChanged, ReadRole)},
        {"owner_changed", tell(&Events::OwnershipChanged, ReadOwner)},
        {"room_table_member_granted_seat", tell(&Events::PlayerGrantedSeat, ReadSeat)},
        {"room_table_member_revoked_seat", tell(&Events::PlayerRevokedSeat, ReadSeat)},
        {"room_table_player_kicked", tell(&Events::TablePlayerKicked, ReadSeat)},
        {"room_table_member_ready", tell(&Events::MemberReadyStateChanged, ReadReadiness<true>)},
        {"room_table_member_not_ready", tell(&Events::MemberReadyStateChanged, ReadReadiness<false>)},
        {"room_table_paid", tell(&Events::RoomFeePaid, ReadPayment)},
        {"room_table_reaction_sent", tell(&Events::ReactionReceived, ReadGesture)},
        {"room_table_emote_sent", tell(&Events::EmoteReceived, ReadGesture)},
        {"room_table_sticker_sent", tell(&Events::StickerReceived, ReadGesture)},
        {"submit_table_join_request", tell(&Events::TableJoinRequestAdded, ReadSeatRequest)},
        {"room_table_request_reject", tell(&Events::TableJoinRequestRejected, ReadRejection)},
        {"table_sync", tell(&Events::TableSync, ReadTable)},
        {"god_added", tell(&Events::GodAdded, ReadGodhood)},
        {"god_demoted", tell(&Events::GodDemoted, ReadGodhood)},
        {"god_request_sent", tell(&Events::BeingGodRequest, ReadGodhood)},
        {"god_request_denied", tell(&Events::BeingGodRejected, ReadGodhood)},
        {"match_made", &RoomEventReader::ReadMatchMade},
        {"match_made_broadcast", &RoomEventReader::ReadMatchMade},
    };
    return handlers;
}

std::vector<std::string> RoomEventReader::EventNames() {
    std::vector<std::string> names;
    for (const auto& [name, handler] : Handlers()) names.emplace_back(name);
    return names;
}

void RoomEventReader::Read(std::string_view name, const JsonNode& payload) {
    // Tested first so that redacting and dumping the payload cost nothing when tracing is off.
    if (Log::IsTracing())
        Log::Info("[ZezuvEviSocket] Received '{}' | Payload: {}", name, server::RedactJson(payload).Dump());
    Action tellListeners;
    try {
        Expect(payload.IsObject(), "payload is empty.");
        // The name has to be one of EventNames, because at throws std::out_of_range for an unknown
        // key.
        tellListeners = Handlers().at(name)(*this, payload);
    } catch (const Error& error) {
        return Log::Error("[ZezuvEviSocket] Invalid '{}' payload: {}", name, error.what());
    }
    // Outside the try block, so that an exception from a listener is not logged as an invalid
    // payload. For a repeated match the action is empty.
    Call(tellListeners);
}

Action RoomEventReader::ReadMatchMade(const JsonNode& payload) {
    MatchMadeEvent event{RoomIdOf(payload), TextOf(payload["lobby_id"]), TextOf(payload["match_uuid"])};
    for (const JsonNode& player : payload["players"].Items()) event.Players.push_back(TextOf(player));
    // The match uuid is preferred and the room id is the substitute. The prefixes keep a match and
    // a room with the same id apart.
    const std::string key = !IsBlank(event.MatchUuid) ? "match:" + event.MatchUuid
                            : !IsBlank(event.RoomId)  ? "room:" + event.RoomId
                                                      : "";
    // The new key replaces the old one even when it is empty, so an announcement without ids is
    // always passed on and wipes the memory. After "match:m", a second "match:M" is a repeat,
    // while "match:n" is not.
    const bool isRepeat = EqualsIgnoringCase(key, std::exchange(handledMatchMadeKey_, key)) && !key.empty();
    if (isRepeat) return {};
    return [this, event] { events_.MatchMade.Emit(event); };
}

// The list's update concerns the lobby of that room as well.
Action RoomEventReader::ReadRoomUpdated(const JsonNode& payload) const {
    // The room is read before either emit, so a bad payload reaches neither signal. The list's
    // signal fires first, and both carry the same summary.
    return [this, room = ReadChangedRoom(payload)] {
        events_.RoomUpdated.Emit(room);
        events_.RoomInfoUpdated.Emit({room.RoomId, room});
    };
}

}  // namespace dezaz::rooms
