/*
 * Serves the clan chat's HTTP routes and its socket. Each handler first finds the caller's clan,
 * then checks the message or the body, and leaves storing and announcing to the chat book; a
 * failed Require ends the request with its status. A client gets a socket token over HTTP,
 * presents it when connecting and then asks to join its clan's room.
 */
#include <algorithm>
#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "engine/crypto/SecureRandom.h"
#include "foundation/startup/standin/Configuration.h"
#include "social/clanchat/standin/ChatBook.h"
#include "social/clanchat/standin/SampleChats.h"
#include "social/clans/standin/ClanBook.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"
#include "standin/socketio/SocketRoutes.h"

namespace dezaz::standin::clanchat {

namespace {

// Counted in UTF-16 units, so an emoji outside the basic plane takes two.
constexpr size_t longestChatText = 1000;
constexpr int largestChatPage = 100;

const JsonNode& ClanOfCaller(World& world, const Request& request) {
    const JsonNode* clan = clans::ClanOf(world, request.playerId);
    Require(clan, 403, "not_in_clan");
    return *clan;
}

// Searches the caller's own clan only, so an id from another clan's chat is not found there.
// Notices, which have no "lookup_id", and deleted messages answer 404 as well.
JsonNode& MessageInPath(World& world, const Request& request) {
    JsonNode& message = Found(ChatOf(world, ClanOfCaller(world, request)).Find(request.Parameter("id")));
    Require(message.Contains("lookup_id") && !message["is_deleted"].AsBool(), 404);
    return message;
}

JsonNode& OwnMessageInPath(World& world, const Request& request) {
    JsonNode& message = MessageInPath(world, request);
    Require(message["sender"].AsInt() == request.playerId, 403, "not_the_author");
    return message;
}

// Sending and editing share this, so the body of an edit must carry the "message_type" "text" too.
// A text of 1000 units passes, one of 1001 or a blank one does not.
void RequireChatText(const Request& request) {
    const std::string& text = request.body["message"].AsString();
    Require(request.body["message_type"].AsString() == "text", 400, "invalid_message_type");
    Require(!IsBlank(text) && Utf16Length(text) <= longestChatText, 400, "invalid_message");
}

Reply GetChatSocketToken(World& world, const Request& request) {
    // Called for its check alone: without a clan there is no token.
    ClanOfCaller(world, request);
    return JsonNode{{"token", Child(world.State("clan_chat_tokens"), ToText(request.playerId), NewUuid())}};
}

// Walks the stored entries, which lie oldest first, from the newest backwards unless the direction
// is "asc". The results keep the order of the walk.
Reply GetChatHistory(World& world, const Request& request) {
    const std::vector<JsonNode::Member>& entries = ChatOf(world, ClanOfCaller(world, request)).Members();
    const int step = request.Query("direction") == "asc" ? 1 : -1;
    // Without a limit a page has 30 entries; 0 is raised to 1 and 500 lowered to 100.
    const size_t limit = std::clamp(request.NumberQuery("limit", 30), 1, largestChatPage);
    // Signed, since a backward walk ends at -1. An empty chat starts there and gives an empty
    // page.
    auto index = step > 0 ? 0 : std::ssize(entries) - 1;
    if (const std::string cursor = request.Query("cursor"); !cursor.empty()) {
        const auto found = std::ranges::find(entries, cursor, &JsonNode::Member::key);
        Require(found != entries.end(), 400, "invalid_cursor");
        // The entry at the cursor is left out. With the cursor at index 3, a backward walk starts
        // at 2 and a forward one at 4.
        index = found - entries.begin() + step;
    }
    JsonNode results = JsonNode::Array();
    for (; index >= 0 && index < std::ssize(entries) && results.Size() < limit; index += step) {
        // Deleted entries are passed over without using up the limit. With entries 0 to 4, of
        // which 3 is deleted, a limit of 2 gives 4 and 2.
        if (!entries[index].value["is_deleted"].AsBool()) results.Add(EntryToWire(world, entries[index].value));
    }
    return JsonNode{{"next", nullptr}, {"previous", nullptr}, {"results", std::move(results)}};
}

Reply AcceptChatMessage(World& world, const JsonNode& clan, const Request& request) {
    // Only schedules an answer, so the player's own message is still stored first.
    LetSampleMemberAnswer(world, request.playerId);
    return Reply(201, EntryToWire(world, PostMessage(world, clan, request.playerId, request.body)).Dump());
}

Reply SendChatText(World& world, const Request& request) {
    const JsonNode& clan = ClanOfCaller(world, request);
    RequireChatText(request);
    return AcceptChatMessage(world, clan, request);
}

Reply SendChatSticker(World& world, const Request& request) {
    const JsonNode& clan = ClanOfCaller(world, request);
    // The id may come as text or as a number, and each has its own lookup.
    const JsonNode& id = request.body["sticker_id"];
    const Currency* sticker = id.IsString() ? FindCurrency(id.AsString()) : FindCurrency(id.AsInt());
    // The null check must stay first, as the later conditions read the sticker. The slug has to
    // match the image of the sticker named by the id, so a body cannot name one sticker and show
    // another.
    Require(sticker && sticker->kind == CurrencyKind::Sticker && request.body["message_type"].AsString() == "sticker" &&
                sticker->imageId == request.body["metadata"]["sticker_slug"].AsString(),
            400, "invalid_sticker");
    // Owning one is enough; sending does not use it up here.
    Require(world.holdings.Amount(request.playerId, sticker->name) > 0, 403, "sticker_not_owned");
    return AcceptChatMessage(world, clan, request);
}

Reply EditChatText(World& world, const Request& request) {
    const JsonNode& clan = ClanOfCaller(world, request);
    JsonNode& message = OwnMessageInPath(world, request);
    // Checks the stored type, while the next line checks the body. Without this a sticker could be
    // given a text.
    Require(message["message_type"].AsString() == "text", 400, "invalid_message_type");
    RequireChatText(request);
    message.Set("message", request.body["message"]);
    // Set before the announcement, so that the room and the reply both carry the time of the edit.
    message.Set("edited_at", world.Now().ToIso());
    Announce(world, clan, "message_updated", message);
    return EntryToWire(world, message);
}

// Clears the text and marks the entry but leaves it in place, so a client that holds its id as a
// cursor can still page from there.
Reply DeleteChatMessage(World& world, const Request& request) {
    const JsonNode& clan = ClanOfCaller(world, request);
    JsonNode& message = OwnMessageInPath(world, request);
    message.Set("message", nullptr);
    message.Set("is_deleted", true);
    Announce(world, clan, "message_deleted", message);
    return Reply(204, "");
}

// Reporters are kept in the message under their player ids, by which a second report from the same
// player is refused. EntryToWire strips them before the message goes out.
Reply ReportChatMessage(World& world, const Request& request) {
    JsonNode& message = MessageInPath(world, request);
    Require(message["sender"].AsInt() != request.playerId, 400, "own_message");
    JsonNode& reporters = Child(message, "reporters");
    Require(!reporters.Contains(ToText(request.playerId)), 400, "already_reported");
    reporters.Set(ToText(request.playerId), world.Now().ToIso());
    return Reply(201, "");
}

bool HasChatSocketToken(World& world, const Socket& socket) {
    const std::string& issued = world.State("clan_chat_tokens")[ToText(socket.playerId)].AsString();
    // An empty stored token admits nobody, whatever the header holds.
    return !issued.empty() && socket.headers.Get("additional_token") == issued;
}

// The requested clan must be the caller's present one. Otherwise only this socket hears an error,
// and it joins no room.
void JoinClanRoom(World& world, const SocketEvent& event) {
    const JsonNode* clan = clans::ClanOf(world, event.playerId);
    SocketSpace& sockets = world.Sockets(socketSpace);
    if (!clan || (*clan)["clan_id"] != event.data["clan_id"])
        return sockets.ToSocket(event.socket.id, "error", {{"code", "not_a_member"}});
    sockets.Join(event.socket.id, event.data["clan_id"].AsString());
}

const Routes clanChatRoutes{
    {"GET /api/clan/socket-token/", Access::Player, GetChatSocketToken},
    {"GET /api/clan/chat/", Access::Player, GetChatHistory},
    {"POST /api/clan/chat/", Access::Player, SendChatText},
    {"POST /api/clan/chat/send-sticker/", Access::Player, SendChatSticker},
    // The transport sends a PATCH as PUT.
    {"PUT /api/clan/chat/{id}/", Access::Player, EditChatText},
    {"DELETE /api/clan/chat/{id}/", Access::Player, DeleteChatMessage},
    {"POST /api/clan/chat/{id}/report-chat/", Access::Player, ReportChatMessage},
};

// The token is checked on admission and membership again in JoinClanRoom, since a player may have
// changed clans after getting the token.
const SocketRoutes clanChatSocket(socketSpace, {{"join_room", JoinClanRoom}}, {.admits = HasChatSocketToken});

const ConfigurationEntry clanSocketEntry("clan_socketio_config", [](World& world) -> JsonNode {
    return {{"url", world.Sockets(socketSpace).Address("ws")}};
});

}  // namespace

}  // namespace dezaz::standin::clanchat
