#pragma once

#include "social/clanchat/application/ChatUseCase.h"

namespace dezaz::social::clanchat {

// The menu offers only what these allow, so a message that breaks their rules is an error of the caller.

// Shows a message at once as a copy, and settles the copy by the server's answer.
class SendChatMessageUseCase final : public ChatUseCase {
public:
    using ChatUseCase::ChatUseCase;

    // Whether sending is switched on and the player has the mobile number that it may need.
    bool CanSend() const;
    // Both tell whether the server has taken the message. When CanSend is false they make no copy.
    Task<bool> SendTextAsync(std::string text);
    Task<bool> SendStickerAsync(ChatStickerOption sticker);

private:
    using Deliver = std::function<Task<ChatGatewayResult>(const ChatMessage& copy)>;
    Task<bool> Send(ChatMessageContent content, Deliver deliver);
};

class ChatComposerState {
public:
    bool IsEditing() const { return editingMessage_.has_value(); }
    const std::optional<ChatMessage>& EditingMessage() const { return editingMessage_; }

    void BeginEditing(const ChatMessage& message, ChatParticipantId editor);
    void CancelEditing() { editingMessage_.reset(); }

private:
    std::optional<ChatMessage> editingMessage_;
};

class EditChatMessageUseCase final : public ChatUseCase {
public:
    using ChatUseCase::ChatUseCase;

    // Whether the new text stands.
    Task<bool> EditAsync(ChatMessage message, std::string text);
};

class DeleteChatMessageUseCase final : public ChatUseCase {
public:
    using ChatUseCase::ChatUseCase;

    // Whether the message is gone.
    Task<bool> DeleteAsync(ChatMessage message);
};

class ReportChatMessageUseCase final : public ChatUseCase {
public:
    using ChatUseCase::ChatUseCase;

    Task<> ReportAsync(ChatMessage message);
};

}  // namespace dezaz::social::clanchat
