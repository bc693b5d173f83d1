#pragma once

#include "engine/async/Task.h"
#include "match/link/api/Message.h"

namespace dezaz::match {

// The rooms' port to the game server: a room's match can only start for members whose link is up.
class GameServerConnection {
public:
    virtual ~GameServerConnection() = default;

    virtual bool IsConnected() const = 0;
    virtual Task<> ConnectAsync() = 0;
    virtual void Disconnect() = 0;
    // False when it could not be sent.
    virtual bool SendPacket(const Message& packet) = 0;
};

// The one link of the client, which from now on connects to that address. The token serves only while none is stored.
GameServerConnection& GameServerConnectionFactory(std::string host, int port, std::string accessToken);

}  // namespace dezaz::match
