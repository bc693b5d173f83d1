#include "server/support/HttpRequestHandler.h"

#include "engine/async/Promise.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/net/http/HttpClient.h"
#include "server/support/Redaction.h"

namespace dezaz::server {
namespace {

struct FailureStatus {
    int code;
    const char* name;
    const char* failureName;
};

FailureStatus StatusOfFailure(HttpFailure failure) {
    if (failure == HttpFailure::TimedOut) return {408, "RequestTimeout", "TimedOut"};
    if (failure == HttpFailure::HostNotResolved) return {404, "NotFound", "HostNotResolved"};
    return {417, "ExpectationFailed", failure == HttpFailure::TooLarge ? "TooLarge" : "Connection"};
}

UntypedHttpResponse ResponseOf(const HttpReply& reply) {
    if (reply.failure == HttpFailure::None) return {reply.status, reply.body};
    const FailureStatus status = StatusOfFailure(reply.failure);
    const std::string text = Format("Exception Sending Http Request: {} | {} | ", status.failureName, reply.error);
    Log::Error("{0} | {1} | StatusCode: {2}: {3}", "HttpRequestHandler", text, status.code, status.name);
    return {status.code, text};
}

// Headers are named only, since any of them may carry a service's credential.
std::string DescribeMessage(const HttpCall& message) {
    JsonNode headers = JsonNode::Array();
    for (const auto& [name, value] : message.headers) headers.Add(name);
    return JsonNode{{"Method", message.method},
                    {"RequestUri", RedactAddress(message.url)},
                    {"Headers", headers},
                    {"Content", RedactBody(message.body.value_or(""))}}
        .Dump();
}

}  // namespace

HttpCall HttpRequest::CreateRequestMessage(const std::string& baseURI) const {
    HttpCall message{.method = Method, .url = baseURI + Path};
    if (Body && Method != "GET") {
        message.body = Body->Dump();
        message.headers.Set("Content-Type", "application/json; charset=utf-8");
    }
    message.headers.SetAll(Headers);
    return message;
}

void UntypedHttpResponse::LogUnreadable(const std::type_info& responseType, const std::type_info& bodyType,
                                        std::string_view problem) const {
    Log::Error(
        "Parsing Server Response to Supposed ResponseBody Failed. ResponseType: {} | Supposed ResponseType: {} | {}",
        ReadableName(responseType), ReadableName(bodyType),
        Format("Raw Received Body: {0} | Exception: {1}", RedactBody(RawBody), RedactText(problem)));
}

Task<UntypedHttpResponse> HttpRequestHandler::SendHttpClientRequest(HttpCall message) const {
    const std::string description = DescribeMessage(message);
    Log::Info("HttpRequestHandler | Sending Request | Request: {}", description);
    const Promise<UntypedHttpResponse> promise;
    const auto complete = [promise, description](UntypedHttpResponse response) {
        const JsonNode summary{{"StatusCode", response.StatusCode}, {"RawBody", RedactBody(response.RawBody)}};
        Log::Info("HttpRequestHandler | Received Response | Response: {} |\nOriginal Request: {}", summary.Dump(),
                  description);
        promise.Resolve(std::move(response));
    };
    if (Device::Network().IsReachable()) {
        message.timeLimitSeconds = timeLimitSeconds;
        HttpClient::Send(std::move(message), [complete](const HttpReply& reply) { complete(ResponseOf(reply)); });
    } else {
        complete({503, "Skipping Sending the Request because of No Internet Connection on client/user side"});
    }
    return promise.GetTask();
}

}  // namespace dezaz::server
