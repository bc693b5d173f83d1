#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"

namespace dezaz::server {

// Looks for another base address when the backend's host cannot be reached.
class ServerUriRetrieverService : public foundation::Service {
public:
    // None when there is no new one. A further lookup is made only after one that failed as a whole.
    virtual Task<std::optional<std::string>> GetNewAvailableUri() = 0;
};

// The configuration asset "FallbackAddresses".
struct FallbackAddresses {
    // Documents on other hosts, of the form {"service": "https://..."}.
    std::vector<std::string> fallbackUrls;
    // For development only: the address that is found receives the player's credentials.
    bool allowsPlainHttp = false;
};

class ServerUriRetrieverServiceImplementation final : public Object, public ServerUriRetrieverService {
public:
    explicit ServerUriRetrieverServiceImplementation(FallbackAddresses settings) : settings_(std::move(settings)) {}

    Task<std::optional<std::string>> GetNewAvailableUri() override;
    // Fetches all documents at once and takes the first useful one; fails when there is none.
    Task<std::string> GetNewUrlAsync() const;

    static std::string GetBaseUrl();
    static bool IsProductionEnvironment();

private:
    FallbackAddresses settings_;
    bool _fallbackTriedBefore = false;
};

}  // namespace dezaz::server
