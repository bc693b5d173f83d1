/*
 * Splits incoming messages in two: an acknowledgement goes to one callback as a number, and a
 * message with another opcode goes to the listeners in the order they were added.
 */
#include "classic/online/BaseMessageTransferer.h"

#include "classic/commands/OpCode.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"

namespace dezaz::classic {

void BaseMessageTransferer::OnTransfererRecieveMatchState(int opCode, const std::string& rawData, int senderSeat) {
    if (opCode == static_cast<int>(classic::OpCode::Acknowledge)) {
        const auto acknowledged = ParseInt(rawData);
        // A text that doesn't parse ends here, so neither the callback nor the listeners hear of
        // it.
        if (!acknowledged) return Log::Warning("[MessageTransferer] Dropped an acknowledgement without a number");
        return Call(ackCallback, *acknowledged);
    }
    // A listener added on the way first hears the next message.
    for (std::size_t index = 0, count = recieveMessageListeners.size(); index < count; ++index)
        recieveMessageListeners[index](opCode, rawData, senderSeat);
}

void BaseMessageTransferer::AppendToListenerCallbacks(Listener listener) {
    recieveMessageListeners.push_back(std::move(listener));
}

// There is one slot, so a second call replaces the first callback.
void BaseMessageTransferer::SetAckCallBack(Callback<int> callBack) {
    ackCallback = std::move(callBack);
}

}  // namespace dezaz::classic
