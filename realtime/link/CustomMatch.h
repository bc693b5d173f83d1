#pragma once

#include "engine/async/Task.h"
#include "engine/base/Signal.h"
#include "realtime/link/RoomPlayerInfo.h"

namespace dezaz::realtime {

class NakamaManager;

// This player's side of a friendly lobby, on the connection of the running gameplay session. It listens for as long
// as the friendly flow keeps it.
class CustomMatch final : public Object {
public:
    // The owner's lobby.
    CustomMatch(GameScenario scenario, int roomSize, std::optional<std::vector<classic::RoleList>> availableRoles);
    // A joining player's.
    CustomMatch();

    Signal<> ReadyToPlayEvent;
    Signal<> UnReadyToPlayEvent;
    Signal<> MatchStartEvent;
    Signal<const RoomPlayerInfo&> JoinEvent;
    Signal<const RoomPlayerInfo&> LeaveEvent;

    // The completions run only when the player is in the room.
    Task<> CreateCustomMatch(Action onCreateMatchComplete);
    void JoinCustomMatchLobby(Action onJoinMatchComplete);
    void LeaveCustomMatchLobby();
    void SendReadyStatusToNakamaServer(bool isReady);

    void PublishRoomJoinEvent(const RoomPlayerInfo& info);
    void PublishRoomLeaveEvent(const RoomPlayerInfo& info);
    void PublishReadyToPlayEvent() const { ReadyToPlayEvent.Emit(); }
    void PublishUnReadyToPlayEvent() const { UnReadyToPlayEvent.Emit(); }
    void PublishMatchStartEvent() const { MatchStartEvent.Emit(); }

private:
    explicit CustomMatch(std::optional<CustomMatchData> ownRoom);

    void SetMyRoomPlayerInfo(bool isReady);
    void RegisterCallbacks();
    void SendMyRecord(int opCode) const;
    void OnReceivedLobbyState(int opCode, const std::string& rawData);
    void OnFriendlyMatchFindSuccessfully() const;
    void UpdateRoomInfoList(const RoomPlayerInfo& info, bool isAdd);

    Ref<NakamaManager> connection_;
    // Only the owner has it.
    std::optional<CustomMatchData> matchData;
    RoomPlayerInfo myRoomPlayerInfo;
    std::vector<RoomPlayerInfo> roomPlayersInfo;
};

}  // namespace dezaz::realtime
