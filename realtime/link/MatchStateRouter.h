#pragma once

#include <string_view>
#include <vector>

#include "realtime/client/Records.h"

namespace dezaz::realtime {

// The connection's listeners, and which of them an opcode belongs to. The lists only grow; a single slot is replaced
// by the next registration.
class MatchStateRouter {
public:
    using TextCallback = Callback<const std::string&>;
    using StateListener = Callback<int /*opCode*/, const std::string&>;
    // The sender is the user id that the service vouches for; empty when the service itself speaks.
    using CommandListener = Callback<int /*opCode*/, const std::string&, const std::string& /*senderUserId*/>;
    using FriendlyCallback = Callback<int /*opCode*/, const std::string& /*matchId*/, const std::string&>;

    // What the match-start-failed callback is given; the search pages choose their message by it.
    static constexpr std::string_view failureTag = "nakama";

    void RegisterMatchStateOutsideNakamaSecondaryCallback(CommandListener listener);
    void RegisterSpecificOpcodesCallback(StateListener listener);
    void RegisterLobbyStateCallback(StateListener listener);
    void RegisterChatStateCallback(StateListener listener);

    void RegisterFriendlyMatchStateCallback(FriendlyCallback callback);
    void RegisterMatchPresenceUpdateMessageCallback(TextCallback callback);
    void RegisterMatchDataRetrieveCallback(TextCallback callback) { matchDataRetrievedCallback = std::move(callback); }
    void UnRegisterMatchDataRetrieveCallback() { matchDataRetrievedCallback = nullptr; }
    void RegisterMatchStartFailedCallback(TextCallback callback) { matchStartFailedCallback = std::move(callback); }
    void UnRegisterMatchStartFailedCallback() { matchStartFailedCallback = nullptr; }
    void RegisterMatchMakingMatchedForGodCallback(TextCallback callback);
    void RegisterMatchMakingTimeOutForGodCallback(Action callback);

    void OnReceivedMatchState(const MatchState& state) const;

protected:
    TextCallback matchedWithIdCallback_;

private:
    void RouteSpecific(int opCode, const std::string& text) const;
    void RouteGameMaster(int opCode, const std::string& text) const;

    std::vector<CommandListener> recievedMatchStateCallbacks;
    std::vector<StateListener> recievedEmoteStateCallbacks;
    std::vector<StateListener> recievedLobbyStateCallbacks;
    std::vector<StateListener> recievedChatStateCallbacks;
    FriendlyCallback receivedFriendlyMatchStateCallbacks;
    TextCallback matchPresencesUpdatedCallback;
    TextCallback matchDataRetrievedCallback;
    TextCallback matchStartFailedCallback;
    TextCallback recievedMatchMakingMatchedForGod;
    Action recievedMatchMakingTimeOutForGod;
};

}  // namespace dezaz::realtime
