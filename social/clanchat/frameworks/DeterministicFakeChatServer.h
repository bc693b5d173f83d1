#pragma once

#include "social/clanchat/application/ChatGateway.h"

namespace dezaz::social::clanchat {

// A chat server in memory that answers at once, for work on the chat without a backend.
class DeterministicFakeChatServer final : public ChatGateway {
public:
    // Replaces all that it holds. Later messages are numbered on from the highest "server-N" among these.
    void Seed(ChatMessages messages);
    void RejectNextSend() { rejectNextSend_ = true; }
    void RejectNextReport() { rejectNextReport_ = true; }
    void RejectNextDelete() { rejectNextDelete_ = true; }
    void RejectNextEdit() { rejectNextEdit_ = true; }

    const ChatMessages& Messages() const { return messages_; }
    const std::vector<ChatServerMessageId>& Reports() const { return reports_; }

    Task<Result<ChatHistoryPage>> LoadHistoryAsync(ChatHistoryQuery query) override;
    Task<ChatGatewayResult> SendTextAsync(ChatMessage copy) override;
    Task<ChatGatewayResult> SendStickerAsync(ChatMessage copy, ChatStickerOption) override {
        return SendTextAsync(copy);
    }
    Task<ChatGatewayResult> EditAsync(ChatMessage edited) override;
    Task<ChatGatewayResult> DeleteAsync(ChatServerMessageId id) override;
    Task<ChatGatewayResult> ReportAsync(ChatServerMessageId id) override;

private:
    ChatMessages::iterator Find(const std::optional<ChatServerMessageId>& id);

    ChatMessages messages_;
    std::vector<ChatServerMessageId> reports_;
    bool rejectNextSend_ = false, rejectNextReport_ = false, rejectNextDelete_ = false, rejectNextEdit_ = false;
    std::int64_t nextServerNumber_ = 1;
};

}  // namespace dezaz::social::clanchat
