/*
 * Pairs each backend call about lobbies and invitations with the record that its reply is read
 * into. A request fixes its path and body in its constructor, so a caller has only to create and
 * send it. The response types take the JSON node in their own constructors, which is where
 * differences between replies are evened out.
 */
#pragma once

#include "meta/friendly/AddFriendDto.h"
#include "meta/friendly/SetupLobby.h"
#include "meta/matchentry/GetMatchTypesRequest.h"
#include "meta/matchentry/JoinRequests.h"

// A group's lobby has paths of its own, and nearly the same records.
namespace dezaz::meta {

// The response type is the template argument. Constructors of the derived requests can name the
// base simply as GeneralPurposeMainServerRequest, without repeating that argument.
template <class Response>
using LobbyRequest = server::GeneralPurposeMainServerRequest<Response>;

// Only the figures of the friendly type.
struct GetFriendlyMatchTypesResponseData final : GetMatchTypesResponseData {
    explicit GetFriendlyMatchTypesResponseData(const JsonNode& list);
};

struct GetFriendlyMatchTypesRequest final : LobbyRequest<GetFriendlyMatchTypesResponseData> {
    GetFriendlyMatchTypesRequest() : GeneralPurposeMainServerRequest(Get("/api/match/type/")) {}
};

// A lobby as the backend keeps it, bare or under the key "lobby".
struct LobbyRecord {
    explicit LobbyRecord(const JsonNode& reply);

    int lobbyID = 0;
    int owner = 0;
    int matchType = 0;
    bool isShared = false;
    // The id of its room on the realtime service.
    std::string lobbyName;
    // Lets anybody in, so it must not be logged.
    std::string link;
};

struct CanCreateFriendlyLobbyResponseData : CanJoinResponseData {
    explicit CanCreateFriendlyLobbyResponseData(const JsonNode& node);

    // The server_key of each entry under "servers", not the whole entry.
    std::vector<std::string> allServers;
    // The lobby that the player owns already; it counts with that status only.
    LobbyRecord lobby;
};

struct CanCreateFriendlyLobbyRequest final : LobbyRequest<CanCreateFriendlyLobbyResponseData> {
    explicit CanCreateFriendlyLobbyRequest(bool shared);

    // 208 is one of the success statuses, so this case arrives as a reply and not as a failure. It
    // is the status of the last answer, so ask only once the request has been answered.
    bool AlreadyHasLobby() const { return GetLastStatus() == 208; }
};

// What CreateFriendlyLobbyRequest sends. The name also yields the lobby's uuid, and a groupID
// turns the whole request into one for a group's lobby; left empty, it makes a private one.
struct NewLobby {
    std::vector<std::string> servers;
    bool isShared = false;
    std::string link;
    std::string name;
    int ownerID = 0;
    std::optional<int> groupID;
};

struct CreateFriendlyLobbyRequest final : LobbyRequest<LobbyRecord> {
    explicit CreateFriendlyLobbyRequest(const NewLobby& lobby);
};

struct CanJoinFriendlyLobbyResponseData : CanJoinResponseData {
    explicit CanJoinFriendlyLobbyResponseData(const JsonNode& node);

    // Filled whether the reply holds the lobby bare or under its key.
    LobbyRecord lobby;
};

struct CanJoinFriendlyLobbyRequest final : LobbyRequest<CanJoinFriendlyLobbyResponseData> {
    CanJoinFriendlyLobbyRequest(SetupLobby kind, int lobbyID);
};

// For requests of which only success or failure matters; it has no fields, so nothing of the body
// reaches the caller.
struct UnreadLobbyReply {};

struct DeleteFriendlyLobbyRequest final : LobbyRequest<UnreadLobbyReply> {
    DeleteFriendlyLobbyRequest(SetupLobby kind, int lobbyID);
};

struct StartMatchResponseData {
    // The id comes under "uuid" in the reply, the same key that carries the converted room name
    // when a lobby is created.
    explicit StartMatchResponseData(const JsonNode& node) : matchID(server::GetString(node, "uuid")) {}

    std::string matchID;
};

struct CreateFriendlyMatchRequest final : LobbyRequest<StartMatchResponseData> {
    // The kind has to be that of the lobby whose id is given, since it alone decides which path
    // gets the request.
    CreateFriendlyMatchRequest(SetupLobby kind, int lobbyID, const std::vector<std::string>& allPlayersInLobby);
};

struct InviteFriendToLobbyRequest final : LobbyRequest<UnreadLobbyReply> {
    // Both ids are plain ints, so swapping them would still compile: the lobby comes first, then
    // the invited player.
    InviteFriendToLobbyRequest(int lobby, int invitee)
        : GeneralPurposeMainServerRequest(Post("/api/lobby/invitation/", {{"lobby", lobby}, {"invitee", invitee}})) {}
};

struct AcceptInvitationRequest final : LobbyRequest<UnreadLobbyReply> {
    // Wants the id of the invitation itself, the first value of an AddFriendDto, and not the id of
    // the lobby it leads to. The same holds for declining.
    explicit AcceptInvitationRequest(int invitationID)
        : GeneralPurposeMainServerRequest(Post(server::Link("/api/lobby/invitation/{}/accept/", invitationID))) {}
};

struct DeclineInvitationRequest final : LobbyRequest<UnreadLobbyReply> {
    explicit DeclineInvitationRequest(int invitationID)
        : GeneralPurposeMainServerRequest(Post(server::Link("/api/lobby/invitation/{}/decline/", invitationID))) {}
};

struct GetAllInvitationsResponse {
    // Expects the reply to be the list itself, with one entry for each invitation.
    explicit GetAllInvitationsResponse(const JsonNode& list);

    // Its size becomes the number on the invitation badge.
    std::vector<AddFriendDto> Invitations;
};

struct GetAllInvitationsRequest final : LobbyRequest<GetAllInvitationsResponse> {
    GetAllInvitationsRequest() : GeneralPurposeMainServerRequest(Get("/api/lobby/invitation/")) {}
};

}  // namespace dezaz::meta
