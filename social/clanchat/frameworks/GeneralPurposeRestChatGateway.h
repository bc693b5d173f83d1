/*
 * Declares a gateway that loads chat history and submits sends, edits, deletions and reports as
 * asynchronous tasks, with one mapper held for all of them.
 */
#pragma once

#include "engine/base/Object.h"
#include "social/clanchat/frameworks/ChatMessageMappers.h"

namespace dezaz::social::clanchat {

// The chat on the game's backend. It never tries a request twice.
class GeneralPurposeRestChatGateway final : public Object, public ChatGateway {
public:
    explicit GeneralPurposeRestChatGateway(ChatRestMessageMapper mapper) : mapper_(std::move(mapper)) {}

    Task<Result<ChatHistoryPage>> LoadHistoryAsync(ChatHistoryQuery query) override;
    Task<ChatGatewayResult> SendTextAsync(ChatMessage copy) override;
    Task<ChatGatewayResult> SendStickerAsync(ChatMessage copy, ChatStickerOption sticker) override;
    Task<ChatGatewayResult> EditAsync(ChatMessage edited) override;
    Task<ChatGatewayResult> DeleteAsync(ChatServerMessageId id) override;
    Task<ChatGatewayResult> ReportAsync(ChatServerMessageId id) override;

private:
    // A template, because requests differ in type while each action ends in the same
    // ChatGatewayResult. Loading history gives a page instead and so does not fit here.
    template <class Request>
    Task<ChatGatewayResult> Submit(std::shared_ptr<Request> request);

    ChatRestMessageMapper mapper_;
};

}  // namespace dezaz::social::clanchat
