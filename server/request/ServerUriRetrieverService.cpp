/*
 * Looks for another base address in the configured fallback documents. GetNewAvailableUri is the
 * guarded entry: it awaits GetNewUrlAsync and compares the find with the address in use.
 * GetNewUrlAsync sends its requests together, and their replies share one promise and one
 * countdown, so the first good reply settles it, or the last one when all are bad.
 */
#include "server/request/ServerUriRetrieverService.h"

#include "engine/async/Promise.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/net/http/HttpClient.h"
#include "engine/net/http/Url.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/ServerConnection.h"

namespace dezaz::server {

REFLECT(FallbackAddresses, fallbackUrls, allowsPlainHttp)

namespace {

constexpr double fallbackTimeLimitSeconds = 3;
constexpr size_t maxFallbackDocumentSize = 64 * 1024;
constexpr const char* allFallbacksFailed = "All fallback URLs failed";

// One member that is not a string disqualifies the whole document, even if its "service" entry is
// good. An address with a query or a user part is refused as well.
std::optional<std::string> ServiceAddressIn(const HttpReply& reply, bool allowsPlainHttp) {
    const JsonNode document = JsonNode::Parse(reply.body).ValueOr({});
    for (const auto& [key, value] : document.Members()) {
        if (!value.IsString()) return std::nullopt;
    }
    std::string address = Trim(document["service"].AsString());
    const std::optional<Url> url = Url::Parse(address);
    if (!reply.Succeeded() || !url || !url->user.empty() || address != Url::WithoutQuery(address)) return std::nullopt;
    if (url->scheme != "https" && !(allowsPlainHttp && url->scheme == "http")) return std::nullopt;
    // Every request's link begins with a slash of its own.
    while (address.ends_with('/')) address.pop_back();
    return address;
}

}  // namespace

Task<std::optional<std::string>> ServerUriRetrieverServiceImplementation::GetNewAvailableUri() {
    // Set before the first await, so a second call made while the lookup is still running gets
    // none at once instead of starting another.
    if (std::exchange(_fallbackTriedBefore, true)) {
        Log::Error("Fallback already attempted and failed.");
        co_return std::nullopt;
    }
    const std::string current = GetBaseUrl();
    try {
        const std::string found = co_await GetNewUrlAsync();
        if (!EqualsIgnoringCase(found, current)) co_return found;
        Log::Error("Fallback URL is same as current. Abort.");
    } catch (const Error& failure) {
        Log::Error("All fallback URLs failed: {}", failure.what());
        // Cleared here alone: after a found address, or one equal to the current, the flag stays
        // set.
        _fallbackTriedBefore = false;
    }
    co_return std::nullopt;
}

Task<std::string> ServerUriRetrieverServiceImplementation::GetNewUrlAsync() const {
    const Promise<std::string> result;
    // Starts at the full count before the first send, so an early failure cannot bring it to zero
    // too soon.
    const auto pendingCount = std::make_shared<size_t>(settings_.fallbackUrls.size());
    // With an empty list no callback would run, and the awaiting caller would wait for ever.
    if (*pendingCount == 0) result.Reject(allFallbacksFailed);
    for (const std::string& url : settings_.fallbackUrls) {
        HttpClient::Send(
            {.url = url, .timeLimitSeconds = fallbackTimeLimitSeconds, .maxReplySize = maxFallbackDocumentSize},
            [result, pendingCount, allowsPlainHttp = settings_.allowsPlainHttp](const HttpReply& reply) {
                // Good replies leave the count alone, so one good reply among three stops it at 1
                // and Reject is not reached.
                if (const auto address = ServiceAddressIn(reply, allowsPlainHttp)) {
                    result.Resolve(*address);
                } else if (--*pendingCount == 0) {
                    result.Reject(allFallbacksFailed);
                }
            });
    }
    return result.GetTask();
}

std::string ServerUriRetrieverServiceImplementation::GetBaseUrl() {
    return foundation::ServiceLocator::Find<ServerConnection>().GetBaseUrl();
}

bool ServerUriRetrieverServiceImplementation::IsProductionEnvironment() {
    const std::string url = ToLower(GetBaseUrl());
    return !Contains(url, "stage") && !Contains(url, "dev") && !Contains(url, "stg");
}

class ServerUriRetriever_ServiceInstaller final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override {
        // Without the asset the list is empty, and a lookup fails at once.
        const auto settings = Resources::Load<FallbackAddresses>("Configuration/FallbackAddresses");
        RegisterService(
            std::make_shared<ServerUriRetrieverServiceImplementation>(settings ? *settings : FallbackAddresses()));
    }
};
REGISTER_INSTALLER(ServerUriRetriever_ServiceInstaller)

}  // namespace dezaz::server
