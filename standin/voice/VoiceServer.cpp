/*
 * Serves voice rooms over WebSocket for two kinds of client: the channels front, which must show
 * signed tokens, and the rooms front, which gives just a user id. Text messages are requests: a
 * greeting makes a client, a join puts it into a room under an actor number, and a leave takes it
 * out. Binary messages are voice frames, passed to the others in the room with the sender's number
 * in front. Tests set a conduct for each step, to make the server refuse or stay silent, and reach
 * the shared state through the server's Run.
 */
#include "standin/voice/VoiceServer.h"

#include "engine/base/Strings.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/Encoding.h"
#include "engine/crypto/SecureRandom.h"
#include "realtime/voice/client/VoiceProtocol.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

namespace protocol = realtime::voice_protocol;

constexpr size_t longestVoiceName = 256;
// The number travels in two bytes in front of a voice frame, so it cannot go higher.
constexpr int largestActorNumber = 0xffff;

JsonNode VoiceAcceptance() {
    return {{"op", protocol::accepted}};
}

JsonNode VoiceRefusal(int code, std::string_view message) {
    return {{"op", protocol::refused}, {"code", code}, {"message", message}};
}

bool IsVoiceName(const std::string& name) {
    return !name.empty() && name.size() <= longestVoiceName;
}

}  // namespace

VoiceServer::VoiceServer(int port)
    : signingKey_(ToHex(SecureRandomBytes(16))),
      server_({.port = port, .limits = {.maxMessageBytes = 4 << 10, .maxQueuedBytes = 256 << 10}}) {
    WebSocketServer::Handlers handlers;
    handlers.onMessage = [this](ConnectionId connection, const WebSocketMessage& message) {
        if (message.kind == WebSocketPayload::Binary) return Relay(connection, message.data);
        // Text that is not JSON becomes an empty request, which has no known operation and so gets
        // the connection closed.
        OnRequest(connection, JsonNode::Parse(message.data).ValueOr({}));
    };
    handlers.onClose = [this](ConnectionId connection) {
        // Must come before the erasure, since Leave finds the room through the client's entry.
        Leave(connection);
        clients_.erase(connection);
    };
    server_.Start(std::move(handlers));
}

void VoiceServer::SetConduct(Step step, Conduct conduct) {
    server_.Run([&] { conduct_[step] = conduct; });
}

int VoiceServer::TimesAsked(Step step) {
    int times = 0;
    // Run has to finish the function before it returns, as the result is read right after it.
    server_.Run([&] { times = timesAsked_[step]; });
    return times;
}

int VoiceServer::MembersInRooms() {
    size_t count = 0;
    server_.Run([&] {
        for (const auto& [key, room] : rooms_) count += room.members.size();
    });
    return static_cast<int>(count);
}

void VoiceServer::CutAll() {
    server_.Run([&] {
        for (const auto& [connection, client] : clients_) server_.Cut(connection);
    });
}

void VoiceServer::OnRequest(ConnectionId connection, const JsonNode& request) {
    const std::string& operation = request["op"].AsString();
    // Events are neither counted nor answered, and conduct does not touch them.
    if (operation == protocol::event && clients_.contains(connection))
        return RelayEvent(clients_.at(connection), request);
    const bool isGreeting = operation == protocol::login || operation == protocol::connect;
    const bool isAboutRoom = operation == protocol::join || operation == protocol::leave;
    // Before its greeting a client may do nothing else, and after it only join or leave; a second
    // greeting also closes the connection.
    if (clients_.contains(connection) ? !isAboutRoom : !isGreeting) return server_.Close(connection);

    const Step step = isGreeting ? Step::Greeting : operation == protocol::join ? Step::Join : Step::Leave;
    ++timesAsked_[step];
    // The request is counted but changes nothing, so a client that gets no answer to a leave is
    // still in its room.
    if (conduct_[step] == Conduct::StaySilent) return;
    // Must precede Leave, which forgets the room and the member.
    if (step == Step::Leave && request["keep"].AsBool()) KeepActorOf(connection);
    // A join leaves the former room first, so a client is in one room at most, even if the join is
    // then refused.
    Leave(connection);
    JsonNode reply = VoiceAcceptance();
    if (conduct_[step] == Conduct::Refuse) {
        reply = VoiceRefusal(503, "The service is not available");
    } else if (step != Step::Leave) {
        reply = isGreeting ? Greet(connection, request) : Join(connection, request);
    }
    // Echoes the request's id, so the client can match the answer to its question.
    reply.Set("id", request["id"]);
    server_.Send(connection, {reply.Dump()});
}

JsonNode VoiceServer::Greet(ConnectionId connection, const JsonNode& request) {
    // The operation decides the front: login means channels and needs a token for that account,
    // connect means rooms and needs none.
    const Front front = request["op"].AsString() == protocol::login ? Front::Channels : Front::Rooms;
    const std::string& user = request[front == Front::Channels ? "account" : "user"].AsString();
    if (!IsVoiceName(user)) return VoiceRefusal(400, "The user id is not valid");
    if (front == Front::Channels && !Allows(request["token"].AsString(), protocol::loginAction, user)) {
        return VoiceRefusal(401, "The token is not valid");
    }
    clients_[connection] = {front, user};
    return VoiceAcceptance();
}

