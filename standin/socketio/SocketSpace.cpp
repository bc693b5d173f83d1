/*
 * Holds the sockets of one namespace and sends events to those that fit a test: one socket, a
 * player, a room or everybody. Emit does this for all four, while Send addresses a single
 * connection without asking whether it is in the space. Rooms are just names kept in each socket,
 * so they vanish with it. Disconnect moves sockets to the leavers, whose hooks SocketIoServer runs
 * later.
 */
#include "standin/socketio/SocketSpace.h"

#include <algorithm>

#include "engine/net/socketio/SocketIoPacket.h"
#include "engine/net/websocket/WebSocketServer.h"

namespace dezaz::standin {
namespace {

constexpr size_t maxRecordedEvents = 1000;

// "4" is the transport's mark for a message.
WebSocketMessage Framed(const SocketIoPacket& packet) {
    return {"4" + packet.Dump()};
}

}  // namespace

std::string SocketSpace::Address(std::string_view scheme) const {
    // The main namespace adds nothing, as its name "/" would leave a trailing slash.
    return Format("{}://127.0.0.1:{}{}", scheme, transport_.Port(), name_ == "/" ? "" : name_);
}

template <class Test>
void SocketSpace::Emit(std::string_view event, const JsonNode& data, Test isRecipient) {
    // The packet is an array of the event's name and then its argument, framed once for all
    // recipients.
    SocketIoPacket packet{.space = name_, .data = JsonNode::Array({event})};
    if (!data.IsNull()) packet.data.Add(data);
    const WebSocketMessage message = Framed(packet);
    for (const auto& [id, socket] : sockets_) {
        if (isRecipient(socket)) transport_.Send(id, message);
    }
}

void SocketSpace::ToSocket(SocketId id, std::string_view event, const JsonNode& data) {
    Emit(event, data, [&](const Socket& socket) { return socket.id == id; });
}

void SocketSpace::ToPlayer(int playerId, std::string_view event, const JsonNode& data) {
    Emit(event, data, [&](const Socket& socket) { return socket.playerId == playerId; });
}

// Admitted sockets have a player id other than 0, so the default exception leaves nobody out. An
// excepted player is skipped on all his sockets.
void SocketSpace::ToRoom(const std::string& room, std::string_view event, const JsonNode& data, int exceptPlayerId) {
    Emit(event, data,
         [&](const Socket& socket) { return socket.rooms.contains(room) && socket.playerId != exceptPlayerId; });
}

void SocketSpace::ToAll(std::string_view event, const JsonNode& data) {
    Emit(event, data, [](const Socket&) { return true; });
}

void SocketSpace::Join(SocketId socket, const std::string& room) {
    // The check matters, since operator[] would otherwise create a socket for an id that has
    // already left.
    if (sockets_.contains(socket)) sockets_[socket].rooms.insert(room);
}

void SocketSpace::Leave(SocketId socket, const std::string& room) {
    if (sockets_.contains(socket)) sockets_[socket].rooms.erase(room);
}

void SocketSpace::RemovePlayer(int playerId, const std::string& room) {
    for (auto& [id, socket] : sockets_) {
        if (socket.playerId == playerId) socket.rooms.erase(room);
    }
}

bool SocketSpace::IsConnected(int playerId) const {
    return std::any_of(sockets_.begin(), sockets_.end(),
                       [&](const auto& entry) { return entry.second.playerId == playerId; });
}

std::set<int> SocketSpace::PlayersIn(const std::string& room) const {
    std::set<int> players;
    for (const auto& [id, socket] : sockets_) {
        if (socket.rooms.contains(room)) players.insert(socket.playerId);
    }
    return players;
}

void SocketSpace::Disconnect(int playerId) {
    for (const auto& [id, socket] : sockets_) {
        if (socket.playerId != playerId) continue;
        Send(id, {.type = SocketIoPacket::Type::Disconnect});
        // Copied here and erased in a second loop, because erasing during this one would
        // invalidate its iterator.
        leavers_.push_back(socket);
    }
    for (const Socket& leaver : leavers_) sockets_.erase(leaver.id);
}

void SocketSpace::Cut(int playerId) {
    for (const auto& [id, socket] : sockets_) {
        // The sockets stay listed until the transport reports the closing, which then dismisses
        // them and runs their hooks.
        if (socket.playerId == playerId) transport_.Cut(id);
    }
}

std::vector<JsonNode> SocketSpace::Received(std::string_view event) const {
    std::vector<JsonNode> received;
    for (const auto& [name, data] : received_) {
        if (name == event) received.push_back(data);
    }
    return received;
}

void SocketSpace::Send(SocketId socket, SocketIoPacket packet) {
    // Callers may leave the space out; it is always set to this one.
    packet.space = name_;
    transport_.Send(socket, Framed(packet));
}

void SocketSpace::Record(std::string event, JsonNode data) {
    received_.emplace_back(std::move(event), std::move(data));
    // Keeps the latest 1000: the 1001st event pushes out the oldest, whatever its name.
    if (received_.size() > maxRecordedEvents) received_.pop_front();
}

}  // namespace dezaz::standin
