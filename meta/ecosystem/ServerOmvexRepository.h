#pragma once

#include "meta/ecosystem/OmvexRepository.h"

namespace dezaz::meta::ecosystem {

class ServerOmvexRepository final : public OmvexRepository {
public:
    Task<Result<Ecosystem>> GetEcosystem() override;
    Task<Result<LinkResult>> LinkAccount(int targetGameId, std::string targetAppId) override;
    Task<Result<std::vector<PendingReward>>> GetPendingRewards() override;
    Task<Result<std::vector<ClaimedReward>>> ClaimAll() override;
    Task<Result<std::vector<ClaimedReward>>> ClaimFrom(std::string sourceGamePrefix) override;

    // Empty when the server has refused nothing: the connection failed, or the reply could not be read.
    static std::string FriendlyLinkError(const std::string& errorBody);
};

}  // namespace dezaz::meta::ecosystem
