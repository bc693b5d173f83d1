#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"

namespace dezaz::classic {

enum class MatchType { Online, Offline };

// The sender of a message that came from no seat of the match: the service, a stranger, or an agent in this process.
inline constexpr int unknownSeat = -1;

// Carries the texts of a classic match between its players.
class IMessageTransferer {
public:
    // The seat is the one the transport vouches for, never one that the text claims.
    using Listener = Callback<int /*opCode*/, const std::string& /*message*/, int /*senderSeat*/>;

    virtual ~IMessageTransferer() = default;

    virtual MatchType GetMatchType() const = 0;
    // No addressees means everybody, the sender included.
    virtual void SendMessage(int opCode, const std::string& message, const std::vector<int>& playerIds) = 0;
    virtual void OnTransfererRecieveMatchState(int opCode, const std::string& rawData, int senderSeat) = 0;
    virtual void AppendToListenerCallbacks(Listener listener) = 0;
    virtual void SetAckCallBack(Callback<int> callBack) = 0;
};

}  // namespace dezaz::classic
