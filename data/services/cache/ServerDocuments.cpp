/*
 * Fetches JSON documents from the backend, answering from the version cache where it can.
 * FetchList and FetchObject differ only in the shape they demand; FetchDocument tries the cache,
 * then sends the request, checks the shape and stores the reply. Failures travel as errors through
 * the awaited tasks, and ReportOutcome turns them into callbacks.
 */
#include "data/services/cache/ServerDocuments.h"

#include "data/services/cache/FeatureVersionContainerService.h"
#include "engine/base/Log.h"
#include "server/request/GeneralRequest.h"
#include "server/request/Send.h"
#include "server/support/Redaction.h"

namespace dezaz::data {
namespace {

Task<JsonNode> RequestDocument(std::string link) {
    const auto request = std::make_shared<server::GeneralRequest>();
    request->DumpRequestContentDirectly(JsonNode::Object(), link, server::HTTPRequestType::GET);
    const auto reply = co_await server::Send(request);
    // The message may reach the log through ReportOutcome, so it leaves out the link's query and
    // redacts the reply's body.
    Expect(reply, "GET {} failed: {}", Url::WithoutQuery(link), server::RedactBody(reply.Message()));
    co_return reply->response;
}

Task<JsonNode> FetchDocument(std::string link, JsonNode::Kind shape, std::optional<FeatureConfigType> cachedAs) {
    const auto cached = cachedAs ? FeatureConfigs().GetCurrent<JsonNode>(*cachedAs) : std::nullopt;
    // A cached document of another shape is passed over and fetched anew.
    if (cached && cached->GetKind() == shape) co_return *cached;

    JsonNode document = co_await RequestDocument(link);
    // Checked before storing, so that a reply of the wrong shape does not enter the cache.
    Expect(document.GetKind() == shape, "GET {} was answered in an unexpected shape", Url::WithoutQuery(link));
    if (cachedAs) FeatureConfigs().CacheFeatureConfig(*cachedAs, document);
    co_return document;
}

}  // namespace

Task<JsonNode> FetchList(std::string link, std::optional<FeatureConfigType> cachedAs) {
    return FetchDocument(std::move(link), JsonNode::Kind::Array, cachedAs);
}

Task<JsonNode> FetchObject(std::string link, std::optional<FeatureConfigType> cachedAs) {
    return FetchDocument(std::move(link), JsonNode::Kind::Object, cachedAs);
}

Task<> ReportOutcome(Task<> work, Action onSuccess, Action onFailure) {
    try {
        co_await work;
    } catch (const Error& failure) {
        Log::Warning("{}", failure.what());
        Call(onFailure);
        co_return;
    }
    // Stands outside the try block: an Error thrown by onSuccess is not taken for a failure of the
    // work and does not call onFailure as well.
    Call(onSuccess);
}

}  // namespace dezaz::data
