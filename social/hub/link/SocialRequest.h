/*
 * Gives a request to the main server a typed reply. MakeRequest pairs an endpoint with a plain
 * function that reads the body, and MakeCommand is for endpoints whose body is ignored. Send then
 * starts the request and passes the value, or the raw text of a failure, to one of two callbacks.
 */
#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"
#include "social/hub/link/ReplyReading.h"

namespace dezaz::social {

// An endpoint, and how its reply is read. Without a reader the body does not matter.
template <class Reply>
class SocialRequest final : public server::GeneralPurposeMainServerRequest<std::optional<Reply>> {
public:
    using Reader = Reply (*)(const JsonNode&);

    SocialRequest(server::RequestContent content, Reader read)
        : server::GeneralPurposeMainServerRequest<std::optional<Reply>>(std::move(content)), read_(read) {}

    void Send(Callback<const Reply&> onComplete, Callback<const std::string&> onFail) {
        // The dereference relies on ManageSucceedResponse, which hands on a Reply even without a
        // reader.
        this->SendRequest([onComplete](const std::optional<Reply>& reply) { Call(onComplete, *reply); },
                          std::move(onFail));
    }

private:
    // The reader runs before OnSucceed is entered, so when it throws, onComplete never sees a
    // half-read reply.
    void ManageSucceedResponse(const JsonNode& node) override { this->OnSucceed(read_ ? read_(node) : Reply()); }
    bool ReadsReplyBody() const override { return read_ != nullptr; }

    Reader read_;
};

struct Unread {};

template <class Reply>
auto MakeRequest(server::HTTPRequestType type, std::string link, Reply (*read)(const JsonNode&),
                 JsonNode body = JsonNode::Object()) {
    // The request is returned unsent, so that the caller can add specific errors before Send.
    return std::make_shared<SocialRequest<Reply>>(server::RequestContent{type, std::move(link), std::move(body)}, read);
}

inline auto MakeCommand(server::HTTPRequestType type, std::string link, JsonNode body = JsonNode::Object()) {
    return MakeRequest<Unread>(type, std::move(link), nullptr, std::move(body));
}

// For a callback that does not care what the reply says.
inline auto Plainly(Action action) {
    return [action = std::move(action)](const auto&) { Call(action); };
}

}  // namespace dezaz::social
