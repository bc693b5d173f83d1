/*
 * Sends one-off requests to the realtime service and turns the JSON results into records. Requests
 * share one channel, opened on demand and dropped once a successful reply leaves it idle; logging
 * out uses a channel of its own.
 */
#include "realtime/client/RealtimeClient.h"

#include "realtime/client/RequestChannel.h"

namespace dezaz::realtime {
namespace {

constexpr double clientLimitSeconds = 15;

Session ReadSession(const JsonNode& result) {
    // Filled by position, so the order must follow the members of Session.
    return {result["token"].AsString(), result["user_id"].AsString(), result["username"].AsString()};
}

StoredObjectPage ReadObjectPage(const JsonNode& result) {
    StoredObjectPage page{.cursor = result["cursor"].AsString()};
    for (const JsonNode& value : result["objects"].Items()) page.values.push_back(value.AsString());
    return page;
}

}  // namespace

RealtimeClient::RealtimeClient(const std::string& scheme, const std::string& host, int port, std::string serverKey)
    : url_(Format("{}://{}:{}/", scheme, host, port)), serverKey_(std::move(serverKey)) {}

// Defined here because the header only declares RequestChannel, and the unique_ptr needs the full
// type to delete it.
RealtimeClient::~RealtimeClient() = default;

void RealtimeClient::AuthenticateDevice(const std::string& deviceId, const std::string& username,
                                        Reply<Session> reply) {
    Request({{"type", "authenticate"}, {"server_key", serverKey_}, {"device_id", deviceId}, {"username", username}},
            ReadingWith(ReadSession, std::move(reply)));
}

void RealtimeClient::SessionLogout(const Session& session) {
    // A temporary channel keeps the message independent of channel_ and of the client's lifetime.
    RequestChannel(url_, clientLimitSeconds).Tell({{"type", "logout"}, {"token", session.token}});
}

void RealtimeClient::ListStorageObjects(const Session& session, const std::string& collection, int limit,
                                        const std::string& cursor, Reply<StoredObjectPage> reply) {
    Request({{"type", "list_objects"},
             {"token", session.token},
             {"collection", collection},
             {"limit", limit},
             {"cursor", cursor}},
            ReadingWith(ReadObjectPage, std::move(reply)));
}

void RealtimeClient::Request(JsonNode request, Reply<JsonNode> reply) {
    if (!channel_ || channel_->HasEnded()) channel_ = std::make_unique<RequestChannel>(url_, clientLimitSeconds);
    channel_->Request(std::move(request), [this, life = Life(), reply](const Result<JsonNode>& result) {
        // The reply goes first, so that the request for a next page finds the connection still open.
        Call(reply, result);
        // The reply may have destroyed the client, so life is tested before any member is touched.
        // After a failure the channel stays, and the next request replaces it if it has ended.
        if (life.IsAlive() && result && channel_->IsIdle()) channel_.reset();
    });
}

}  // namespace dezaz::realtime
