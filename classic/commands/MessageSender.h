#pragma once

#include "classic/commands/MessageCommand.h"
#include "engine/reflect/Json.h"

namespace dezaz::classic {

// Whom a command from the host answers. None where any command of its kind is the answer.
std::optional<int> AnsweredSeat(const BasicCommand& command);

// Sends the local player's decisions to the host. In a live match it keeps the last one until the host has answered,
// so that it is not lost when the host changes.
class MessageSender {
public:
    explicit MessageSender(GameModel& model) : gameModel(model) {}

    template <class Value>
    void CreateMessageCommand(const Value& value, MessageOpcodes kind) {
        Send(ToJson(value).Dump(), kind);
    }

    bool IsWaitingForHost() const { return lastMessageSentToHost != nullptr; }
    void OnCommandReceived(const BasicCommand& command);
    // After a change of host.
    void CheckResendMessageToHost();

private:
    void Send(std::string text, MessageOpcodes kind);

    GameModel& gameModel;
    std::unique_ptr<MessageCommand> lastMessageSentToHost;
    OpCode expectedCommandOpCodeFromHost = OpCode::Default;
};

}  // namespace dezaz::classic
