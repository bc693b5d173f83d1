/*
 * Carries a request from its description to its answer. BuildAndSend turns the content into a
 * builder, lets the subclass hooks add to it, and sends it. The transport's reply comes back
 * through Succeed or Failure. A success is parsed by ReadReply and handed to
 * ManageSucceedResponse, and a reply that cannot be read ends in the failure callback instead. The
 * flag wasAnswered_ tells whether the caller has had an answer.
 */
#include "server/request/ServerRequest.h"

#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/ServerConnection.h"
#include "server/support/Redaction.h"

namespace dezaz::server {

ServerRequest::ServerRequest(RequestContent content) : content_(std::move(content)) {}

RequestContent ServerRequest::Get(std::string link) {
    return {HTTPRequestType::GET, std::move(link)};
}

RequestContent ServerRequest::Post(std::string link, JsonNode body) {
    return {HTTPRequestType::POST, std::move(link), std::move(body)};
}

RequestContent ServerRequest::Put(std::string link, JsonNode body) {
    return {HTTPRequestType::PUT, std::move(link), std::move(body)};
}

RequestContent ServerRequest::Patch(std::string link, JsonNode body) {
    return {HTTPRequestType::PATCH, std::move(link), std::move(body)};
}

RequestContent ServerRequest::Delete(std::string link, JsonNode body) {
    return {HTTPRequestType::DELETE, std::move(link), std::move(body)};
}

void ServerRequest::DumpRequestContentDirectly(JsonNode body, std::string url, HTTPRequestType reqType) {
    dump_ = RequestContent{reqType, std::move(url), std::move(body)};
}

RequestContent ServerRequest::OwnContent() {
    // The body is copied, so that what AddParametersToJsonObject adds does not pile up in content_
    // when the request is sent again.
    RequestContent content{GetRequestType(), GetLink(), content_.body};
    AddParametersToJsonObject(content.body);
    return content;
}

void ServerRequest::BuildAndSend() {
    // With dumped content OwnContent does not run, and so neither does AddParametersToJsonObject.
    const RequestContent content = dump_ ? *dump_ : OwnContent();
    // For NONE an existing builder is kept and used again; without one the check below fails.
    if (content.type != HTTPRequestType::NONE) {
        requestBuilder = CreateDefaultHttpRequest(content.type, content.body, content.link);
    }
    Expect(requestBuilder, "{} has no content to send", ReadableName(typeid(*this)));
    PopulateRequest(*requestBuilder);
    AddHeaderOrParameterToRequestBuilder();
    SetDefaultHeader();
    SendRequest();
}

void ServerRequest::SetDefaultHeader() {
    AddDefaultHeadersWithTokenTo(requestBuilder.value());
}

void ServerRequest::SendRequest() {
    // The captured self keeps the request alive until the reply arrives. Calling through the
    // member pointer still reaches a subclass's override of Succeed or Failure.
    const auto routeTo = [self = Shared(this)](auto entry) {
        return [self, entry](const std::string& response, int status) {
            // Set before routing, so that handlers and callbacks can already ask GetLastStatus.
            self->lastStatus_ = status;
            (*self.*entry)(response, status);
        };
    };
    foundation::ServiceLocator::Find<ServerConnection>().Request(requestBuilder.value().Build(),
                                                                 routeTo(&ServerRequest::Succeed),
                                                                 routeTo(&ServerRequest::Failure), progressCallback);
}

void ServerRequest::Succeed(const std::string& response, int) {
    ReadReply(response);
}

void ServerRequest::Failure(const std::string& response, int status) {
    ManageFailureResponse(response, status);
}

void ServerRequest::ManageFailureResponse(const std::string& response, int) {
    OnFailure(response);
}

// True means that ManageSucceedResponse returned without throwing, not that it reported a success.
bool ServerRequest::ReadReply(const std::string& response) {
    // Reset for each reply, since a mark left from an earlier send would make a reading error be
    // thrown on instead of reported.
    wasAnswered_ = false;
    try {
        // A request that does not read its body gets a null node without any parsing, so a
        // malformed body cannot make it fail.
        ManageSucceedResponse(response.empty() || !ReadsReplyBody() ? JsonNode()
                                                                    : std::move(*JsonNode::Parse(response)));
        return true;
    } catch (const std::exception& problem) {
        // Once the caller has had his answer, the problem is his own, and he must not hear of a failure as well.
        if (wasAnswered_) throw;
        Log::Error("[MainServerRequest]: The reply to {} could not be read: {}",
                   RedactAddress(requestBuilder->Build().url), RedactText(problem.what()));
    }
    // Callers log what they are given, and a success reply may hold credentials.
    OnFailure(JsonNode{{"code", "unreadable_reply"}}.Dump());
    return false;
}

void ServerRequest::OnFailure(const std::string& response) {
    // Marked before the call, so that an exception from the failure callback, when
    // ManageSucceedResponse led here, is passed on and does not cause a second failure.
    MarkAnswered();
    Call(onFailure_, response);
}

}  // namespace dezaz::server
