/*
 * Declares a repository that answers from two lists in memory. Both ways of claiming lead to one
 * private method and differ only in the filter they pass.
 */
#pragma once

#include "engine/base/Object.h"
#include "meta/ecosystem/OmvexRepository.h"

namespace dezaz::devtools {

// Five made-up games and four waiting rewards. Links and claims last as long as the instance.
class MockOmvexRepository final : public Object, public meta::ecosystem::OmvexRepository {
public:
    using ClaimedRewards = std::vector<meta::ecosystem::ClaimedReward>;

    MockOmvexRepository();

    Task<Result<meta::ecosystem::Ecosystem>> GetEcosystem() override;
    // Fails with idNotFound if the id is malformed.
    Task<Result<meta::ecosystem::LinkResult>> LinkAccount(int targetGameId, std::string targetAppId) override;
    Task<Result<std::vector<meta::ecosystem::PendingReward>>> GetPendingRewards() override;
    Task<Result<ClaimedRewards>> ClaimAll() override { return Claim(std::nullopt); }
    Task<Result<ClaimedRewards>> ClaimFrom(std::string sourceGamePrefix) override { return Claim(sourceGamePrefix); }

private:
    Task<Result<ClaimedRewards>> Claim(std::optional<std::string> onlyFrom);

    // Filled in the constructor; linking changes its entries but not their number.
    std::vector<meta::ecosystem::Game> games_;
    // Only shrinks after construction, as claims take rewards out.
    std::vector<meta::ecosystem::PendingReward> pending_;
};

}  // namespace dezaz::devtools
