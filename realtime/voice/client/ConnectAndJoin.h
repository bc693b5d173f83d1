#pragma once

#include "realtime/voice/client/VoiceConnection.h"

namespace dezaz::realtime {

// The one callback of the process for a room that was lost with its connection; reached through Global.
struct VoiceTimeoutNotice {
    Action callback;
};

// The client of the room-and-speaker service, on the VoiceConnection of its object.
class ConnectAndJoin final : public Component {
public:
    // The address is a host, or a host with a scheme. A bare host is reached over TLS unless it is this machine.
    void SetServer(const std::string& address, int port);
    // A connection that is already up keeps the user id it began with.
    Task<VoiceAnswer> Connect(const std::string& userId);
    Task<VoiceAnswer> JoinOrCreateRoom(std::string userId, std::string roomName);
    const std::string& UserId() const { return userId_; }

private:
    void OnCreated() override;
    VoiceLink& Link() const;

    std::string url_;
    std::string userId_;
};

}  // namespace dezaz::realtime
