#pragma once

#include "engine/async/Task.h"
#include "engine/base/Result.h"
#include "social/clanchat/domain/ChatMessage.h"

namespace dezaz::social::clanchat {

enum class ChatHistoryDirection { Previous, Next };

struct ChatHistoryQuery {
    // The page lies beyond this message. Without one it is the newest page.
    std::optional<ChatServerMessageId> offsetMessageId;
    ChatHistoryDirection direction = ChatHistoryDirection::Previous;
    int limit = 1;
};

// A sticker as an item of the player's inventory, which the server knows by the id or, without one, by the name.
struct ChatStickerOption {
    int currencyId = 0;
    std::string currencyName;
    std::string stickerSlug;
    bool isPinned = false;
};

struct ChatGatewayResult {
    // Refused is the server's no; Failed is everything else that went wrong.
    enum class Outcome { Accepted, Refused, Failed };

    bool IsAccepted() const { return outcome == Outcome::Accepted; }

    Outcome outcome = Outcome::Failed;
    // Of a message that was sent or edited.
    std::optional<ChatMessage> confirmedMessage;
};

// The chat's server. None of its tasks fails: they end with a result that says so.
class ChatGateway {
public:
    virtual ~ChatGateway() = default;

    virtual Task<Result<ChatHistoryPage>> LoadHistoryAsync(ChatHistoryQuery query) = 0;
    virtual Task<ChatGatewayResult> SendTextAsync(ChatMessage copy) = 0;
    virtual Task<ChatGatewayResult> SendStickerAsync(ChatMessage copy, ChatStickerOption sticker) = 0;
    virtual Task<ChatGatewayResult> EditAsync(ChatMessage edited) = 0;
    virtual Task<ChatGatewayResult> DeleteAsync(ChatServerMessageId id) = 0;
    virtual Task<ChatGatewayResult> ReportAsync(ChatServerMessageId id) = 0;
};

}  // namespace dezaz::social::clanchat
