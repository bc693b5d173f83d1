/*
 * Carries the chat's operations over the main server's REST interface. Changes go through Submit,
 * which sends a request and sorts the outcome into accepted, refused or failed. History has its
 * own path, because it returns a page or a failure. Replies that hold a record are read by the
 * shared mapper, and its errors end here as failed results.
 */
#include "social/clanchat/frameworks/GeneralPurposeRestChatGateway.h"

#include "engine/base/Log.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/Send.h"
#include "server/support/Utility.h"

namespace dezaz::social::clanchat {

namespace {

using server::GeneralPurposeMainServerRequest;
using server::Link;

// Keeps the reply as plain JSON, so that reading it, and any error in that, is left to the mapper.
struct ChatRestResponse {
    explicit ChatRestResponse(const JsonNode& node) : body(node) {}
    JsonNode body;
};
// For requests whose success says everything; this type selects the ResultOf that reads no body.
struct ChatRestEmptyResponse {};

// Always with seven digits of the second's fraction.
std::string ClientSentTime() {
    const DateTime now = server::Utility::GetDateTimeUtc();
    const TimeSpan fraction{now.ticks % TimeSpan::ticksPerSecond};
    std::string text = (now - fraction).ToIso();
    // Adding a whole second keeps the leading zeros: a fraction of 50 ticks gives 10000050, and
    // without its first digit 0000050. It goes in before the last character, so 03:04:05Z becomes
    // 03:04:05.0000050Z.
    return text.insert(text.size() - 1, "." + ToText(TimeSpan::ticksPerSecond + fraction.ticks).substr(1));
}

// Also the body of an edit, which thus carries a new sent time. The content must be a text, or
// std::get throws.
JsonNode TextBody(const ChatMessage& message) {
    return {{"message", std::get<TextChatContent>(message.content).text},
            {"message_type", "text"},
            {"metadata", {{"client_message_id", message.clientMessageId.value}}},
            {"client_sent_time", ClientSentTime()}};
}

JsonNode StickerBody(const ChatMessage& message, const ChatStickerOption& sticker) {
    // A currency id below 1 means that there is none, and the name is sent instead.
    return {{"sticker_id", sticker.currencyId >= 1 ? JsonNode(sticker.currencyId) : JsonNode(sticker.currencyName)},
            {"message_type", "sticker"},
            {"metadata", {{"client_message_id", message.clientMessageId.value}, {"sticker_slug", sticker.stickerSlug}}},
            {"client_sent_time", ClientSentTime()}};
}

// Next asks for ascending order and Previous for descending, which MapHistory turns round.
// Previous from m7 with a limit of 30 ends in ?limit=30&direction=desc&cursor=m7; without an
// offset the cursor is left out.
std::string HistoryLink(const ChatHistoryQuery& query) {
    const char* direction = query.direction == ChatHistoryDirection::Next ? "asc" : "desc";
    return Link("/api/clan/chat/?limit={}&direction={}", query.limit, direction) +
           (query.offsetMessageId ? Link("&cursor={}", query.offsetMessageId->value) : "");
}

// The closing slash matters, as the report request appends its own part to this.
std::string MessageLink(const ChatServerMessageId& id) {
    return Link("/api/clan/chat/{}/", id.value);
}

struct GetChatHistoryRequest final : GeneralPurposeMainServerRequest<ChatRestResponse> {
    explicit GetChatHistoryRequest(const ChatHistoryQuery& query)
        : GeneralPurposeMainServerRequest(Get(HistoryLink(query))) {}
};

struct PostChatTextRequest final : GeneralPurposeMainServerRequest<ChatRestResponse> {
    explicit PostChatTextRequest(const ChatMessage& copy)
        : GeneralPurposeMainServerRequest(Post("/api/clan/chat/", TextBody(copy))) {}
};

struct PostChatStickerRequest final : GeneralPurposeMainServerRequest<ChatRestResponse> {
    PostChatStickerRequest(const ChatMessage& copy, const ChatStickerOption& sticker)
        : GeneralPurposeMainServerRequest(Post("/api/clan/chat/send-sticker/", StickerBody(copy, sticker))) {}
};

struct PatchChatTextRequest final : GeneralPurposeMainServerRequest<ChatRestResponse> {
    // An edit needs a confirmed message: value() throws if there is no server id yet.
    explicit PatchChatTextRequest(const ChatMessage& edited)
        : GeneralPurposeMainServerRequest(Patch(MessageLink(edited.serverMessageId.value()), TextBody(edited))) {}
};

struct DeleteChatRestRequest final : GeneralPurposeMainServerRequest<ChatRestEmptyResponse> {
    explicit DeleteChatRestRequest(const ChatServerMessageId& id)
        : GeneralPurposeMainServerRequest(Delete(MessageLink(id))) {}
};

struct ReportChatRestRequest final : GeneralPurposeMainServerRequest<ChatRestEmptyResponse> {
    explicit ReportChatRestRequest(const ChatServerMessageId& id)
        : GeneralPurposeMainServerRequest(Post(MessageLink(id) + "report-chat/")) {}
};

// Takes the mapper without using it, so that Submit can call both overloads alike.
ChatGatewayResult ResultOf(const ChatRestEmptyResponse&, const ChatRestMessageMapper&) {
    return {ChatGatewayResult::Outcome::Accepted};
}

// A reply that succeeded but cannot be read counts as failed, not refused, although the server may
// have carried out the change.
ChatGatewayResult ResultOf(const ChatRestResponse& response, const ChatRestMessageMapper& mapper) {
    try {
        std::optional<ChatMessage> message = mapper.Map(response.body);
        // A history page may skip a record that is not shown, but here the caller needs the
        // message. The check stands inside the try so that its error is logged and turned into a
        // result too.
        Expect(message, "The successful response used an unsupported message_type.");
        return {ChatGatewayResult::Outcome::Accepted, std::move(message)};
    } catch (const Error& failure) {
        Log::Error("[ClanChat] {}", failure.what());
        return {ChatGatewayResult::Outcome::Failed};
    }
}

}  // namespace

// The request is shared because its status is still needed after the sending. The type of its
// reply picks the ResultOf overload.
template <class Request>
Task<ChatGatewayResult> GeneralPurposeRestChatGateway::Submit(std::shared_ptr<Request> request) {
    const auto reply = co_await server::Send(request);
    if (reply) co_return ResultOf(*reply, mapper_);
    // Integer division keeps the first digit of the status: 404 gives 4 and is a refusal, while
    // 503 gives 5 and is a failure.
    const bool isRefused = request->GetLastStatus() / 100 == 4;
    co_return ChatGatewayResult{isRefused ? ChatGatewayResult::Outcome::Refused : ChatGatewayResult::Outcome::Failed};
}

Task<Result<ChatHistoryPage>> GeneralPurposeRestChatGateway::LoadHistoryAsync(ChatHistoryQuery query) {
    const auto request = std::make_shared<GetChatHistoryRequest>(query);
    const auto reply = co_await server::Send(request);
    if (!reply) co_return Failure{Format("The history request failed with status {}.", request->GetLastStatus())};
    try {
        // Counts the raw results, not the mapped messages. With a limit of 30, a page of 30
        // records of which 2 are skipped has 28 messages and is still full.
        const bool isFull = std::ssize(reply->body["results"].Items()) >= query.limit;
        co_return ChatHistoryPage{mapper_.MapHistory(reply->body, query.direction), isFull};
    } catch (const Error& failure) {
        // One broken record fails the whole page, with the mapper's own message as the reason.
        co_return Failure{failure.what()};
    }
}

Task<ChatGatewayResult> GeneralPurposeRestChatGateway::SendTextAsync(ChatMessage copy) {
    return Submit(std::make_shared<PostChatTextRequest>(copy));
}

Task<ChatGatewayResult> GeneralPurposeRestChatGateway::SendStickerAsync(ChatMessage copy, ChatStickerOption sticker) {
    return Submit(std::make_shared<PostChatStickerRequest>(copy, sticker));
}

Task<ChatGatewayResult> GeneralPurposeRestChatGateway::EditAsync(ChatMessage edited) {
    return Submit(std::make_shared<PatchChatTextRequest>(edited));
}

// Like a report, this is accepted on the request's success alone, while sending and editing also
// need a readable record in the reply.
Task<ChatGatewayResult> GeneralPurposeRestChatGateway::DeleteAsync(ChatServerMessageId id) {
    return Submit(std::make_shared<DeleteChatRestRequest>(id));
}

Task<ChatGatewayResult> GeneralPurposeRestChatGateway::ReportAsync(ChatServerMessageId id) {
    return Submit(std::make_shared<ReportChatRestRequest>(id));
}

}  // namespace dezaz::social::clanchat
