#pragma once

#include <functional>
#include "engine/json/JsonNode.h"
#include "social/clanchat/application/ChatGateway.h"

namespace dezaz::social::clanchat {

struct ClanChatNotificationMapper {
    // As the sentence that the clan's history has for it; none where it has none. The pages and the socket keep a
    // tag's extension in different places.
    static std::optional<ChatMessage> Map(const JsonNode& notification, const JsonNode& extendDuration);
};

// Reads the backend's records. One that breaks their rules throws; one that the chat does not show gives none.
class ChatRestMessageMapper {
public:
    // For the records that name no client id.
    using CreateClientId = std::function<ChatClientMessageId()>;
    explicit ChatRestMessageMapper(CreateClientId createClientId) : createClientId_(std::move(createClientId)) {}

    std::optional<ChatMessage> Map(const JsonNode& record) const;
    // Oldest first, whichever way the page was asked for.
    ChatMessages MapHistory(const JsonNode& history, ChatHistoryDirection direction) const;

private:
    CreateClientId createClientId_;
};

// Reads the socket's events likewise. Each must carry the name of the event that it came as.
class ChatSocketMessageMapper {
public:
    explicit ChatSocketMessageMapper(ChatRestMessageMapper records) : records_(std::move(records)) {}

    // From an event's first argument, which is the envelope or a list that begins with it.
    static const JsonNode& ReadEnvelope(const JsonNode& payload);

    std::optional<ChatMessage> MapMessage(const JsonNode& envelope, std::string_view event) const;
    ChatServerMessageId MapDeletedMessageId(const JsonNode& envelope, std::string_view event) const;
    std::optional<ChatMessage> MapNotification(const JsonNode& envelope, std::string_view event) const;

    static bool IsNotification(const JsonNode& envelope, std::string_view event);

private:
    ChatRestMessageMapper records_;
};

}  // namespace dezaz::social::clanchat
