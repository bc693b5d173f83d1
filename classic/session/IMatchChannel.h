#pragma once

#include <vector>

#include "realtime/link/PlayerData.h"

namespace dezaz::classic {

// What a live match asks of its realtime connection besides carrying commands. An offline match has none.
class IMatchChannel {
public:
    virtual ~IMatchChannel() = default;

    virtual int GetHostId() const = 0;
    virtual std::vector<realtime::PlayerData> GetInMatchUsersData() const = 0;
    virtual std::vector<realtime::UserSmallData> GetUsersData() const = 0;
    // Goes to the service as it is, without the cipher.
    virtual void SendMatchState(int opCode, const std::string& text) = 0;
};

}  // namespace dezaz::classic
