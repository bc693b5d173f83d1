#pragma once

#include "classic/online/IMessageTransferer.h"
#include "classic/online/UnHandledRejoins.h"
#include "classic/session/IMatchChannel.h"
#include "engine/base/Signal.h"
#include "realtime/link/BaseGameSpecificPresenceChangeHandler.h"

namespace dezaz::classic {
class GameModel;
}

namespace dezaz::realtime {
class NakamaManager;
}

namespace dezaz::classic {

// The channel of one online classic match: it carries the enciphered commands, follows who the host is, and acts on
// the service's signals. The match's model owns it.
class DezazNakamaModel final : public realtime::BaseGameSpecificPresenceChangeHandler,
                               public IMessageTransferer,
                               public classic::IMatchChannel {
public:
    explicit DezazNakamaModel(realtime::NakamaManager& connection);
    ~DezazNakamaModel() override;

    void Setup(classic::GameModel& model);

    MatchType GetMatchType() const override { return MatchType::Online; }
    // A message for seats that nobody holds is dropped.
    void SendMessage(int opCode, const std::string& message, const std::vector<int>& playerIds) override;
    // The listeners get the text as it travelled.
    void OnTransfererRecieveMatchState(int opCode, const std::string& rawData, int senderSeat) override;
    void AppendToListenerCallbacks(Listener listener) override;
    // Online, the host's broadcast is the acknowledgement.
    void SetAckCallBack(Callback<int>) override {}

    int GetHostId() const override { return hostId; }
    std::vector<realtime::PlayerData> GetInMatchUsersData() const override;
    std::vector<realtime::UserSmallData> GetUsersData() const override;
    void SendMatchState(int opCode, const std::string& text) override;

    void MatchPresenceHasBeenUpdatedCallback(const Table& table) override;
    // For an agent, who has no gameplay session to ask who plays.
    void SetPlayers(std::vector<realtime::PlayerData> players) { ownPlayers_ = std::move(players); }
    void SetNewHostIdAfterRejoin(int newHostId) { hostId = newHostId; }

    // Every member's scene is ready.
    void RegisterStartGameCommandsCallback(Action action) { startSendingGameCommandsAction = std::move(action); }
    // These two run on the host only, before the ready callback runs on everybody.
    void RegisterSendDataToRejoinedPlayerCallback(SeatCallback action);
    void RegisterSendDataToJoinedSpectatorCallback(SeatCallback action);
    void RegisterReadyCallbackForRejoinedPlayer(Action action) { readyCallbackForRejoinedPlayer = std::move(action); }
    void RegisterUpdateSpectatorCounter(Callback<int> action) { updateSpectatorCounter = std::move(action); }

    // Counts a cancellation, and gives the analytics label of how many this run has seen.
    static std::string CalculateCanceledMatchCount();

    UnHandledRejoins unHandledRejoins;

private:
    bool AmIHost() const;
    void UpdateNewHostId(int newHostId);
    void LogPresenceTable(const Table& table) const;
    void HandlePresenceUpdateAfterChangeHost(const Table& table);
    void HandlePresenceUpdateAfterLeaveJoin(const Table& table) const;
    void ManageLoadingOverlay() const;
    void OnTransfererReceiveSpecificOpcode(int opCode, const std::string& rawData);
    void OnNumberSignal(int opCode, const std::string& rawData) const;
    void OnMatchNotSetUp();
    void OnMatchTerminated();

    Ref<realtime::NakamaManager> connection_;
    Ref<classic::GameModel> gameModel;
    int hostId = 0;
    std::optional<std::vector<realtime::PlayerData>> ownPlayers_;
    Signal<int, const std::string&, int> recieveMessageListeners;
    Action startSendingGameCommandsAction;
    SeatCallback sendDataToRejoinedPlayerCallback;
    SeatCallback sendDataToJoinedSpectatorCallback;
    Action readyCallbackForRejoinedPlayer;
    Callback<int> updateSpectatorCounter;
};

}  // namespace dezaz::classic
