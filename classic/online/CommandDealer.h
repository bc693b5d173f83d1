#pragma once

#include <map>
#include <memory>
#include <typeindex>

#include "classic/commands/ICommand.h"
#include "classic/online/IMessageTransferer.h"
#include "engine/base/Object.h"

namespace dezaz::classic {

// One agent's door to the transport: commands go out as an opcode and a text, and texts come back to one decoder.
class CommandDealer final : public Object {
public:
    using Decoder = Callback<const std::string& /*message*/, int /*senderSeat*/>;

    explicit CommandDealer(std::shared_ptr<IMessageTransferer> messageTransferer);

    void SendCommandToAllUsers(const classic::ICommand& command);
    void SendCommandToUser(const classic::ICommand& command, const std::vector<int>& playerIds);

    // While a snapshot is due, commands still go out at once; the dealer only keeps count of them for the log.
    void SetShouldWaitSend(bool state) { shouldWaitSend = state; }
    void SendPendCommmand();

    void RegisterDecodeCallback(Decoder decoder) { decodeCommandFromJson = std::move(decoder); }
    void SetAckCallBack(Callback<int> callBack) { messageTransferer->SetAckCallBack(std::move(callBack)); }

    template <class Command>
    void RegisterReceiverCallbackForCommand(Callback<const Command&> callback) {
        receiveCallbacks[typeid(Command)].push_back(
            [callback = std::move(callback)](const void* command) { callback(*static_cast<const Command*>(command)); });
    }

    template <class Command>
    void InvokeCallbacksOfType(const Command& command) {
        for (const auto& callback : std::vector(receiveCallbacks[typeid(Command)])) callback(&command);
    }

private:
    void ListenToMessages(int opCode, const std::string& message, int senderSeat);

    std::shared_ptr<IMessageTransferer> messageTransferer;
    Decoder decodeCommandFromJson;
    std::map<std::type_index, std::vector<Callback<const void*>>> receiveCallbacks;
    bool shouldWaitSend = false;
    int pendingCount_ = 0;
};

}  // namespace dezaz::classic
