/*
 * Declares a type for each kind of ecosystem reply, built directly from the JSON and holding the
 * parsed records by value, so that they do not depend on the reply afterwards.
 */
#pragma once

#include "meta/ecosystem/EcosystemRecords.h"

namespace dezaz {
class JsonNode;
}  // namespace dezaz

namespace dezaz::meta::ecosystem {

struct EcosystemResponse {
    explicit EcosystemResponse(const JsonNode& reply);
    std::vector<Game> Games;
};

struct LinkResponse {
    explicit LinkResponse(const JsonNode& reply);
    LinkResult Result;
};

struct PendingRewardsResponse {
    explicit PendingRewardsResponse(const JsonNode& reply);
    std::vector<PendingReward> Rewards;
};

struct ClaimResponse {
    explicit ClaimResponse(const JsonNode& reply);
    std::vector<ClaimedReward> Rewards;
};

}  // namespace dezaz::meta::ecosystem
