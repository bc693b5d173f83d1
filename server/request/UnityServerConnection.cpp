/*
 * Turns an HTTPRequest into an HttpCall, sends it and sorts the reply into the success or the
 * failure callback. PlainCall fills in address, headers and time limit, and VerbCall adds method,
 * body and query for Request. Pictures and sounds go from PlainCall through DownloadAsset, which
 * also decodes them. The time limit taken from the store is global and applies to all connections,
 * while defaultTimeout belongs to one.
 */
#include "server/request/UnityServerConnection.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/gfx/Texture.h"
#include "engine/net/http/HttpClient.h"
#include "engine/reflect/Reflect.h"
#include "server/request/ErrorData.h"
#include "server/request/ServerRequest.h"
#include "server/support/Redaction.h"

namespace dezaz::server {

REFLECT(ClientErrorData, url, lastUrl, requestBody, lastRequestBody, response, lastResponse, gamePage, playerId, ip,
        requestNumber)
REFLECT(ErrorData, clientData, sendData, response, stackTrace, message, url, error, statusCode)
REFLECT(UnityServerConnection, defaultTimeout)

namespace {

constexpr int noContentStatus = 204;

// The -1 means that no limit has been taken from the store yet; PlainCall then falls back to
// defaultTimeout.
struct ServerTimeLimit {
    int serverTimeoutTime = -1;
};

// Logs the failed exchange and returns its text for the failure callback.
std::string ReportFailedExchange(const std::string& address, const HttpReply& reply) {
    Log::Info("{}", reply.error);
    ErrorData record{.url = address, .error = reply.error, .statusCode = reply.status};
    const bool isUnreachable = reply.failure == HttpFailure::HostNotResolved;
    // These two failures give the caller a fixed text in place of the reply's body.
    if (isUnreachable || reply.failure == HttpFailure::TimedOut) {
        record.message = isUnreachable ? "host unreachable" : "time out";
        Log::Error("[SERVER ERROR]:{}", ToJson(record).Dump());
        return std::string(isUnreachable ? hostUnreachableText : timeoutText);
    }
    record.message = "custom log";
    // Redacted for the log alone; the caller receives the body as it came.
    record.response = RedactBody(reply.body);
    Log::Warning("[SERVER ERROR]:{}", ToJson(record).Dump());
    return reply.body;
}

template <class Asset>
void DownloadAsset(HttpCall call, Callback<const Asset&> onSuccess, ReplyCallback onFailure) {
    // Taken before the call is moved into Send; the callback keeps its own copy.
    const std::string address = RedactAddress(call.url);
    Log::Info("[UnityServerConnection]: {}", address);
    HttpClient::Send(std::move(call), [=](const HttpReply& reply) {
        // A reply that arrives well but cannot be decoded counts as a failure too, so onFailure
        // may receive the status of a successful exchange.
        const Result<Asset> asset = reply.Succeeded() ? Asset::Decode(reply.body) : Failure{reply.error};
        if (asset) {
            Log::Info("[UnityServerConnection]: {0} -> {1}", address, reply.status);
            Call(onSuccess, *asset);
        } else {
            Log::Error("[UnityServerConnection]: {} -> {}", address, asset.Message());
            Call(onFailure, asset.Message(), reply.status);
        }
        Log::Info("DisposeBUG Disposing a request");
    });
}

}  // namespace

void UnityServerConnection::Request(const HTTPRequest& request, ReplyCallback onSuccess, ReplyCallback onFailure,
                                    Callback<int> downloadProgress) const {
    const HTTPRequestType type = request.requestType;
    // Neither callback runs for these two types; pictures go through RequestGetTexture.
    if (type == HTTPRequestType::GET_IMAGE || type == HTTPRequestType::NONE) return;
    // Type and url are copied, since the request is borrowed and may be gone when the reply comes.
    auto handleResponse = [type, url = request.url, onSuccess = std::move(onSuccess),
                           onFailure = std::move(onFailure)](const HttpReply& reply) {
        if (!reply.Succeeded()) return Call(onFailure, ReportFailedExchange(RedactAddress(url), reply), reply.status);
        // A deletion reports an empty text and 204 whatever success the backend answered with, so
        // a 200 with a body looks the same to the caller.
        if (type == HTTPRequestType::DELETE) return Call(onSuccess, "", noContentStatus);
        Call(onSuccess, reply.body, reply.status);
    };
    HttpClient::Send(VerbCall(request), std::move(handleResponse), std::move(downloadProgress));
}

void UnityServerConnection::RequestGetTexture(const HTTPRequest& request, Callback<const Texture&> onSuccess,
                                              ReplyCallback onFailure) const {
    // PlainCall leaves out parameters and body, so the url must already hold its query.
    DownloadAsset<Texture>(PlainCall(request), std::move(onSuccess), std::move(onFailure));
}

void UnityServerConnection::RequestGetSound(const HTTPRequest& request, Callback<const AudioClip&> onSuccess,
                                            Callback<const std::string&> onFailure) const {
    DownloadAsset<AudioClip>(PlainCall(request), std::move(onSuccess),
                             [onFailure](const std::string& error, int) { Call(onFailure, error); });
}

std::string UnityServerConnection::FormatedParameters(const NamedTexts& parameters) {
    std::string query;
    for (const auto& [key, value] : parameters) query += Format("{}{}={}", query.empty() ? '?' : '&', key, value);
    return query;
}

// Copies the value once: a later change of the field needs another call, and calls already built
// keep their limit.
void UnityServerConnection::UpdateTimeoutValue() {
    Global<ServerTimeLimit>().serverTimeoutTime = data::Field<data::ServerTimeoutValue>().value;
}

HttpCall UnityServerConnection::PlainCall(const HTTPRequest& request) const {
    const int serverTimeout = Global<ServerTimeLimit>().serverTimeoutTime;
    // A stored 45 gives 45 seconds; 0 or -1 gives defaultTimeout.
    const double timeOut = serverTimeout > 0 ? serverTimeout : defaultTimeout;
    return {.url = request.url, .headers = request.headers, .timeLimitSeconds = timeOut};
}

HttpCall UnityServerConnection::VerbCall(const HTTPRequest& request) const {
    HttpCall call = PlainCall(request);
    switch (request.requestType) {
        // POST, UPLOAD, PUT and PATCH leave the query parameters out of the url.
        case HTTPRequestType::POST:
        case HTTPRequestType::UPLOAD:
            call.method = "POST";
            call.body = request.requestType == HTTPRequestType::UPLOAD ? request.files : request.body;
            break;
        // The backend knows no PATCH.
        case HTTPRequestType::PUT:
        case HTTPRequestType::PATCH:
            call.method = "PUT";
            call.body = request.body;
            break;
        case HTTPRequestType::DELETE:
            call.method = "DELETE";
            if (!request.bodies.empty()) call.body = request.body;
            [[fallthrough]];
        // DELETE arrives here with its method set, while other types keep HttpCall's own. The pair
        // page=2 adds "?page=2" to the url.
        default: call.url += FormatedParameters(request.parameters);
    }
    return call;
}

}  // namespace dezaz::server
