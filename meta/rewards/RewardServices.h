#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

class DailyRewardDataGetterRequestService final : public Object, public foundation::Service {
public:
    // The answer lands in the field DailyRewardDataCache.
    void SendDailyRewardDataGetterRequest(Action onSuccess, Action onFailure) {
        data::ReportOutcome(Load(), onSuccess, onFailure);
    }

private:
    Task<> Load();
};

// The reward packages that the server has granted to the player.
class PackageClaimerService final : public Object, public foundation::Service {
public:
    void GetRewardPackages(Action onComplete, Action onFail) { data::ReportOutcome(Load(), onComplete, onFail); }
    std::vector<JsonNode> GetAllUnclaimedPackages() const;

private:
    Task<> Load();

    JsonNode allOfPlayerPackages;
};

}  // namespace dezaz::meta
