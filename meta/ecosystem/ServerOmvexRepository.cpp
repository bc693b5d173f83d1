/*
 * Implements the repository over the main server, with one small request type per endpoint that
 * fixes its path, body and response type. Each method sends its request and turns the reply into
 * either a plain value or a Failure with a message. Reward replies share RewardsOf, and only a
 * refused link has its message rewritten for the player.
 */
#include "meta/ecosystem/ServerOmvexRepository.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Strings.h"
#include "meta/ecosystem/OmvexResponses.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/Send.h"

namespace dezaz::meta::ecosystem {

namespace {

struct GetEcosystemRequest final : server::GeneralPurposeMainServerRequest<EcosystemResponse> {
    GetEcosystemRequest() : GeneralPurposeMainServerRequest(Get("/api/inter_app/ecosystem/")) {}
};

struct LinkAccountRequest final : server::GeneralPurposeMainServerRequest<LinkResponse> {
    LinkAccountRequest(int targetGame, const std::string& targetAppId)
        : GeneralPurposeMainServerRequest(
              Post("/api/inter_app/identity/link/", {{"target_game", targetGame}, {"target_app_id", targetAppId}})) {}
};

struct GetPendingRewardsRequest final : server::GeneralPurposeMainServerRequest<PendingRewardsResponse> {
    GetPendingRewardsRequest() : GeneralPurposeMainServerRequest(Get("/api/inter_app/cross_reward/pending/")) {}
};

struct ClaimAllRequest final : server::GeneralPurposeMainServerRequest<ClaimResponse> {
    // There is nothing to choose, so the body is an empty JSON object.
    ClaimAllRequest()
        : GeneralPurposeMainServerRequest(Post("/api/inter_app/cross_reward/claim-all/", JsonNode::Object())) {}
};

struct ClaimFromRequest final : server::GeneralPurposeMainServerRequest<ClaimResponse> {
    explicit ClaimFromRequest(const std::string& prefix)
        : GeneralPurposeMainServerRequest(
              Post("/api/inter_app/cross_reward/claim/", {{"source_game_prefix", prefix}})) {}
};

// Works for any response with a Rewards member and takes the result type from it, so pending and
// claimed rewards need no unwrapping of their own. A failure passes on its message unchanged.
template <class Response>
Task<Result<decltype(Response::Rewards)>> RewardsOf(Task<Result<Response>> sending) {
    const auto reply = co_await sending;
    if (!reply) co_return Failure{reply.Message()};
    co_return reply->Rewards;
}

}  // namespace

Task<Result<Ecosystem>> ServerOmvexRepository::GetEcosystem() {
    // The reply's games are joined with the player's own id, which comes from local data and is
    // read before the request goes out.
    const std::string selfId = data::Field<data::GameAppId>().value;
    const auto reply = co_await server::Send<GetEcosystemRequest>();
    if (!reply) co_return Failure{reply.Message()};
    co_return Ecosystem{selfId, reply->Games};
}

Task<Result<LinkResult>> ServerOmvexRepository::LinkAccount(int targetGameId, std::string targetAppId) {
    const auto reply = co_await server::Send<LinkAccountRequest>(targetGameId, targetAppId);
    // The failure message is expected to be the error body, which FriendlyLinkError parses. It may
    // come out empty, so a caller has to handle a Failure without text.
    if (!reply) co_return Failure{FriendlyLinkError(reply.Message())};
    co_return reply->Result;
}

Task<Result<std::vector<PendingReward>>> ServerOmvexRepository::GetPendingRewards() {
    return RewardsOf(server::Send<GetPendingRewardsRequest>());
}

Task<Result<std::vector<ClaimedReward>>> ServerOmvexRepository::ClaimAll() {
    return RewardsOf(server::Send<ClaimAllRequest>());
}

Task<Result<std::vector<ClaimedReward>>> ServerOmvexRepository::ClaimFrom(std::string sourceGamePrefix) {
    return RewardsOf(server::Send<ClaimFromRequest>(sourceGamePrefix));
}

// {"detail":"Taken"} gives "Taken", and an object with a blank or absent detail gives idNotFound.
// Text that is not JSON, or the code "unreadable_reply", gives an empty string.
std::string ServerOmvexRepository::FriendlyLinkError(const std::string& errorBody) {
    const auto refusal = JsonNode::Parse(errorBody);
    // The parse has to be checked first, as the code can only be read from a parsed body.
    if (!refusal || (*refusal)["code"].AsString() == "unreadable_reply") return {};
    const std::string& detail = (*refusal)["detail"].AsString();
    return IsBlank(detail) ? idNotFound : detail;
}

}  // namespace dezaz::meta::ecosystem
