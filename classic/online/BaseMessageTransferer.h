#pragma once

#include <deque>

#include "classic/online/IMessageTransferer.h"
#include "engine/base/Object.h"

namespace dezaz::classic {

class BaseMessageTransferer : public Object, public IMessageTransferer {
public:
    void OnTransfererRecieveMatchState(int opCode, const std::string& rawData, int senderSeat) override;
    void AppendToListenerCallbacks(Listener listener) override;
    void SetAckCallBack(Callback<int> callBack) override;

private:
    // A deque, so that a listener stays in place while it adds another.
    std::deque<Listener> recieveMessageListeners;
    Callback<int> ackCallback;
};

}  // namespace dezaz::classic
