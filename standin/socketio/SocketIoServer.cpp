/*
 * Runs Socket.IO namespaces over one WebSocket port. A handshake is remembered per connection, a
 * connect packet then turns it into a socket in a SocketSpace once its token names a player and
 * the hooks agree, and later events go to the handlers that SocketRoutes has for that space.
 * Sockets that leave are parked in the space's list of leavers until their disconnect hooks run,
 * on the next dismissal there or on the next tick. Packets, closings and ticks are handled with
 * the world locked; the handshake touches just the connection table.
 */
#include "standin/socketio/SocketIoServer.h"

#include <algorithm>

#include "engine/net/http/Url.h"
#include "engine/net/socketio/SocketIoPacket.h"
#include "standin/backend/Backend.h"
#include "standin/socketio/SocketRoutes.h"

namespace dezaz::standin {
namespace {

using PacketType = SocketIoPacket::Type;

constexpr int pingIntervalSeconds = 25;
constexpr int pingTimeoutSeconds = 20;

// Tries the places for a token in turn and takes the first that names a player, so a bad token in
// one does not spoil a good one in the next. 0 means nobody.
int OwnerOfSocket(World& world, const Socket& socket) {
    const auto queried = socket.query.find("token");
    for (const std::string& token :
         {socket.auth["token"].AsString(), socket.auth["authorization"].AsString(), socket.headers.Get("authorization"),
          queried == socket.query.end() ? std::string() : queried->second}) {
        if (const int owner = world.players.OwnerOfAuthorization(token)) return owner;
    }
    return 0;
}

}  // namespace

void SocketIoServer::Start() {
    transport_->Start({
        .onMessage =
            [this](SocketId id, const WebSocketMessage& message) {
                // Engine.IO puts its packet type in the first character: "1" closes, "4" carries a
                // Socket.IO packet. The rest, such as the "3" that answers a ping, needs no
                // reaction.
                if (message.data == "1") return transport_->Close(id);
                if (!message.data.starts_with('4')) return;
                const auto packet = SocketIoPacket::Parse(std::string_view(message.data).substr(1));
                if (packet) OnPacket(*backend_.Lock(), id, *packet);
            },
        .onClose = [this](SocketId id) { OnClose(*backend_.Lock(), id); },
        .onTick = [this](double seconds) { OnTick(*backend_.Lock(), seconds); },
        .onHandshake = [this](SocketId id, const WebSocketHandshake& handshake) { OnHandshake(id, handshake); },
    });
}

SocketSpace& SocketIoServer::Space(const std::string& name) {
    // Made on first use. Map nodes stay where they are, so the reference holds while other spaces
    // are added.
    return spaces_.try_emplace(name, *transport_, name).first->second;
}

void SocketIoServer::Cut(int playerId) {
    for (auto& [name, space] : spaces_) space.Cut(playerId);
}

void SocketIoServer::OnHandshake(SocketId id, const WebSocketHandshake& handshake) {
    Socket& connection = connections_[id];
    connection.id = id;
    connection.query = Url::ParseQuery(handshake.target.substr(handshake.target.find('?') + 1));
    for (const auto& [name, value] : handshake.headers) connection.headers.Set(name, value);
    // The "0" packet opens the Engine.IO session. Its times are in milliseconds, so 25 seconds go
    // out as 25000.
    const JsonNode terms{{"sid", Format("connection-{}", id)},
                         {"upgrades", JsonNode::Array()},
                         {"pingInterval", pingIntervalSeconds * 1000},
                         {"pingTimeout", pingTimeoutSeconds * 1000},
                         {"maxPayload", WebSocketLimits().maxMessageBytes}};
    transport_->Send(id, {"0" + terms.Dump()});
}

void SocketIoServer::OnPacket(World& world, SocketId id, const SocketIoPacket& packet) {
    // Comes before the membership check below, since a connecting socket is not in the space yet.
    if (packet.type == PacketType::Connect) return Admit(world, id, packet);
    const auto found = spaces_.find(packet.space);
    if (found == spaces_.end() || !found->second.sockets_.contains(id)) return;
    SocketSpace& space = found->second;
    if (packet.type == PacketType::Disconnect) Dismiss(world, space, id);
    // A copy, since the handler may send the socket away.
    if (packet.type == PacketType::Event) Deliver(world, space, Socket(space.sockets_[id]), packet);
}

void SocketIoServer::OnClose(World& world, SocketId id) {
    connections_.erase(id);
    for (auto& [name, space] : spaces_) Dismiss(world, space, id);
}

// A peer that has died is noticed by the WebSocket's own pings; these only keep the clients' watch content.
void SocketIoServer::OnTick(World& world, double seconds) {
    if (seconds - lastPingSeconds_ >= pingIntervalSeconds) {
        lastPingSeconds_ = seconds;
        for (const auto& [id, connection] : connections_) transport_->Send(id, {"2"});
    }
    // Picks up players whom a handler or a test sent away with Disconnect, when no dismissal in
    // that space has run their hooks before.
    for (auto& [name, space] : spaces_) RunLeaversHooks(world, space);
    world.RunDueActions();
}

void SocketIoServer::Admit(World& world, SocketId id, const SocketIoPacket& packet) {
    const auto refuse = [&](std::string_view message) {
        // A passing space lends its name to the packet, so a refused namespace leaves no entry in
        // spaces_.
        SocketSpace(*transport_, packet.space)
            .Send(id, {.type = PacketType::ConnectError, .data = {{"message", message}}});
    };
    const std::vector<const SocketRoutes*> features = SocketRoutes::Of(packet.space);
    // Clients of other namespaces may join the main one unasked.
    if (features.empty() && packet.space != "/") return refuse("Invalid namespace");

    // A copy, since one connection may join several namespaces, each with its own auth and rooms.
    Socket socket = connections_[id];
    socket.auth = packet.data;
    socket.playerId = OwnerOfSocket(world, socket);
    const auto admits = [&](const SocketRoutes* routes) {
        return !routes->hooks.admits || routes->hooks.admits(world, socket);
    };
    // The hooks are asked only about a known player. With no features, as the main namespace may
    // have, all_of is true and the token is enough.
    if (socket.playerId == 0 || !std::all_of(features.begin(), features.end(), admits)) return refuse("NOT AUTHORIZED");

    SocketSpace& space = Space(packet.space);
    // A client that connects twice first leaves as its old socket, with hooks run and rooms lost.
    Dismiss(world, space, id);
    space.sockets_[id] = socket;
    // The client must hear that it is connected before any event, and onConnect may already emit
    // to the socket, so both steps above come before the hooks.
    space.Send(id, {.type = PacketType::Connect, .data = {{"sid", Format("socket-{}", id)}}});
    for (const SocketRoutes* routes : features) {
        if (routes->hooks.onConnect) routes->hooks.onConnect(world, socket);
    }
}

void SocketIoServer::Deliver(World& world, SocketSpace& space, const Socket& socket, const SocketIoPacket& packet) {
    const std::string& name = packet.data[size_t{0}].AsString();
    // Recorded even if no route handles the event, so a test can see it through Received.
    space.Record(name, packet.data[1]);
    for (const SocketRoutes* routes : SocketRoutes::Of(packet.space)) {
        const auto handler = routes->handlers.find(name);
        if (handler != routes->handlers.end()) handler->second(world, {socket, socket.playerId, packet.data[1]});
    }
    // Acknowledges after the handlers have run, and also when none knew the event.
    if (packet.id)
        space.Send(socket.id, {.type = PacketType::Acknowledgement, .id = packet.id, .data = JsonNode::Array()});
}

void SocketIoServer::Dismiss(World& world, SocketSpace& space, SocketId id) {
    // Extracting an id that is not there gives an empty node, so dismissing a stranger adds no
    // leaver; OnClose relies on this as it goes through all spaces.
    if (auto entry = space.sockets_.extract(id)) space.leavers_.push_back(std::move(entry.mapped()));
    RunLeaversHooks(world, space);
}

void SocketIoServer::RunLeaversHooks(World& world, SocketSpace& space) {
    // The list is emptied before the hooks run. A hook that sends somebody away adds to the new
    // list, not to the one being walked, and no leaver is handled twice.
    for (const Socket& leaver : std::exchange(space.leavers_, {})) {
        for (const SocketRoutes* routes : SocketRoutes::Of(space.name_)) {
            if (routes->hooks.onDisconnect) routes->hooks.onDisconnect(world, leaver);
        }
    }
}

}  // namespace dezaz::standin
