#pragma once

#include <string>

namespace dezaz::classic {

struct JoinData {
    std::string matchGuid;
    std::string jointClient;
};

struct LeaveData {
    std::string leftClient;
};

// Hears who enters and who leaves a game room.
class GameRoomController {
public:
    virtual ~GameRoomController() = default;

    virtual void Join(const JoinData& data) = 0;
    virtual void Left(const LeaveData& data) = 0;
};

}  // namespace dezaz::classic
