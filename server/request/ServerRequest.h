#pragma once

#include <optional>

#include "engine/base/Action.h"
#include "server/request/BaseRequest.h"
#include "server/request/RequestContent.h"

namespace dezaz::server {

// Receives the raw reply, or one of the two texts below.
using FailureCallback = Callback<const std::string&>;

inline constexpr std::string_view hostUnreachableText = "hostUnreachable";
inline constexpr std::string_view timeoutText = "timeout";

// Lets an action, which may be empty, serve as either callback of a request.
inline auto IgnoringReply(Action action) {
    return [action = std::move(action)](const auto&) { Call(action); };
}

// All of MainServerRequest<T> that does not depend on T, so that it is compiled once.
// A request is made by std::make_shared and keeps itself until its reply has been routed.
class ServerRequest : public BaseRequest {
public:
    // From now on every send uses these in place of the request's own link, type and body.
    void DumpRequestContentDirectly(JsonNode body, std::string url, HTTPRequestType reqType);
    void SetProgressCallback(Callback<int> progress) { progressCallback = std::move(progress); }
    const FailureCallback& GetOnFailed() const { return onFailure_; }
    // The HTTP status of the latest reply; 0 when none came.
    int GetLastStatus() const { return lastStatus_; }

    virtual std::string GetLink() const { return content_.link; }
    virtual HTTPRequestType GetRequestType() const { return content_.type; }

    bool hasLoading = true;

protected:
    explicit ServerRequest(RequestContent content = {});

    static RequestContent Get(std::string link);
    static RequestContent Post(std::string link, JsonNode body = JsonNode::Object());
    static RequestContent Put(std::string link, JsonNode body = JsonNode::Object());
    static RequestContent Patch(std::string link, JsonNode body = JsonNode::Object());
    static RequestContent Delete(std::string link, JsonNode body = JsonNode::Object());

    // Called at every send, in this order.
    virtual void AddParametersToJsonObject(JsonNode& /*jsonObject*/) {}
    virtual void PopulateRequest(HTTPRequestBuilder& /*builder*/) {}
    virtual void AddHeaderOrParameterToRequestBuilder() {}
    virtual void SetDefaultHeader();
    virtual void SendRequest();

    virtual void Succeed(const std::string& response, int responseCode);
    virtual void Failure(const std::string& response, int status);
    // The node is null for an empty body. Throwing before OnSucceed makes the request fail.
    virtual void ManageSucceedResponse(const JsonNode& node) = 0;
    virtual void ManageFailureResponse(const std::string& response, int status);
    virtual bool ReadsReplyBody() const = 0;

    void BuildAndSend();
    // Returns false when the reply could not be read; the failure callback has then run.
    bool ReadReply(const std::string& response);
    void SetOnFailure(FailureCallback onFailure) { onFailure_ = std::move(onFailure); }
    void OnFailure(const std::string& response);
    void SetLastStatus(int status) { lastStatus_ = status; }
    void MarkAnswered() { wasAnswered_ = true; }
    const RequestContent& Content() const { return content_; }

    // Of the latest send.
    std::optional<HTTPRequestBuilder> requestBuilder;

private:
    RequestContent OwnContent();

    RequestContent content_;
    std::optional<RequestContent> dump_;
    FailureCallback onFailure_;
    Callback<int> progressCallback;
    int lastStatus_ = 0;
    bool wasAnswered_ = false;
};

}  // namespace dezaz::server
