#pragma once

#include "engine/async/Task.h"
#include "engine/base/Result.h"
#include "meta/ecosystem/EcosystemRecords.h"

namespace dezaz::meta::ecosystem {

class OmvexRepository {
public:
    static constexpr const char* idNotFound = "این آیدی پیدا نشد.";

    virtual ~OmvexRepository() = default;

    virtual Task<Result<Ecosystem>> GetEcosystem() = 0;
    // Also replaces a link. A refusal's message is for the player; any other failure has none.
    virtual Task<Result<LinkResult>> LinkAccount(int targetGameId, std::string targetAppId) = 0;
    virtual Task<Result<std::vector<PendingReward>>> GetPendingRewards() = 0;
    virtual Task<Result<std::vector<ClaimedReward>>> ClaimAll() = 0;
    virtual Task<Result<std::vector<ClaimedReward>>> ClaimFrom(std::string sourceGamePrefix) = 0;
};

}  // namespace dezaz::meta::ecosystem
