/*
 * Keeps waiting lobbies in the "lobbies" state and tells their groups when one opens, closes or
 * starts. A lobby enters through Open and leaves through Close, which drops it, or Start, which
 * hands it to the match record. A LobbyBook is only a view of that state, made for the moment
 * while the world is locked, so all of them see the same lobbies.
 */
#include "standin/books/LobbyBook.h"

#include "engine/base/Strings.h"
#include "engine/crypto/SecureRandom.h"
#include "realtime/client/Protocol.h"
#include "social/groups/standin/GroupBook.h"
#include "social/groups/standin/GroupWire.h"
#include "social/hub/standin/Friendships.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/backend/StandIns.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/MatchTypes.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::standin {
namespace {

// At the start of the backend the lobbies of real players are closed, as their rooms are gone, and
// those of sample players stay. All gives copies, so Close can remove entries during the loop.
const CompanionService lobbiesCompanion("lobbies", [](Backend& backend) -> std::shared_ptr<void> {
    const auto world = backend.Lock();
    LobbyBook book(*world);
    for (const JsonNode& lobby : book.All()) {
        if (!IsSamplePlayer(lobby["owner"].AsInt())) book.Close(lobby["id"].AsInt());
    }
    return nullptr;
});

}  // namespace

LobbyBook::LobbyBook(World& world) : world_(world), lobbies_(world.State("lobbies")) {}

// The id has to exist before the link is made: with id 7, "id!{id}" becomes "id!7". The group is
// told last, when the lobby is complete and stored.
int LobbyBook::Open(JsonNode lobby) {
    const int id = world_.NextId("lobby");
    lobby.Set("id", id);
    lobby.Set("link", ReplaceAll(lobby["link"].AsString(), "{id}", ToText(id)));
    lobby.Set("created_at", world_.Now().ToIso());
    lobbies_.Set(ToText(id), lobby);
    TellGroup(lobby, "group_game_lobby_created");
    return id;
}

int LobbyBook::OpenSample(int ownerId, int groupId) {
    const std::string uuid = NewUuid();
    return Open({{"owner", ownerId},
                 {"group", groupId},
                 {"shared", true},
                 {"name", uuid + std::string(realtime::nodeSuffix)},
                 {"uuid", uuid},
                 {"link", "dravok://game?join_lobby?id!{id}"}});
}

void LobbyBook::Close(int id) {
    // Read before the removal, as the notice still needs it. An unknown id reads as group 0, so
    // nobody is told.
    const int group = lobbies_[ToText(id)]["group"].AsInt();
    lobbies_.Remove(ToText(id));
    if (group != 0) GroupBook(world_).ToGroup(group, "group_game_lobby_deleted", {{"group", group}, {"lobby", id}});
}

void LobbyBook::Start(int id) {
    // A copy, since the next line removes the original. Its uuid is the match id, and Note ignores
    // a match that is not open, so MatchBooks::Open has to come before this.
    const JsonNode lobby = lobbies_[ToText(id)];
    lobbies_.Remove(ToText(id));
    MatchBooks(world_).Note(lobby["uuid"].AsString(), "lobby", lobby);
    TellGroup(lobby, "group_game_started");
}

JsonNode* LobbyBook::Find(int id) {
    return lobbies_.Find(ToText(id));
}

const JsonNode& LobbyBook::FindByRoom(const std::string& name) const {
    // Static, so that the reference given back for an unknown room stays valid.
    static const JsonNode none;
    for (const auto& [id, lobby] : lobbies_.Members()) {
        if (lobby["name"].AsString() == name) return lobby;
    }
    return none;
}

std::vector<JsonNode> LobbyBook::WaitingIn(int groupId) const {
    std::vector<JsonNode> lobbies;
    for (const auto& [id, lobby] : lobbies_.Members()) {
        if (lobby["group"].AsInt() == groupId) lobbies.push_back(ToWire(lobby));
    }
    return lobbies;
}

std::vector<JsonNode> LobbyBook::PlayingIn(int groupId) const {
    const MatchBooks books(world_);
    std::vector<JsonNode> lobbies;
    for (const std::string& id : books.OpenIds()) {
        // Put there by Start. A match without a lobby reads as group 0 and is not listed for a
        // real group.
        const JsonNode& lobby = books.Find(id)["lobby"];
        if (lobby["group"].AsInt() == groupId) lobbies.push_back(ToWire(lobby));
    }
    return lobbies;
}

std::vector<JsonNode> LobbyBook::All() const {
    return ValuesOf(lobbies_);
}

void LobbyBook::Invite(int id, int inviteeId) {
    JsonNode& lobby = Found(Find(id));
    const int invitation = world_.NextId("lobby_invitation");
    // Keyed by invitee, so a second invitation overwrites the first and brings a new id.
    Child(lobby, "invitations").Set(ToText(inviteeId), invitation);
    const JsonNode notice{{"id", invitation},
                          {"lobby", id},
                          {"name", lobby["name"]},
                          {"is_shared", lobby["shared"]},
                          {"owner", world_.players.PublicProfile(lobby["owner"].AsInt())}};
    world_.Sockets(socialSpace).ToPlayer(inviteeId, "friendly_match_invited", {{"invitation", notice}});
}

// In a shared lobby each player pays a part; otherwise the owner pays all and the others nothing.
// Both the division and the discount are cut to whole coins. With an entry cost of 100, a ratio of
// 4 and a discount of 0.25, the part is 25, the discount 6 and the fee 19.
int LobbyBook::FeeOf(const JsonNode& lobby, int playerId) {
    const MatchTerms& terms = *FindMatchType(friendlyMatchTypeId);
    const bool isShared = lobby["shared"].AsBool();
    if (!isShared && playerId != lobby["owner"].AsInt()) return 0;
    const int fee = isShared ? terms.entryCost / terms.sharedRatio : terms.entryCost;
    return fee - static_cast<int>(lobby["discount"].AsDouble() * fee);
}

// Works on a copy, so the stored lobby keeps its invitations and its owner's plain id. The client
// gets the owner's profile only for a group's lobby.
JsonNode LobbyBook::ToWire(const JsonNode& lobby) const {
    JsonNode wire = lobby;
    wire.Remove("invitations");
    wire.Set("match_type", friendlyMatchTypeId);
    wire.Set("is_active", true);
    wire.Set("visibility", 0);
    if (lobby["group"].AsInt() != 0) wire.Set("owner", world_.players.PublicProfile(lobby["owner"].AsInt()));
    return wire;
}

void LobbyBook::TellGroup(const JsonNode& lobby, const char* event) const {
    GroupBook groups(world_);
    const int id = lobby["group"].AsInt();
    // Without a group, or when the group no longer exists, nobody is told.
    if (const JsonNode* group = groups.All().Find(ToText(id)))
        groups.ToGroup(id, event, {{"group", EventGroup(*group)}, {"lobby", ToWire(lobby)}});
}

}  // namespace dezaz::standin
