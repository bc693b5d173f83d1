/*
 * Builds the paths and bodies of the lobby requests and reads their replies into plain records.
 * The kind of lobby, or a group id, picks between two sets of paths, while LobbyIn() evens out the
 * two shapes of reply, so that LobbyRecord serves them all.
 */
#include "meta/friendly/LobbyRequests.h"

#include "meta/matchentry/GameplayRequestsAndResponses.h"
#include "meta/matchentry/MatchTypeNames.h"

namespace dezaz::meta {

using server::GetBoolean;
using server::GetInt;
using server::GetString;
using server::Link;

namespace {

// The backend wants this id, whatever its list of types says.
constexpr int friendlyMatchType = 4;

// For {"lobby": {"id": 7}} this gives the inner object, for {"id": 7} the reply itself. The result
// is a reference into the reply, which must outlive it.
const JsonNode& LobbyIn(const JsonNode& reply) {
    return reply["lobby"].IsObject() ? reply["lobby"] : reply;
}

JsonNode TextList(const std::vector<std::string>& texts) {
    return JsonNode::Array({texts.begin(), texts.end()});
}

// The room's name is sent twice, as it is and as the uuid that BackendMatchId() makes of it, so
// both always stem from the same value.
JsonNode BodyOf(const NewLobby& lobby) {
    JsonNode body{{"match_type", friendlyMatchType},
                  {"owner", lobby.ownerID},
                  {"shared", lobby.isShared},
                  {"servers", TextList(lobby.servers)},
                  {"visibility", 0},
                  {"link", lobby.link},
                  {"name", lobby.name},
                  {"uuid", BackendMatchId(lobby.name)}};
    // Left out altogether for a private lobby. The same groupID picks the path in
    // CreateFriendlyLobbyRequest, so path and body agree.
    if (lobby.groupID) body.Set("group", *lobby.groupID);
    return body;
}

}  // namespace

GetFriendlyMatchTypesResponseData::GetFriendlyMatchTypesResponseData(const JsonNode& list)
    : GetMatchTypesResponseData(JsonNode()) {
    for (const JsonNode& type : list.Items()) {
        if (GetString(type, "name") != match_type_names::friendly) continue;
        friendlyMatchEntryCost = GetInt(type["entry_cost"], "amount");
        // A type without this ratio counts as 1.
        sharedRatio = GetInt(type, "shared_ratio", 1);
        // Takes the cost read above, so it has to come after it.
        ReadRewards(type, friendlyMatchEntryCost);
    }
}

LobbyRecord::LobbyRecord(const JsonNode& reply) {
    const JsonNode& node = LobbyIn(reply);
    lobbyID = GetInt(node, "id");
    // A group's lobby describes its owner in full.
    owner = node["owner"].IsObject() ? GetInt(node["owner"], "id") : GetInt(node, "owner");
    matchType = GetInt(node, "match_type");
    isShared = GetBoolean(node, "shared");
    lobbyName = GetString(node, "name");
    link = GetString(node, "link");
}

CanCreateFriendlyLobbyResponseData::CanCreateFriendlyLobbyResponseData(const JsonNode& node)
    : CanJoinResponseData(node), lobby(node) {
    // Only the key of each server is kept, in the order of the reply.
    for (const JsonNode& entry : node["servers"].Items()) allServers.push_back(GetString(entry, "server_key"));
}

CanCreateFriendlyLobbyRequest::CanCreateFriendlyLobbyRequest(bool shared)
    : GeneralPurposeMainServerRequest(
          Post(Link("/api/match/type/{}/can_create_friendly/", friendlyMatchType), {{"shared", shared}})) {}

CreateFriendlyLobbyRequest::CreateFriendlyLobbyRequest(const NewLobby& lobby)
    : GeneralPurposeMainServerRequest(Post(lobby.groupID ? "/api/group_lobby/" : "/api/lobby/", BodyOf(lobby))) {}

// The base reads the answer from inside the lobby object when there is one. The record gets the
// whole node, as it looks for that object by itself.
CanJoinFriendlyLobbyResponseData::CanJoinFriendlyLobbyResponseData(const JsonNode& node)
    : CanJoinResponseData(LobbyIn(node)), lobby(node) {}

// The two kinds differ in the HTTP method as well as in the path: GET for a group's lobby, POST
// for a private one.
CanJoinFriendlyLobbyRequest::CanJoinFriendlyLobbyRequest(SetupLobby kind, int lobbyID)
    : GeneralPurposeMainServerRequest(kind == SetupLobby::Group ? Get(Link("/api/group_lobby/{}/can_join/", lobbyID))
                                                                : Post(Link("/api/lobby/{}/can_join/", lobbyID))) {}

DeleteFriendlyLobbyRequest::DeleteFriendlyLobbyRequest(SetupLobby kind, int lobbyID)
    : GeneralPurposeMainServerRequest(Delete(kind == SetupLobby::Group ? Link("/api/group_lobby/{}/", lobbyID)
                                                                       : Link("/api/lobby/{}/", lobbyID))) {}

// Here the kind shows in the path only, and the lobby's id travels in the body.
CreateFriendlyMatchRequest::CreateFriendlyMatchRequest(SetupLobby kind, int lobbyID,
                                                       const std::vector<std::string>& allPlayersInLobby)
    : GeneralPurposeMainServerRequest(Post(kind == SetupLobby::Group ? "/api/match/group/" : "/api/match/friendly/",
                                           {{"lobby", lobbyID}, {"players", TextList(allPlayersInLobby)}})) {}

GetAllInvitationsResponse::GetAllInvitationsResponse(const JsonNode& list) {
    for (const JsonNode& entry : list.Items()) {
        const LobbyRecord lobby(entry["lobby"]);
        const JsonNode& inviter = entry["inviter"];
        // The values are given by position, so their order has to match the fields of
        // AddFriendDto: invitation, lobby, shared, owner, then the inviter's name and avatar.
        Invitations.push_back({GetInt(entry, "id"), lobby.lobbyID, lobby.isShared, lobby.owner,
                               GetString(inviter, "profile_name"), GetString(inviter["avatar"], "current")});
    }
}

}  // namespace dezaz::meta
