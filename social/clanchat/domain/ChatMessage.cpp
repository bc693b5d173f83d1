/*
 * Builds chat messages and guards their rules: blank ids and contents throw, and a message with a
 * server id cannot be marked as failed. Pending and Confirmed create a message; MarkFailed and
 * EditText leave theirs untouched and return a changed copy.
 */
#include "social/clanchat/domain/ChatMessage.h"

#include "engine/base/Error.h"
#include "engine/base/Strings.h"

namespace dezaz::social::clanchat {

ChatClientMessageId::ChatClientMessageId(std::string text) : value(std::move(text)) {
    // Looks at the member, as text has already been moved from.
    Expect(!IsBlank(value), "Client message id cannot be empty.");
}

ChatServerMessageId::ChatServerMessageId(std::string text) : value(std::move(text)) {
    Expect(!IsBlank(value), "Server message id cannot be empty.");
}

TextChatContent::TextChatContent(std::string written) : text(std::move(written)) {
    Expect(!IsBlank(text), "Text message cannot be empty.");
}

StickerChatContent::StickerChatContent(std::string slug) : stickerId(std::move(slug)) {
    Expect(!IsBlank(stickerId), "Sticker id cannot be blank.");
}

ChatMessage ChatMessage::Pending(ChatClientMessageId clientId, ChatParticipantId author, ChatMessageContent content) {
    // Follows the order of the fields; the state is left at its default, Pending.
    return {std::nullopt, std::move(clientId), author, std::move(content)};
}

ChatMessage ChatMessage::Confirmed(ChatServerMessageId serverId, ChatClientMessageId clientId, ChatParticipantId author,
                                   ChatMessageContent content, ChatMessageMetadata metadata) {
    // An edited message has to have isEdited set afterwards, since it starts out false here.
    return {.serverMessageId = std::move(serverId),
            .clientMessageId = std::move(clientId),
            .authorId = author,
            .content = std::move(content),
            .deliveryState = ChatMessageDeliveryState::Confirmed,
            .metadata = std::move(metadata)};
}

ChatMessage ChatMessage::MarkFailed() const {
    Expect(!serverMessageId, "Confirmed messages cannot be marked as failed.");
    ChatMessage failed = *this;
    failed.deliveryState = ChatMessageDeliveryState::Failed;
    return failed;
}

// Who edits is not checked here; that is up to the caller. Even an unchanged text marks the
// message as edited.
ChatMessage ChatMessage::EditText(TextChatContent text) const {
    Expect(serverMessageId, "Pending messages cannot be edited.");
    Expect(As<TextChatContent>(), "Only text messages can be edited.");
    ChatMessage edited = *this;
    edited.content = std::move(text);
    edited.isEdited = true;
    return edited;
}

}  // namespace dezaz::social::clanchat
