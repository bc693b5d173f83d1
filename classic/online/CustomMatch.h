#pragma once

#include "engine/async/Task.h"
#include "engine/base/Signal.h"
#include "realtime/link/RoomPlayerInfo.h"

namespace dezaz::realtime {
class NakamaManager;
}

namespace dezaz::classic {

// This player's side of a friendly lobby, on the connection of the running gameplay session. It listens for as long
// as the friendly flow keeps it.
class CustomMatch final : public Object {
public:
    // The owner's lobby.
    CustomMatch(realtime::GameScenario scenario, int roomSize, std::optional<std::vector<int>> availableRoles);
    // A joining player's.
    CustomMatch();

    Signal<> ReadyToPlayEvent;
    Signal<> UnReadyToPlayEvent;
    Signal<> MatchStartEvent;
    Signal<const realtime::RoomPlayerInfo&> JoinEvent;
    Signal<const realtime::RoomPlayerInfo&> LeaveEvent;

    // The completions run only when the player is in the room.
    Task<> CreateCustomMatch(Action onCreateMatchComplete);
    void JoinCustomMatchLobby(Action onJoinMatchComplete);
    void LeaveCustomMatchLobby();
    void SendReadyStatusToNakamaServer(bool isReady);

    void PublishRoomJoinEvent(const realtime::RoomPlayerInfo& info);
    void PublishRoomLeaveEvent(const realtime::RoomPlayerInfo& info);
    void PublishReadyToPlayEvent() const { ReadyToPlayEvent.Emit(); }
    void PublishUnReadyToPlayEvent() const { UnReadyToPlayEvent.Emit(); }
    void PublishMatchStartEvent() const { MatchStartEvent.Emit(); }

private:
    explicit CustomMatch(std::optional<realtime::CustomMatchData> ownRoom);

    void SetMyRoomPlayerInfo(bool isReady);
    void RegisterCallbacks();
    void SendMyRecord(int opCode) const;
    void OnReceivedLobbyState(int opCode, const std::string& rawData);
    void OnFriendlyMatchFindSuccessfully() const;
    void UpdateRoomInfoList(const realtime::RoomPlayerInfo& info, bool isAdd);

    Ref<realtime::NakamaManager> connection_;
    // Only the owner has it.
    std::optional<realtime::CustomMatchData> matchData;
    realtime::RoomPlayerInfo myRoomPlayerInfo;
    std::vector<realtime::RoomPlayerInfo> roomPlayersInfo;
};

}  // namespace dezaz::classic
