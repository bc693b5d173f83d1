#pragma once

#include <map>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/net/socketio/SocketIoPacket.h"

namespace dezaz {

class SocketIoManager;

struct SocketIoEvent {
    // Null when there is none.
    const JsonNode& Argument(size_t index = 0) const { return arguments[index]; }

    std::string name;
    // An array.
    JsonNode arguments;
    // Set when the server asks for an acknowledgement; takes its arguments.
    Callback<std::vector<JsonNode>> acknowledge;
};

// One namespace of a SocketIoManager's connection. The manager owns it; others hold a Ref. Everything runs on the
// main thread, and a handler may destroy the manager.
class SocketIoSocket final : public Object {
public:
    using Handler = Callback<const SocketIoEvent&>;
    // Gets the array of the server's arguments, or a failure when the connection ends first.
    using Acknowledgement = Callback<const Result<JsonNode>&>;

    SocketIoSocket(SocketIoManager& manager, std::string space);

    // Also after every reconnection.
    Signal<> connected;
    // Carries "io client disconnect", "io server disconnect", "transport close" or "ping timeout". Only the last two
    // are followed by a reconnection.
    Signal<const std::string&> disconnected;
    // Carries the server's refusal, which is final, or why an attempt did not reach the server.
    Signal<const std::string&> connectFailed;

    void On(const std::string& event, Handler handler);
    void Off(const std::string& event);

    // What is emitted while the socket is down goes out once it is connected.
    void Emit(const std::string& event, std::vector<JsonNode> arguments = {}, Acknowledgement acknowledgement = {});

    // Opens the manager as well. Needed only after a disconnect of either side or a refusal.
    void Connect();
    void Disconnect();
    bool IsConnected() const { return state_ == State::Connected; }
    const std::string& Id() const { return id_; }

    // What the server sends. The manager calls it, and the fuzzer, which goes without the connection.
    void OnPacket(const SocketIoPacket& packet);

private:
    friend class SocketIoManager;
    enum class State { Left, Waiting, Joining, Connected };

    struct Emission {
        JsonNode data;
        Acknowledgement acknowledgement;
    };

    void Join();
    void Send(Emission emission);
    void OnJoined(const JsonNode& data);
    void OnEvent(const SocketIoPacket& packet);
    void OnTransportLost(const std::string& reason);
    void Drop(State next, const std::string& reason);

    SocketIoManager& manager_;
    std::string space_;
    State state_ = State::Waiting;
    std::string id_;
    std::map<std::string, Signal<const SocketIoEvent&>> handlers_;
    std::vector<Emission> unsent_;
    std::map<std::int64_t, Acknowledgement> awaited_;
    std::int64_t nextPacketId_ = 0;
};

}  // namespace dezaz
