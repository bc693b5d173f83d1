#pragma once

#include <map>
#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace dezaz::social::clanchat {

// The constructors here throw for a blank id or text.

// Made up by the sender and echoed by the server: by it a copy finds its confirmation.
struct ChatClientMessageId {
    explicit ChatClientMessageId(std::string text);
    bool operator==(const ChatClientMessageId&) const = default;
    std::string value;
};

struct ChatServerMessageId {
    explicit ChatServerMessageId(std::string text);
    auto operator<=>(const ChatServerMessageId&) const = default;
    std::string value;
};

using ChatParticipantId = int;
using ChatMessageMetadata = std::map<std::string, std::string, std::less<>>;

struct TextChatContent {
    explicit TextChatContent(std::string written);
    bool operator==(const TextChatContent&) const = default;
    std::string text;
};

struct StickerChatContent {
    explicit StickerChatContent(std::string slug);
    bool operator==(const StickerChatContent&) const = default;
    std::string stickerId;
};

enum class ClanEventKind {
    MemberJoined,
    MemberLeft,
    MemberKicked,
    TagRegistered,
    TagExtended,
    TagExpired,
    TagCanceled,
    InfoEdited,
    BecameOfficer,
    LevelReached,
    GameWon,
    SupporterRegistered,
    BecameLeader,
    DonationRequested,
    BannerBought,
    Unknown,
};

struct ClanEventChatContent {
    bool operator==(const ClanEventChatContent&) const = default;
    ClanEventKind kind = ClanEventKind::Unknown;
    ChatMessageMetadata parameters;
};

using ChatMessageContent = std::variant<TextChatContent, StickerChatContent, ClanEventChatContent>;

enum class ChatMessageDeliveryState { Pending, Failed, Confirmed };

// A message that the server has stored, or this client's copy of one that it has sent. Only the first has a server id.
struct ChatMessage {
    static ChatMessage Pending(ChatClientMessageId clientId, ChatParticipantId author, ChatMessageContent content);
    static ChatMessage Confirmed(ChatServerMessageId serverId, ChatClientMessageId clientId, ChatParticipantId author,
                                 ChatMessageContent content, ChatMessageMetadata metadata = {});

    [[nodiscard]] ChatMessage MarkFailed() const;
    [[nodiscard]] ChatMessage EditText(TextChatContent text) const;

    template <class Content>
    const Content* As() const {
        return std::get_if<Content>(&content);
    }
    bool operator==(const ChatMessage&) const = default;

    std::optional<ChatServerMessageId> serverMessageId;
    ChatClientMessageId clientMessageId;
    ChatParticipantId authorId = 0;
    ChatMessageContent content;
    ChatMessageDeliveryState deliveryState = ChatMessageDeliveryState::Pending;
    bool isEdited = false;
    // "sender_name", "sender_theme", "avatar_id" and "client_sent_time", as far as the server has told them.
    ChatMessageMetadata metadata;
};

// Oldest first.
using ChatMessages = std::vector<ChatMessage>;

struct ChatHistoryPage {
    ChatMessages messages;
    // There may be more beyond it. The server's page can be full though the chat does not show all that is on it.
    bool isFull = false;
};

}  // namespace dezaz::social::clanchat
