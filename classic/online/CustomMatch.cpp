/*
 * Runs a friendly lobby over the realtime connection: it creates or joins a room, sends the local
 * player's record and reacts to lobby messages. Creating stores the room's id in a data field and
 * joining reads it back, so owner and guest share one join path. The record is built in the
 * constructor and sent whole with the join, ready and leave opcodes. The start message turns the
 * lobby's member list into players for gameplay, while published joins and leaves keep a separate
 * list that tells the owner when the room is full.
 */
#include "classic/online/CustomMatch.h"

#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/json/JsonNode.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/client/Protocol.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "realtime/link/FriendlyLobbyEvents.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchmaker.h"

namespace dezaz::classic {

using foundation::ServiceLocator;

CustomMatch::CustomMatch(realtime::GameScenario scenario, int roomSize, std::optional<std::vector<int>> availableRoles)
    : CustomMatch(realtime::CustomMatchData{scenario, roomSize, std::move(availableRoles)}) {}

// Without room data this player is a guest: isHost is false and CreateCustomMatch fails its
// precondition.
CustomMatch::CustomMatch() : CustomMatch(std::nullopt) {}

CustomMatch::CustomMatch(std::optional<realtime::CustomMatchData> ownRoom)
    : connection_(&ServiceLocator::Find<realtime::NakamaManager>()), matchData(std::move(ownRoom)) {
    // isHost is read from matchData, which the initializer list has already filled.
    SetMyRoomPlayerInfo(false);
    RegisterCallbacks();
}

void CustomMatch::SetMyRoomPlayerInfo(bool isReady) {
    myRoomPlayerInfo = {.uuid = data::Field<data::UUID>().value,
                        .id = data::OwnPlayerId(),
                        .playerName = data::Field<data::ProfileName>().value,
                        .avatarId = data::Field<data::AvatarID>().value,
                        .isHost = matchData.has_value(),
                        .isPlayerReady = isReady};
}

void CustomMatch::RegisterCallbacks() {
    connection_->RegisterLobbyStateCallback(Bind(this, &CustomMatch::OnReceivedLobbyState));
}

Task<> CustomMatch::CreateCustomMatch(Action onCreateMatchComplete) {
    Expect(matchData, "Only the owner's lobby can create the room");
    std::string roomId;
    try {
        roomId = co_await connection_->Matchmaker().CreateCustomMatch(*matchData);
    } catch (const Error& error) {
        // The error goes no further than the log. roomId stays empty, so the check below ends the
        // attempt without calling the completion callback.
        Log::Warning("[CustomMatch]: {}", error.what());
    }
    if (roomId.empty()) co_return Log::Warning("[CustomMatch]: Match Create Failed! ");

    connection_->Matchmaker().SetMatchMakingStatus(realtime::NakamaMatchmakingStatus::Started);
    // Must be set before the join, which takes the id from this field and not as an argument.
    data::Field<data::LastFriendlyRoomName>().SetValue(roomId);
    JoinCustomMatchLobby(std::move(onCreateMatchComplete));
}

void CustomMatch::JoinCustomMatchLobby(Action onJoinMatchComplete) {
    std::string roomId = data::Field<data::LastFriendlyRoomName>().value;
    Log::Info("LastFriendly roomname {}", roomId);
    // An empty field falls back to the matchmaker's id. If both are empty, no join is tried and no
    // event is raised.
    if (roomId.empty()) roomId = connection_->Matchmaker().GetFriendlyMatchId();
    if (roomId.empty()) return Log::Warning("[CustomMatch]: Match Id Retrieve Failed! ");

    const auto onComplete = [this, onJoinMatchComplete](bool success, bool) {
        // A completion without success ends quietly: no record is sent and the caller's callback
        // doesn't run.
        if (!success) return;
        Log::Info("match joined ");
        SendMyRecord(realtime::opcode::lobbyJoin);
        Call(onJoinMatchComplete);
    };
    const auto onFail = [this](const std::string& error) {
        // The cause is found by searching the error text: a rejected join is announced as a full
        // lobby, any other failure as a lobby not found.
        if (Contains(error, realtime::joinRejectedError))
            return foundation::Events().Propagate(realtime::OnLobbyIsFull(), this);
        foundation::Events().Propagate(realtime::OnLobbyNotFound(), this);
    };
    connection_->Matchmaker().JoinMatchOfID(roomId, Bind(this, onComplete), Bind(this, onFail));
}

void CustomMatch::LeaveCustomMatchLobby() {
    if (!connection_ || !connection_->IsConnected()) return;
    // Sent before leaving, while the player still belongs to the match that carries the message.
    SendMyRecord(realtime::opcode::lobbyLeave);
    connection_->Matchmaker().LeaveMatch();
}

void CustomMatch::SendReadyStatusToNakamaServer(bool isReady) {
    // The flag stays in the record, so a later leave message carries it too.
    myRoomPlayerInfo.isPlayerReady = isReady;
    Log::Info("myRoomPlayerInfo {}", myRoomPlayerInfo.ToJson().Dump());
    SendMyRecord(realtime::opcode::lobbyReady);
}

void CustomMatch::SendMyRecord(int opCode) const {
    connection_->SendMessage_AsMatchState(opCode, myRoomPlayerInfo.ToJson().Dump());
}

void CustomMatch::OnReceivedLobbyState(int opCode, const std::string& rawData) {
    Log::Info("OnReceivedLobbyState opCode IS {}", opCode);
    if (opCode == realtime::opcode::lobbyStarted) {
        Log::Info("On Received 251 ");
        realtime::NakamaMatchmaker& matchmaker = connection_->Matchmaker();
        matchmaker.OnReceivedMatchStartedOnNakama(matchmaker.GetMatchID());
        // Comes before the start event, so the port has been given the players, or told of the
        // failure, by the time listeners react.
        OnFriendlyMatchFindSuccessfully();
        foundation::Events().Propagate(realtime::OnStartMatch(), this);
    } else if (opCode == realtime::opcode::lobbyMembers) {
        ServiceLocator::Find<realtime::AbstractMetaGameplayPort>().MakeThePlayersPresentationDataInLobby(rawData);
        Log::Info("MakeThePlayersPresentationDataInLobby done");
    } else if (opCode == realtime::opcode::lobbyTerminated) {
        Log::Info("Match Terminate Warning");
        LeaveCustomMatchLobby();
        foundation::Events().Propagate(realtime::OnMatchTerminateEvent(), this);
    }
}

void CustomMatch::OnFriendlyMatchFindSuccessfully() const {
    auto& port = ServiceLocator::Find<realtime::AbstractMetaGameplayPort>();
    const auto& members = ServiceLocator::Find<DezazMetaGameplayDataHolder>().GetInLobbyPlayersData();
    if (members.empty()) {
        Log::Warning("[MatchJoinFlowHandler]: Couldn't get room info...");
        return port.OnMatchJoinFailureFromMiddleware();
    }
    std::vector<realtime::RoomPlayerData> players;
    for (const realtime::RoomPlayerInfo& member : members) {
        players.push_back({member.playerName, member.avatarId, member.id, member.uuid, member.clanData});
    }
    Log::Info("[ inLobbyPlayersData.Count ]{}", players.size());
    Log::Info("[MatchJoinFlowHandler]: Got room info successfully...");
    port.MakeThePlayersPresentationDataReadyForGameplay(players, false);
}

void CustomMatch::PublishRoomJoinEvent(const realtime::RoomPlayerInfo& info) {
    // The list is updated first, so a listener finds the player already in it. When this join
    // fills the owner's room, the ready-to-play event therefore comes before the join event.
    UpdateRoomInfoList(info, true);
    JoinEvent.Emit(info);
}

void CustomMatch::PublishRoomLeaveEvent(const realtime::RoomPlayerInfo& info) {
    UpdateRoomInfoList(info, false);
    LeaveEvent.Emit(info);
}

void CustomMatch::UpdateRoomInfoList(const realtime::RoomPlayerInfo& info, bool isAdd) {
    if (!isAdd) {
        RemoveFirst(roomPlayersInfo, info);
    } else if (!Contains(roomPlayersInfo, info)) {
        roomPlayersInfo.push_back(info);
        // Reached only for a newly added entry, so a repeated join doesn't publish again. With a
        // roomSize of 4 the event comes at the fourth entry, and once more if a player leaves and
        // another takes the place. A guest has no matchData and doesn't publish it here.
        if (matchData && std::ssize(roomPlayersInfo) == matchData->roomSize) PublishReadyToPlayEvent();
    }
}

}  // namespace dezaz::classic
