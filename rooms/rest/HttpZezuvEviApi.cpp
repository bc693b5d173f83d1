/*
 * Sends an ApiCall over HTTP and turns the reply into an ApiResult. CreateRequest builds the URL,
 * headers and body, the client sends them, and BuildResult sorts the reply into success, refusal
 * or unreadable.
 */
#include "rooms/rest/HttpZezuvEviApi.h"

#include "engine/base/Log.h"
#include "server/request/NodeJsonExtention.h"
#include "server/support/Redaction.h"

namespace dezaz::rooms {
namespace {

ApiResult<JsonNode> BuildResult(const HttpReply& reply) {
    if (Log::IsTracing()) Log::Info("Status Code : {} | {}", reply.status, server::RedactBody(reply.body));
    // Also catches status 0, which stands for no answer at all.
    if (reply.status < 200 || reply.status > 299) {
        std::string message = HttpZezuvEviApi::ExtractErrorMessage(reply.body);
        Log::Warning("Request failed with status code {} | {}", reply.status, server::RedactBody(reply.body));
        return ApiResult<JsonNode>::Fail(reply.status, std::move(message));
    }
    // An empty body is read as JSON null, so a bare 204 is a success without Data and not a parse
    // error.
    Result<JsonNode> json = JsonNode::Parse(IsBlank(reply.body) ? "null" : reply.body);
    if (!json) {
        Log::Warning("Request failed with this error {}", json.Message());
        // Reported as status 500, although the server answered with a 2xx.
        return ApiResult<JsonNode>::Unreadable(json.Message());
    }
    return ApiResult<JsonNode>::Ok(json->IsNull() ? std::nullopt : std::optional(std::move(*json)), reply.status);
}

}  // namespace

// Trailing slashes are cut, since "/api/" is appended later: "host//" becomes "host". With nothing
// but slashes, npos + 1 wraps to 0 and the base is empty.
HttpZezuvEviApi::HttpZezuvEviApi(std::shared_ptr<IHttpClient> http, std::string_view baseUrl, std::string token)
    : http_(std::move(http)),
      baseUrl_(baseUrl.substr(0, baseUrl.find_last_not_of('/') + 1)),
      token_(std::move(token)) {}

std::string HttpZezuvEviApi::ExtractErrorMessage(const std::string& body) {
    if (IsBlank(body)) return {};
    const JsonNode json = JsonNode::Parse(body).ValueOr({});
    for (const char* key : {"detail", "message", "error"}) {
        if (std::string text = server::TextFormOf(json[key]); !IsBlank(text)) return text;
    }
    // Catches errors listed by field: {"name":["Too long"]} gives "Too long".
    for (const auto& [key, value] : json.Members()) {
        if (!IsBlank(value.AsString())) return value.AsString();
        for (const JsonNode& item : value.Items()) {
            if (std::string text = server::TextFormOf(item); !IsBlank(text)) return text;
        }
    }
    return body;
}

Reply<JsonNode> HttpZezuvEviApi::Send(ApiCall call) {
    Log::Trace("route : {} | body : {}", call.Path(), server::RedactJson(call.body).Dump());
    co_return BuildResult(co_await http_->SendAsync(CreateRequest(call)));
}

HttpCall HttpZezuvEviApi::CreateRequest(const ApiCall& call) const {
    HttpCall request{.method = std::string(call.Method()), .url = baseUrl_ + "/api/" + call.Path()};
    request.headers.Set("Authorization", "Bearer " + token_);
    request.headers.Set("Content-Type", "application/json");
    // Whatever is not "en" asks for Persian first.
    request.headers.Set("Accept-Language", EqualsIgnoringCase(preferredLanguage, "en") ? "en,fa;q=0.9" : "fa,en;q=0.9");
    if (!call.body.IsNull()) request.body = call.body.Dump();
    return request;
}

}  // namespace dezaz::rooms
