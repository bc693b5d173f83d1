/*
 * Stores the clans' messages and notices and tells the clan's room about each. PostMessage and
 * PostNotice write an entry to the object that ChatOf returns, with players as bare ids.
 * EntryToWire and WithNamedParties work on copies in which the ids are replaced by public
 * profiles, so what is stored keeps its ids.
 */
#include "social/clanchat/standin/ChatBook.h"

#include "social/clans/standin/ClanBook.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::standin::clanchat {

namespace {

// Id 0 stands for no player and gives an empty node. Otherwise just the four listed fields of the
// profile go out.
JsonNode SenderToWire(World& world, const JsonNode& playerId) {
    if (playerId.AsInt() == 0) return {};
    const JsonNode profile = world.players.PublicProfile(playerId.AsInt());
    JsonNode sender;
    for (const char* key : {"id", "profile_name", "avatar", "profile_theme"}) sender.Set(key, profile[key]);
    return sender;
}

JsonNode WithNamedParties(World& world, JsonNode notice) {
    for (const char* party : {"initiator", "target"}) notice.Set(party, SenderToWire(world, notice[party]));
    return notice;
}

// Stores the notice under its own prefix, so notice 5 becomes "notification:5" and cannot collide
// with message "m5". The stored metadata is flat, with "extend_duration" lifted out of the nested
// metadata, while the live event carries the notice as it came, with its parties named.
void PostNotice(World& world, const JsonNode& clan, const JsonNode& notice) {
    const std::string& type = notice["notification_type"].AsString();
    const JsonNode metadata{{"id", notice["id"]},
                            {"notification_type", type},
                            {"initiator", notice["initiator"]},
                            {"target", notice["target"]},
                            {"extend_duration", notice["metadata"]["extend_duration"]}};
    ChatOf(world, clan)
        .Set("notification:" + notice["id"].Dump(),
             {{"id", world.NextId("clan_chat")}, {"message_type", "notif"}, {"metadata", metadata}});

    SocketSpace& sockets = world.Sockets(socketSpace);
    const std::string& room = clan["clan_id"].AsString();
    // Sent before anyone is removed from the room, so that a kicked player still receives the
    // notice about himself.
    sockets.ToRoom(room, type, {{"event_name", type}, {"metadata", WithNamedParties(world, notice)}});
    // Whoever the notice has put out of the clan has just heard his last of it.
    for (const int playerId : sockets.PlayersIn(room)) {
        if (!clans::MembershipIn(clan, playerId)) sockets.RemovePlayer(playerId, room);
    }
}

const clans::NoticeListener chatNotices(PostNotice);

}  // namespace

// Chats are keyed by the clan's "id", but socket rooms by its "clan_id"; the two must not be mixed
// up. The reference leads into the stored state, so writing to it changes the chat.
JsonNode& ChatOf(World& world, const JsonNode& clan) {
    return Child(world.State("clan_chat"), clan["id"].Dump());
}

JsonNode EntryToWire(World& world, JsonNode entry) {
    // Who reported a message stays on the server.
    entry.Remove("reporters");
    entry.Set("sender", SenderToWire(world, entry["sender"]));
    if (entry["message_type"].AsString() == "notif") entry.Set("metadata", WithNamedParties(world, entry["metadata"]));
    return entry;
}

// The number 12 gives the key and lookup id "m12". Only the four listed keys are taken from the
// body, so it cannot set the sender or the ids. The returned reference is to the stored entry,
// which a caller may still change, but the room has been told by then.
JsonNode& PostMessage(World& world, const JsonNode& clan, int senderId, const JsonNode& body) {
    const int id = world.NextId("clan_chat");
    const std::string lookupId = Format("m{}", id);
    JsonNode& message = ChatOf(world, clan).Set(lookupId, {{"id", id}, {"lookup_id", lookupId}, {"sender", senderId}});
    for (const char* key : {"message", "message_type", "metadata", "client_sent_time"}) message.Set(key, body[key]);
    message.Set("edited_at", nullptr);
    message.Set("clan_id", clan["id"]);
    Announce(world, clan, "message_created", message);
    return message;
}

JsonNode& PostText(World& world, const JsonNode& clan, int senderId, std::string_view text, DateTime sentAt) {
    return PostMessage(world, clan, senderId,
                       {{"message", text}, {"message_type", "text"}, {"client_sent_time", sentAt.ToIso()}});
}

void Announce(World& world, const JsonNode& clan, std::string_view event, const JsonNode& message) {
    world.Sockets(socketSpace)
        .ToRoom(clan["clan_id"].AsString(), event,
                {{"clan_id", clan["clan_id"]}, {"event_name", event}, {"message", EntryToWire(world, message)}});
}

}  // namespace dezaz::standin::clanchat
