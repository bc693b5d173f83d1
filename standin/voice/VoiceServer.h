#pragma once

#include <map>
#include <optional>

#include "engine/json/JsonNode.h"
#include "engine/net/websocket/WebSocketServer.h"

namespace dezaz::standin {

// The stand-in for both voice services, on loopback and on a thread of its own. A client picks the front by its
// greeting: one checks tokens, the other takes anybody, and their rooms are apart. Frames are passed on as they are.
// The operations may be called from any thread.
class VoiceServer final {
public:
    enum class Step { Greeting, Join, Leave };
    enum class Conduct { Answer, Refuse, StaySilent };

    explicit VoiceServer(int port = 0);

    int Port() const { return server_.Port(); }
    // New at every start.
    const std::string& SigningKey() const { return signingKey_; }

    // For tests.
    void SetConduct(Step step, Conduct conduct);
    int TimesAsked(Step step);
    int MembersInRooms();
    // Ends every connection without a goodbye.
    void CutAll();

private:
    using ConnectionId = WebSocketServer::ConnectionId;
    enum class Front { Channels, Rooms };
    using RoomKey = std::pair<Front, std::string>;

    struct Client {
        Front front;
        std::string user;
        std::optional<RoomKey> room;
        int actor = 0;
    };

    struct Room {
        std::map<int, ConnectionId> members;
        // By user, of those who left to come back.
        std::map<std::string, int> keptActors;
        int lastActor = 0;
    };

    void OnRequest(ConnectionId connection, const JsonNode& request);
    JsonNode Greet(ConnectionId connection, const JsonNode& request);
    JsonNode Join(ConnectionId connection, const JsonNode& request);
    void Leave(ConnectionId connection);
    void KeepActorOf(ConnectionId connection);
    void RelayEvent(const Client& sender, const JsonNode& event);
    void Relay(ConnectionId connection, const std::string& frame);
    void SendToOthers(const Client& sender, const WebSocketMessage& message);
    bool Allows(const std::string& token, std::string_view action, const std::string& account,
                const std::string& channel = {}) const;

    const std::string signingKey_;
    std::map<ConnectionId, Client> clients_;
    std::map<RoomKey, Room> rooms_;
    std::map<Step, Conduct> conduct_;
    std::map<Step, int> timesAsked_;
    // Last, so that its thread ends before what the thread uses.
    WebSocketServer server_;
};

}  // namespace dezaz::standin
