// A room as clients read it, and the events that go out of it.
#include "rooms/standin/Room.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::standin::hub {

JsonNode PlayerRecord(World& world, int playerId) {
    const JsonNode& account = world.players.Get(playerId);
    JsonNode player;
    // This list decides what others learn of an account. A new account field stays out of the
    // records until it is named here.
    for (const char* key : {"id", "uuid", "velkor_id", "profile_name", "profile_theme", "avatar", "cup", "clan"}) {
        player.Set(key, account[key]);
    }
    return player;
}

JsonNode RoleRecord(std::string_view name) {
    const bool isOwner = name == "owner";
    // Everybody may invite; the five rights below are the owner's.
    JsonNode permission{{"invite", true}};
    for (const char* right : {"kick", "accept_request", "reject_request", "start_game", "promote"})
        permission.Set(right, isOwner);
    // Any name other than the first three gets 4, which is how "god" from MemberRecord comes by
    // its number.
    return {{"id", isOwner               ? 1
                   : name == "player"    ? 2
                   : name == "spectator" ? 3
                                         : 4},
            {"name", name},
            {"permission", permission}};
}

JsonNode Done(std::string_view detail) {
    return {{"detail", detail}, {"code", "ok"}};
}

JsonNode Room::Event(std::string_view event, int initiatorId, JsonNode target, JsonNode metadata) const {
    // The room's id goes out under two keys with the same value. The initiator is given by uuid,
    // not by number.
    return {{"event_name", event},
            {"room_id", id},
            {"lobby_id", id},
            {"initiator", world.players.Get(initiatorId)["uuid"]},
            {"target", std::move(target)},
            {"metadata", std::move(metadata)}};
}

void Room::Tell(const JsonNode& event) const {
    // Reaches the sockets that joined under this id, which ListenToRoom does; a member who has not
    // sent join_room yet does not hear it.
    world.Sockets(socketSpace).ToRoom(id, event["event_name"].AsString(), event);
}

void Room::TellPlayer(int playerId, const JsonNode& event) const {
    world.Sockets(socketSpace).ToPlayer(playerId, event["event_name"].AsString(), event);
}

void Room::TellEverybody(std::string_view eventName, JsonNode metadata) const {
    // The owner stands as initiator, whoever caused the change. This goes to every socket of the
    // space, so ListRecord must not carry the link's code or the password.
    JsonNode event = Event(eventName, ownerId, {}, std::move(metadata));
    event.Set("room", ListRecord());
    world.Sockets(socketSpace).ToAll(eventName, event);
}

void Room::TellTableChanged() const {
    Tell(Event("table_sync", ownerId, {}, TableRecord()));
    TellEverybody("room_updated");
}

JsonNode Room::ListRecord() const {
    return {{"room_id", id},
            {"name", name},
            {"owner", PlayerRecord(world, ownerId)},
            {"room_type", isVip ? 2 : 1},
            {"join_type", isPrivate ? "private" : "open"},
            {"state", state},
            {"capacity", memberLimit},
            {"member_count", members.size()},
            {"table_participant_count", SeatedCount()},
            {"has_god", gameMasterId != 0},
            {"expiration", expiration.ToIso()},
            {"deeplink_availability", admitsByLink}};
}

JsonNode Room::RecordFor(int playerId) {
    JsonNode record = ListRecord();
    record.Set("id", number);
    record.Set("uuid", uuid);
    // Replaces the number from ListRecord with a word: 2 becomes "vip_plan" and 1 becomes
    // "normal".
    record.Set("room_type", isVip ? "vip_plan" : "normal");
    record.Set("match_type", "server_authoritative");
    record.Set("match_count", matchCount);
    if (Find(playerId)) record.Set("deeplink_code", linkCode);
    return record;
}

JsonNode Room::MemberRecord(int playerId) const {
    // Later rules win: an owner who is seated or is the game master still reads as "owner". A
    // player who is not a member gets "spectator" instead of a refusal, so records can be made for
    // somebody who is away.
    std::string_view role = "spectator";
    for (const Member& member : members) {
        if (member.id == playerId && member.isSeated) role = "player";
    }
    if (playerId == gameMasterId) role = "god";
    if (playerId == ownerId) role = "owner";
    return {{"id", playerId}, {"player", PlayerRecord(world, playerId)}, {"room", number}, {"role", RoleRecord(role)}};
}

JsonNode Room::TableRecord() const {
    JsonNode seats = JsonNode::Array();
    for (const Member& member : members) {
        if (IsAtTable(member))
            seats.Add({{"id", member.id}, {"room_player", MemberRecord(member.id)}, {"ready", member.isReady}});
    }
    const auto cost = [](int coins) -> JsonNode { return {{"currency", {{"name", "coin"}}}, {"amount", coins}}; };
    // The ready_players list holds everybody at the table, and each entry's ready flag tells who
    // has agreed. With three at the table and one of them ready, the count is 3.
    return {{"uuid", tableUuid},
            {"entry_cost", cost(seatFee)},
            {"god_entry_cost", cost(gameMasterFee)},
            {"ready_players_count", seats.Size()},
            {"ready_players", seats},
            {"god", gameMasterId != 0 ? MemberRecord(gameMasterId) : JsonNode()},
            {"paid", payerId != 0},
            {"paid_by", payerId != 0 ? MemberRecord(payerId) : JsonNode()},
            {"owner", PlayerRecord(world, ownerId)},
            {"owner_started", state == "playing"}};
}

}  // namespace dezaz::standin::hub
