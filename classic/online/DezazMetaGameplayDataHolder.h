#pragma once

#include "engine/base/Object.h"
#include "realtime/link/GameplaySessionService.h"
#include "realtime/link/RoomPlayerData.h"
#include "realtime/link/RoomPlayerInfo.h"

namespace dezaz::classic {

// Who plays in and who watches the match of one gameplay session, as the match scene shows them.
class DezazMetaGameplayDataHolder final : public Object, public realtime::GameplaySessionService {
public:
    // Appends the presence table's players. When one is not among the records, it tells the player and fails.
    void FillIngamePlayerData(const std::vector<realtime::RoomPlayerData>& rawDatas);
    // Appends all the table's spectators, each time.
    void FillInGameSpectatorData();
    // Takes the member list of a friendly lobby.
    void FillLobbyPlayerData(const std::string& rawData);

    const std::vector<realtime::PlayerData>& GetPlayersData() const { return ingamePlayerData; }
    const std::vector<realtime::PlayerData>& GetSpectatorsData() const { return ingameSpectatorData; }
    const std::vector<realtime::RoomPlayerInfo>& GetInLobbyPlayersData() const { return roomPlayersInfo; }
    const std::vector<realtime::UserSmallData>& GetUsersSmallData() const { return usersSmallData; }
    const std::vector<realtime::UserSmallData>& GetSpectatorsSmallData() const { return spectatorSmallData; }
    bool IsUserRejoining() const { return isUserRejoining; }
    void SetIfUserIsRejoining(bool isRejoining) { isUserRejoining = isRejoining; }

private:
    std::vector<realtime::PlayerData> ingamePlayerData;
    std::vector<realtime::PlayerData> ingameSpectatorData;
    std::vector<realtime::UserSmallData> usersSmallData;
    std::vector<realtime::UserSmallData> spectatorSmallData;
    std::vector<realtime::RoomPlayerInfo> roomPlayersInfo;
    bool isUserRejoining = false;
};

}  // namespace dezaz::classic
