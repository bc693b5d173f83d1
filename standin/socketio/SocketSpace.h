#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/json/JsonNode.h"
#include "engine/net/http/HttpHeaders.h"

namespace dezaz {
class WebSocketServer;
struct SocketIoPacket;
}  // namespace dezaz

namespace dezaz::standin {

// Never 0.
using SocketId = std::uint64_t;

// One client in one namespace. A player may have several.
struct Socket {
    SocketId id = 0;
    int playerId = 0;
    HttpHeaders headers;
    std::map<std::string, std::string> query;
    JsonNode auth;
    std::set<std::string> rooms;
};

// A Socket.IO namespace as routes see it: world.Sockets("/social").ToPlayer(id, "get_chat", message);
// What is sent to somebody who is not connected is lost, as on a real server.
class SocketSpace {
public:
    SocketSpace(WebSocketServer& transport, std::string name) : transport_(transport), name_(std::move(name)) {}

    // For the configuration: "http://127.0.0.1:PORT/social"; nothing follows the port for the main namespace.
    std::string Address(std::string_view scheme = "http") const;

    // Null data is sent as no argument.
    void ToSocket(SocketId socket, std::string_view event, const JsonNode& data = {});
    void ToPlayer(int playerId, std::string_view event, const JsonNode& data = {});
    void ToRoom(const std::string& room, std::string_view event, const JsonNode& data = {}, int exceptPlayerId = 0);
    void ToAll(std::string_view event, const JsonNode& data = {});

    void Join(SocketId socket, const std::string& room);
    void Leave(SocketId socket, const std::string& room);
    // All of the player's sockets.
    void RemovePlayer(int playerId, const std::string& room);

    bool IsConnected(int playerId) const;
    std::set<int> PlayersIn(const std::string& room) const;

    // Sends the player away; his client does not come back by itself.
    void Disconnect(int playerId);
    // Breaks his connections as a network would; his client reconnects.
    void Cut(int playerId);
    // For tests: the data of the latest events of this name that clients emitted, oldest first.
    std::vector<JsonNode> Received(std::string_view event) const;

private:
    friend class SocketIoServer;

    template <class Test>
    void Emit(std::string_view event, const JsonNode& data, Test isRecipient);
    void Send(SocketId socket, SocketIoPacket packet);
    void Record(std::string event, JsonNode data);

    WebSocketServer& transport_;
    std::string name_;
    std::map<SocketId, Socket> sockets_;
    // Those sent away, until the server has run their hooks.
    std::vector<Socket> leavers_;
    std::deque<JsonNode::Member> received_;
};

}  // namespace dezaz::standin
