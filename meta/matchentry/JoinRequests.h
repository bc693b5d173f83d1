#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

// Where a classic match and its voice run. It holds keys, and must never be logged.
struct MatchServers {
    explicit MatchServers(const JsonNode& servers);

    // Into the data store, from which the next gameplay session takes them.
    void Store() const;

    std::string nakamaIP;
    std::string nakamaServerKey;
    int nakamaPort = 0;
    std::string scheme;
    bool vivoxActive = false;
    std::string vivoxServerURI;
    std::string vivoxIssuer;
    std::string vivoxDomain;
    std::string vivoxSecretKey;
    bool photonVoiceActive = false;
    std::string photonVoiceUrl;
    int photonVoicePort = 0;

private:
    void ReadSetting(std::string_view serverType, std::string_view name, const JsonNode& config);
};

// The answer to "may I join, rejoin or watch?", and also what a refusal's body says.
struct CanJoinResponseData : server::IData {
    explicit CanJoinResponseData(const JsonNode& node);

    // An empty list of servers is a yes too.
    bool canJoin;
    MatchServers servers;
    std::string code;
    // Unix seconds; each only with the refusal of a banned player.
    std::optional<std::int64_t> unblockTime;
    std::optional<std::int64_t> godUnblockTime;
    std::string godBlockReason;
};
using CanJoinAsSpectatorResponseData = CanJoinResponseData;
using CanRejoinResponseData = CanJoinResponseData;

using JoinRequest = server::GeneralPurposeMainServerRequest<CanJoinResponseData>;

struct CanJoinRequest final : JoinRequest {
    explicit CanJoinRequest(int matchTypeID)
        : JoinRequest(Get(server::Link("/api/match/type/{}/can_join/", matchTypeID))) {}
};

struct CanJoinGodRequest final : JoinRequest {
    explicit CanJoinGodRequest(int matchTypeID)
        : JoinRequest(Get(server::Link("/api/match/type/{}/can_join_god/", matchTypeID))) {}
};

struct CanRejoinRequest final : JoinRequest {
    explicit CanRejoinRequest(const std::string& lastMatchID)
        : JoinRequest(Post(server::Link("/api/match/{}/re_join/", lastMatchID))) {}
};

struct CanJoinAsSpectatorRequest final : JoinRequest {
    explicit CanJoinAsSpectatorRequest(const std::string& matchUuid)
        : JoinRequest(Post(server::Link("/api/match/{}/can_spectate/", matchUuid))) {}
};

}  // namespace dezaz::meta
