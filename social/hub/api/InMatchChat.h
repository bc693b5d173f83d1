#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/DateTime.h"
#include "engine/base/Object.h"
#include "engine/base/Signal.h"

namespace dezaz::social {

struct ChatMessageSender {
    // The number of the classic match's "no role".
    static constexpr int noRole = 13;

    std::string profileName;
    std::string avatarId;
    // The seat.
    int logicalId = -1;
    std::string roleName;
    int role = noRole;
    std::string uuid;
};

struct ChatMessage {
    std::string message;
    // The time of day at which it was sent.
    TimeSpan timeSpan;
    ChatMessageSender sender;
};

// For a match whose host carries the messages himself.
struct ChatRelay {
    Callback<const ChatMessage&> sendMessageToServer;
    Action sendHistoryRecToServer;
};

enum class ChatMode { AfterMatch, Lobby, Group, Default };

// The chat of a classic match or its lobby. The player's own messages come back like everybody's.
class InMatchChatManager final : public Object {
public:
    // Without a relay it talks through the match of the realtime service.
    explicit InMatchChatManager(ChatRelay relay = {});

    void SendChatMessage(const ChatMessage& message) const;
    // Only the chat after a match and that of a lobby have a history.
    void SendChatHistoryRequest(ChatMode mode) const;

    // What cannot be read is dropped.
    void OnReceivedChatState(int opCode, const std::string& rawData);
    // Moves the message's time from the server's clock to the device's.
    void OnChatMessageReceived(ChatMessage message);
    void OnChatHistoryReceived(const std::vector<ChatMessage>& messages) { ChatHistoryReceivedEvent.Emit(messages); }

    Signal<const ChatMessage&> MessageReceivedEvent;
    Signal<const std::vector<ChatMessage>&> ChatHistoryReceivedEvent;

private:
    void FormatChatHistory(const std::string& rawData);

    ChatRelay relay_;
};

}  // namespace dezaz::social
