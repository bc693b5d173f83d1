/*
 * Runs one namespace's side of the protocol as a state machine: Waiting until it can ask to join,
 * Joining once the request is out, Connected after the server's reply, Left after a disconnect or
 * a refusal. What is emitted outside Connected collects in unsent_ until OnJoined sends it.
 * Acknowledgement callbacks wait in awaited_ under their packet's id until the answer or Drop
 * takes them out.
 */
#include "engine/net/socketio/SocketIoSocket.h"

#include "engine/base/Log.h"
#include "engine/net/socketio/SocketIoManager.h"

namespace dezaz {

SocketIoSocket::SocketIoSocket(SocketIoManager& manager, std::string space)
    : manager_(manager), space_(std::move(space)) {}

void SocketIoSocket::On(const std::string& event, Handler handler) {
    handlers_[event].Connect(std::move(handler));
}

void SocketIoSocket::Off(const std::string& event) {
    handlers_.erase(event);
}

void SocketIoSocket::Emit(const std::string& event, std::vector<JsonNode> arguments, Acknowledgement acknowledgement) {
    // The name travels as the first element, so Emit("sum", {2, 3}) sends ["sum",2,3]; OnEvent
    // takes the same form apart.
    arguments.insert(arguments.begin(), event);
    Emission emission{JsonNode::Array(std::move(arguments)), std::move(acknowledgement)};
    IsConnected() ? Send(std::move(emission)) : unsent_.push_back(std::move(emission));
}

void SocketIoSocket::Connect() {
    if (state_ == State::Left) state_ = State::Waiting;
    manager_.IsOpen() ? Join() : manager_.Start();
}

void SocketIoSocket::Disconnect() {
    // A goodbye for a namespace that is not joined would make the server end the whole connection.
    if (IsConnected()) manager_.Send({SocketIoPacket::Type::Disconnect, space_});
    Drop(State::Left, "io client disconnect");
}

void SocketIoSocket::Join() {
    if (state_ != State::Waiting) return;
    state_ = State::Joining;
    manager_.Send({SocketIoPacket::Type::Connect, space_, {}, manager_.AuthPayload()});
}

void SocketIoSocket::Send(Emission emission) {
    SocketIoPacket packet{SocketIoPacket::Type::Event, space_, {}, std::move(emission.data)};
    if (emission.acknowledgement) {
        packet.id = nextPacketId_++;
        // Ids go on counting across reconnections, so an old answer cannot reach a newer callback.
        awaited_[*packet.id] = std::move(emission.acknowledgement);
    }
    manager_.Send(packet);
}

void SocketIoSocket::OnPacket(const SocketIoPacket& packet) {
    switch (packet.type) {
        case SocketIoPacket::Type::Connect: return OnJoined(packet.data);
        case SocketIoPacket::Type::Disconnect: return Drop(State::Left, "io server disconnect");
        case SocketIoPacket::Type::Event: return OnEvent(packet);
        case SocketIoPacket::Type::Acknowledgement:
            // The callback leaves the map before it runs, so a repeated answer finds nothing. Ids
            // start at 0, which leaves -1 to match no entry.
            if (const auto awaited = awaited_.extract(packet.id.value_or(-1))) awaited.mapped()(packet.data);
            return;
        case SocketIoPacket::Type::ConnectError:
            if (state_ != State::Joining) return;
            state_ = State::Left;
            return connectFailed.Emit(packet.data["message"].AsString(packet.data.AsString()));
    }
}

void SocketIoSocket::OnJoined(const JsonNode& data) {
    // Disconnect came while the join was under way and sent no goodbye then, so it is made up for
    // here.
    if (state_ == State::Left) return manager_.Send({SocketIoPacket::Type::Disconnect, space_});
    state_ = State::Connected;
    id_ = data["sid"].AsString();
    // The queue goes out before connected is emitted, so whatever the handlers emit comes after
    // it.
    for (Emission& emission : std::exchange(unsent_, {})) Send(std::move(emission));
    connected.Emit();
}

void SocketIoSocket::OnEvent(const SocketIoPacket& packet) {
    const auto& items = packet.data.Items();
    if (state_ == State::Left || items.empty()) return;
    const auto handlers = handlers_.find(items.front().AsString());
    if (handlers == handlers_.end()) return;

    SocketIoEvent event{handlers->first, JsonNode::Array({items.begin() + 1, items.end()})};
    if (packet.id) {
        event.acknowledge = Bind(this, [this, askedIn = id_, id = packet.id](std::vector<JsonNode> arguments) {
            // Drop clears the id and a new join sets another, so a late answer to a question from
            // an earlier session is not sent.
            if (id_ != askedIn) return;
            manager_.Send({SocketIoPacket::Type::Acknowledgement, space_, id, JsonNode::Array(std::move(arguments))});
        });
    }
    handlers->second.Emit(event);
}

void SocketIoSocket::OnTransportLost(const std::string& reason) {
    if (IsConnected()) return Drop(State::Waiting, reason);
    if (state_ == State::Left) return;
    state_ = State::Waiting;
    connectFailed.Emit(reason);
}

void SocketIoSocket::Drop(State next, const std::string& reason) {
    // The state changes before any callback runs, so what a callback emits is queued, not sent.
    // unsent_ is left alone and survives the drop.
    const bool wasConnected = std::exchange(state_, next) == State::Connected;
    id_.clear();
    const LifeToken life = Life();
    for (const auto& [id, acknowledgement] : std::exchange(awaited_, {})) {
        RunLoggingFailure([&] { acknowledgement(Failure{reason}); });
        // The callback may have destroyed this socket. The list being walked is a local one, but
        // the members are gone then.
        if (!life.IsAlive()) return;
    }
    if (wasConnected) disconnected.Emit(reason);
}

}  // namespace dezaz
