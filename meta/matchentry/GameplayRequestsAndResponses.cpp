#include "meta/matchentry/GameplayRequestsAndResponses.h"

#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {
namespace {

struct InGameKillResponseData {};
struct InGameKickResponseData {};

struct InGameKillRequest final : server::GeneralPurposeMainServerRequest<InGameKillResponseData> {
    InGameKillRequest(const std::string& matchId, const std::string& playerUUID)
        : GeneralPurposeMainServerRequest(
              Post(server::Link("/api/match/{}/kill/", matchId), {{"player_uuid", playerUUID}})) {}
};

struct InGameKickRequest final : server::GeneralPurposeMainServerRequest<InGameKickResponseData> {
    InGameKickRequest(const std::string& matchId, const std::string& playerUUID)
        : GeneralPurposeMainServerRequest(
              Post(server::Link("/api/match/{}/kick/", matchId), {{"player_uuid", playerUUID}})) {}
};

}  // namespace

void GameplayRequestsAndResponses::SendKillRequest(const std::string& matchId, const std::string& playerUUID,
                                                   Action onSuccess, Action onFail) {
    std::make_shared<InGameKillRequest>(matchId, playerUUID)
        ->SendRequest(server::IgnoringReply(std::move(onSuccess)), server::IgnoringReply(std::move(onFail)));
}

void GameplayRequestsAndResponses::SendKickRequest(const std::string& matchId, const std::string& playerUUID,
                                                   Action onSuccess, Action onFail) {
    std::make_shared<InGameKickRequest>(matchId, playerUUID)
        ->SendRequest(server::IgnoringReply(std::move(onSuccess)), server::IgnoringReply(std::move(onFail)));
}

}  // namespace dezaz::meta
