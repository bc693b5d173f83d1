/*
 * Turns commands into an opcode and a text for the transport, and hands the texts that come back
 * to a single decoder. The constructor subscribes to the transport, so messages can arrive before
 * a decoder is registered, and those are dropped.
 */
#include "classic/online/CommandDealer.h"

#include "engine/base/Bind.h"
#include "engine/base/Log.h"

namespace dezaz::classic {

CommandDealer::CommandDealer(std::shared_ptr<IMessageTransferer> transferer)
    : messageTransferer(std::move(transferer)) {
    messageTransferer->AppendToListenerCallbacks(Bind(this, &CommandDealer::ListenToMessages));
}

void CommandDealer::SendCommandToAllUsers(const classic::ICommand& command) {
    Log::Info("Sending a command of type {}...", command.Name());
    if (shouldWaitSend) {
        Log::Info("Pending command: {} {}", command.Name(), command.Number());
        ++pendingCount_;
    }
    SendCommandToUser(command, {});
}

void CommandDealer::SendCommandToUser(const classic::ICommand& command, const std::vector<int>& playerIds) {
    messageTransferer->SendMessage(static_cast<int>(command.GetOpCode()), command.ToString(), playerIds);
}

void CommandDealer::SendPendCommmand() {
    // The exchange returns the old count and leaves zero: after three waiting commands this logs
    // 3, and a second call logs 0. Nothing is sent here.
    Log::Info("Sending pend command: {}", std::exchange(pendingCount_, 0));
}

// The decoder reads the kind of command from the text, so the message's own opcode stops here.
void CommandDealer::ListenToMessages(int, const std::string& message, int senderSeat) {
    if (decodeCommandFromJson) decodeCommandFromJson(message, senderSeat);
}

}  // namespace dezaz::classic
