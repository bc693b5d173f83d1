/*
 * Hands each incoming match state to the listeners registered for its opcode. OnReceivedMatchState
 * picks the group, and two helpers split the groups that mix several callbacks. Commands, emotes,
 * lobby and chat messages go to a list of listeners in the order of registration; the other
 * callbacks have a single slot each.
 */
#include "realtime/link/MatchStateRouter.h"

#include "engine/base/Log.h"
#include "realtime/client/Protocol.h"

namespace dezaz::realtime {
namespace {

// By index, so that a listener which an earlier one registers is called in the same pass.
template <class Listeners, class... Arguments>
void CallListeners(const Listeners& listeners, const Arguments&... arguments) {
    for (size_t index = 0; index < listeners.size(); ++index) Call(listeners[index], arguments...);
}

}  // namespace

// Command listeners have a list of their own because their signature also takes the sender's user
// id.
void MatchStateRouter::RegisterMatchStateOutsideNakamaSecondaryCallback(CommandListener listener) {
    recievedMatchStateCallbacks.push_back(std::move(listener));
    Log::Info("[NakamaManager]: Match state callback was registered");
}

void MatchStateRouter::RegisterSpecificOpcodesCallback(StateListener listener) {
    recievedEmoteStateCallbacks.push_back(std::move(listener));
    Log::Info("[NakamaManager]: Emote state callback was registered");
}

void MatchStateRouter::RegisterLobbyStateCallback(StateListener listener) {
    recievedLobbyStateCallbacks.push_back(std::move(listener));
}

void MatchStateRouter::RegisterChatStateCallback(StateListener listener) {
    recievedChatStateCallbacks.push_back(std::move(listener));
}

void MatchStateRouter::RegisterFriendlyMatchStateCallback(FriendlyCallback callback) {
    receivedFriendlyMatchStateCallbacks = std::move(callback);
}

void MatchStateRouter::RegisterMatchPresenceUpdateMessageCallback(TextCallback callback) {
    matchPresencesUpdatedCallback = std::move(callback);
}

void MatchStateRouter::RegisterMatchMakingMatchedForGodCallback(TextCallback callback) {
    recievedMatchMakingMatchedForGod = std::move(callback);
}

void MatchStateRouter::RegisterMatchMakingTimeOutForGodCallback(Action callback) {
    recievedMatchMakingTimeOutForGod = std::move(callback);
}

// The first branch that holds takes the message, so it never reaches two groups. The two single
// opcodes are tested before the ranges and would win over a range that contained them. An opcode
// that fits no branch is dropped without a log entry.
void MatchStateRouter::OnReceivedMatchState(const MatchState& state) const {
    const int opCode = state.opCode;
    if (opCode == opcode::presenceTable) {
        Log::Info("RECEIVED 9090");
        Call(matchPresencesUpdatedCallback, state.text);
    } else if (opCode == opcode::spectatorJoined) {
        // Nothing is called here; spectator rows are filled from the presence table.
        Log::Info("joined spectator");
    } else if (opcode::specific.Holds(opCode)) {
        RouteSpecific(opCode, state.text);
    } else if (opcode::commands.Holds(opCode)) {
        // A state without a sender is passed on with an empty id.
        CallListeners(recievedMatchStateCallbacks, opCode, state.text, state.sender ? state.sender->userId : "");
    } else if (opcode::lobby.Holds(opCode)) {
        Log::Info("LOBBY OPCODE {}", opCode);
        CallListeners(recievedLobbyStateCallbacks, opCode, state.text);
    } else if (opcode::chat.Holds(opCode)) {
        CallListeners(recievedChatStateCallbacks, opCode, state.text);
    } else if (opcode::friendlyMatch.Holds(opCode)) {
        // This callback also gets the match id, which the other groups are not given.
        Call(receivedFriendlyMatchStateCallbacks, opCode, state.matchId, state.text);
    } else if (opcode::gameMaster.Holds(opCode)) {
        RouteGameMaster(opCode, state.text);
    }
}

void MatchStateRouter::RouteSpecific(int opCode, const std::string& text) const {
    // Three opcodes have a slot of their own; the others in the specific range go to the emote
    // listeners, together with their opcode.
    switch (opCode) {
        case opcode::roomData:
            Log::Info("[NakamaManager]: received 161");
            return Call(matchDataRetrievedCallback, text);
        // The slot is protected and has no register method; NakamaManager points it at its
        // matchmaker.
        case opcode::matchedWithId: return Call(matchedWithIdCallback_, text);
        // The received text is not passed on: the callback gets the fixed tag instead.
        case opcode::startFailed: return Call(matchStartFailedCallback, std::string(failureTag));
        default: return CallListeners(recievedEmoteStateCallbacks, opCode, text);
    }
}

// An opcode of this group that is neither of the two below is logged and goes no further.
void MatchStateRouter::RouteGameMaster(int opCode, const std::string& text) const {
    Log::Info("god opcode ==========> data : {}", text);
    if (opCode == opcode::gameMasterMatched) {
        Call(recievedMatchMakingMatchedForGod, text);
    } else if (opCode == opcode::gameMasterTimedOut) {
        Call(recievedMatchMakingTimeOutForGod);
        Log::Info("match time out");
    }
}

}  // namespace dezaz::realtime
