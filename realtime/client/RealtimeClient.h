#pragma once

#include <memory>

#include "engine/base/Object.h"
#include "realtime/client/Records.h"

namespace dezaz {
class JsonNode;
}

namespace dezaz::realtime {

class RequestChannel;

// The requests to the realtime service that need no standing socket. Its end drops the replies still due.
class RealtimeClient final : public Object {
public:
    RealtimeClient(const std::string& scheme, const std::string& host, int port, std::string serverKey);
    ~RealtimeClient() override;

    const std::string& Url() const { return url_; }

    // Creates the account when the device has none.
    void AuthenticateDevice(const std::string& deviceId, const std::string& username, Reply<Session> reply);
    // Goes out even when the client is destroyed right afterwards.
    void SessionLogout(const Session& session);
    void ListStorageObjects(const Session& session, const std::string& collection, int limit, const std::string& cursor,
                            Reply<StoredObjectPage> reply);

private:
    void Request(JsonNode request, Reply<JsonNode> reply);

    std::string url_;
    std::string serverKey_;
    std::unique_ptr<RequestChannel> channel_;
};

}  // namespace dezaz::realtime
