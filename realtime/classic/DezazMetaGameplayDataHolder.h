#pragma once

#include "engine/base/Object.h"
#include "meta/matchentry/RoomPlayerData.h"
#include "realtime/classic/GameplaySessionService.h"
#include "realtime/link/RoomPlayerInfo.h"

namespace dezaz::realtime {

// Who plays in and who watches the match of one gameplay session, as the match scene shows them.
class DezazMetaGameplayDataHolder final : public Object, public GameplaySessionService {
public:
    // Appends the presence table's players. When one is not among the records, it tells the player and fails.
    void FillIngamePlayerData(const std::vector<meta::RoomPlayerData>& rawDatas);
    // Appends all the table's spectators, each time.
    void FillInGameSpectatorData();
    // Takes the member list of a friendly lobby.
    void FillLobbyPlayerData(const std::string& rawData);

    const std::vector<classic::PlayerData>& GetPlayersData() const { return ingamePlayerData; }
    const std::vector<classic::PlayerData>& GetSpectatorsData() const { return ingameSpectatorData; }
    const std::vector<RoomPlayerInfo>& GetInLobbyPlayersData() const { return roomPlayersInfo; }
    const std::vector<classic::UserSmallData>& GetUsersSmallData() const { return usersSmallData; }
    const std::vector<classic::UserSmallData>& GetSpectatorsSmallData() const { return spectatorSmallData; }
    bool IsUserRejoining() const { return isUserRejoining; }
    void SetIfUserIsRejoining(bool isRejoining) { isUserRejoining = isRejoining; }

private:
    std::vector<classic::PlayerData> ingamePlayerData;
    std::vector<classic::PlayerData> ingameSpectatorData;
    std::vector<classic::UserSmallData> usersSmallData;
    std::vector<classic::UserSmallData> spectatorSmallData;
    std::vector<RoomPlayerInfo> roomPlayersInfo;
    bool isUserRejoining = false;
};

}  // namespace dezaz::realtime