JsonNode VoiceServer::Join(ConnectionId connection, const JsonNode& request) {
    Client& client = clients_.at(connection);
    const std::string& name = request["room"].AsString();
    if (!IsVoiceName(name)) return VoiceRefusal(400, "The room name is not valid");
    if (client.front == Front::Channels &&
        !Allows(request["token"].AsString(), protocol::joinAction, client.user, name)) {
        return VoiceRefusal(401, "The token is not valid");
    }
    const RoomKey key{client.front, name};
    // A returning user takes the place of his dead connection. Account names are too short to be unique.
    for (const auto& [other, former] : clients_) {
        // The joining connection does not match itself, since OnRequest has already taken it out
        // of its room.
        if (client.front != Front::Rooms || former.room != key || former.user != client.user) continue;
        // Leaving now frees the place and tells the others; the later closing finds no room and
        // does not announce it again.
        Leave(other);
        server_.Close(other);
    }
    // Looked up only after the loop, since the departure of a lone former self erases the room.
    Room& room = rooms_[key];
    if (room.members.size() >= protocol::largestRoom || room.lastActor == largestActorNumber) {
        return VoiceRefusal(409, "The room is full");
    }
    JsonNode reply = VoiceAcceptance();
    JsonNode& members = reply.Set("members", JsonNode::Array());
    // Listed before the newcomer is added, so the reply names just the others.
    for (const auto& [actor, other] : room.members) members.Add({{"actor", actor}, {"user", clients_.at(other).user}});
    client.room = key;
    const auto kept = room.keptActors.extract(client.user);
    // A kept number is used up by the return. Otherwise the next one is given, so numbers of those
    // who left are not handed to somebody else while the room exists.
    client.actor = kept ? kept.mapped() : ++room.lastActor;
    reply.Set("actor", client.actor);
    room.members[client.actor] = connection;
    SendToOthers(client, {JsonNode{{"op", protocol::entered}, {"actor", client.actor}, {"user", client.user}}.Dump()});
    return reply;
}

void VoiceServer::Leave(ConnectionId connection) {
    const auto found = clients_.find(connection);
    if (found == clients_.end() || !found->second.room) return;
    Client& client = found->second;
    // Sent while the room is still set, as SendToOthers looks the members up through it.
    SendToOthers(client, {JsonNode{{"op", protocol::exited}, {"actor", client.actor}}.Dump()});
    Room& room = rooms_.at(*client.room);
    room.members.erase(client.actor);
    // An empty room goes together with its kept numbers, so a number survives a leave only while
    // somebody else stays.
    if (room.members.empty()) rooms_.erase(*client.room);
    client.room.reset();
}

void VoiceServer::KeepActorOf(ConnectionId connection) {
    const Client& client = clients_.at(connection);
    if (client.room) rooms_.at(*client.room).keptActors[client.user] = client.actor;
}

void VoiceServer::RelayEvent(const Client& sender, const JsonNode& event) {
    const int code = event["code"].AsInt(-1);
    // A missing code reads as -1 and is dropped like any outside 0 to 255.
    if (!sender.room || code < 0 || code > 255) return;
    const JsonNode passed{
        {"op", protocol::event}, {"actor", sender.actor}, {"code", code}, {"data", event["data"].AsString()}};
    // Goes to the room's first member alone, who may be the sender himself. The sender is in the
    // room, so there is always a first.
    server_.Send(rooms_.at(*sender.room).members.begin()->second, {passed.Dump()});
}

void VoiceServer::Relay(ConnectionId connection, const std::string& frame) {
    const auto found = clients_.find(connection);
    if (found == clients_.end() || !found->second.room || frame.size() > protocol::largestFrameBytes) return;
    const Client& sender = found->second;
    // The high byte comes first: actor 258 is sent as the bytes 1 and 2.
    const std::string actor{static_cast<char>(sender.actor >> 8), static_cast<char>(sender.actor)};
    SendToOthers(sender, {actor + frame, WebSocketPayload::Binary});
}

void VoiceServer::SendToOthers(const Client& sender, const WebSocketMessage& message) {
    for (const auto& [actor, connection] : rooms_.at(*sender.room).members) {
        if (actor != sender.actor) server_.Send(connection, message);
    }
}

// A token is base64url claims, a dot and the signature of that encoded text. The signature is
// compared before the claims are parsed, and then action, account and channel must match exactly.
// A token that expires at second 100 is already refused at 100.
bool VoiceServer::Allows(const std::string& token, std::string_view action, const std::string& account,
                         const std::string& channel) const {
    const std::vector<std::string> parts = Split(token, ".");
    if (parts.size() != 2 || !SecretsEqual(parts[1], ToBase64Url(HmacSha256(signingKey_, parts[0])))) return false;
    const JsonNode claims = JsonNode::Parse(FromBase64Url(parts[0]).value_or("")).ValueOr({});
    return claims["action"].AsString() == action && claims["account"].AsString() == account &&
           claims["channel"].AsString() == channel && claims["expires"].AsLong() > World::RealTime().ToUnixSeconds();
}

}  // namespace dezaz::standin
