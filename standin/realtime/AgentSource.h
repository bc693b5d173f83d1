#pragma once

#include <string>

namespace dezaz::standin {

// Where the realtime service gets players for the seats that no person takes. Called on the service's thread.
class AgentSource {
public:
    virtual ~AgentSource() = default;

    // Whether there are any. It is asked some seconds before they are needed, so that they can get ready.
    virtual bool Prepare() = 0;
    // The uuid of the next one.
    virtual std::string Choose() = 0;
    virtual void Send(const std::string& uuid, const std::string& matchId, bool isLobby) = 0;
};

}  // namespace dezaz::standin
