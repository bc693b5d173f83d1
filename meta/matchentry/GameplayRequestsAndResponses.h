#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/json/JsonNode.h"
#include "realtime/link/RoomPlayerData.h"

namespace dezaz::meta {

// The backend knows a classic match by its realtime id without the name of the node.
std::string BackendMatchId(std::string_view realtimeMatchId);

struct GetRoomPlayersInfoResponseData {
    explicit GetRoomPlayersInfoResponseData(const JsonNode& node);
    // The realtime service sends the same record as a quoted text. Fails when it cannot be read.
    static GetRoomPlayersInfoResponseData FromRoomData(std::string_view text);

    std::vector<realtime::RoomPlayerData> GetInGamePlayersAndDeadPlayersData() const;

    std::vector<realtime::RoomPlayerData> roomPlayersProccessedData;
    std::vector<realtime::RoomPlayerData> roomDeadPlayersProccessedData;
};

// What the backend is asked about a running classic match. Either callback may be empty.
struct GameplayRequestsAndResponses {
    // Those in the game, then those who are out.
    static void GetRoomPlayersData(const std::string& matchID,
                                   Callback<const std::vector<realtime::RoomPlayerData>&> onSuccess, Action onFail);
    // Ends the match for a player who is out and wants to leave.
    static void SendKillRequest(const std::string& matchId, const std::string& playerUUID, Action onSuccess,
                                Action onFail);
    static void SendKickRequest(const std::string& matchId, const std::string& playerUUID, Action onSuccess,
                                Action onFail);
};

}  // namespace dezaz::meta
