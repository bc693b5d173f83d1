/*
 * Answers the lobby requests of friendly and group matches from the world's LobbyBook. A lobby is
 * asked about, opened, joined and started by separate requests, and each of these checks again
 * whether the players can pay, since no coins are set aside in between. Work for the realtime
 * service is posted as an errand that carries copies. Sample players need neither invitations nor
 * coins: they are seated in the room directly, some at once and some on a timer.
 */
#include "engine/base/Strings.h"
#include "meta/matchentry/standin/ClassicMatchServers.h"
#include "social/groups/standin/GroupBook.h"
#include "social/hub/standin/Friendships.h"
#include "standin/backend/Routes.h"
#include "standin/backend/SampleContent.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/books/LobbyBook.h"
#include "standin/realtime/RealtimeService.h"

namespace dezaz::standin {
namespace {

// Compares the coins with the fee the book sets for this player in this lobby. It only asks and
// takes nothing.
bool CanPayForLobby(World& world, const JsonNode& lobby, int playerId) {
    return IsSamplePlayer(playerId) || world.holdings.Amount(playerId, "coin") >= LobbyBook::FeeOf(lobby, playerId);
}

// The owner is the player who asks, whatever the body says.
JsonNode LobbyAskedFor(const Request& request) {
    return {{"owner", request.playerId}, {"shared", request.body["shared"].AsBool()}};
}

// The reference points at the stored lobby, so callers copy it or read it at once, before the book
// changes.
JsonNode& WaitingLobby(World& world, int id) {
    JsonNode* lobby = LobbyBook(world).Find(id);
    Require(lobby != nullptr, 404, "LOBBY_NOT_FOUND", "اتاق مورد نظر وجود ندارد");
    return *lobby;
}

JsonNode& OwnLobby(World& world, const Request& request, int id) {
    JsonNode& lobby = WaitingLobby(world, id);
    Require(lobby["owner"].AsInt() == request.playerId, 403, "permission_denied");
    return lobby;
}

// A copy, or a null node when the player owns none. The first match is enough, because OpenLobby
// refuses a second lobby.
JsonNode LobbyOwnedBy(World& world, int playerId) {
    for (const JsonNode& lobby : LobbyBook(world).All()) {
        if (lobby["owner"].AsInt() == playerId) return lobby;
    }
    return {};
}

std::string UuidOfPlayer(World& world, int playerId) {
    return world.players.Get(playerId)["uuid"].AsString();
}

// The uuid is looked up now, because the errand gets only the service and not the world.
void SendSampleGuest(World& world, const std::string& room, int playerId) {
    world.Memory<RealtimeErrands>().Post(
        [room, uuid = UuidOfPlayer(world, playerId)](RealtimeService& service) { service.SeatAgent(room, uuid); });
}

// Sample players drop in one by one, which leaves people the time to come too.
void FillLobbySlowly(World& world, const JsonNode& lobby, double secondsApart) {
    // With 3 seconds apart, the first comes after 3 and the second after 6. The room's name is
    // copied for the timer; without samples nobody is sent.
    for (int index = 0; world.HasSamples() && index < classicTableSize; ++index) {
        world.After((index + 1) * secondsApart, [room = lobby["name"].AsString(), index](World& world) {
            SendSampleGuest(world, room, SamplePlayerId(index));
        });
    }
}

// A sample owner has no app to open the room, so an agent hosts it as owner and other sample
// players follow a second apart.
void OpenSampleRoom(World& world, const JsonNode& lobby) {
    const std::string owner = UuidOfPlayer(world, lobby["owner"].AsInt());
    const HostedMatch::Plan plan{
        .size = classicTableSize, .ownerUuid = owner, .agentUuids = {owner}, .uuid = lobby["uuid"].AsString()};
    world.Memory<RealtimeErrands>().Post([plan](RealtimeService& service) { service.HostAgents(plan); });
    FillLobbySlowly(world, lobby, 1);
}

Reply CanCreateLobby(World& world, const Request& request) {
    JsonNode reply{{"servers", ClassicMatchServers(world)}};
    // An open lobby is reported with 208 before the coins are checked, so a player with too few
    // still learns of it.
    if (const JsonNode lobby = LobbyOwnedBy(world, request.playerId); lobby.IsObject()) {
        reply.Set("lobby", LobbyBook(world).ToWire(lobby));
        return Reply(208, reply.Dump());
    }
    Require(CanPayForLobby(world, LobbyAskedFor(request), request.playerId), 402, "NOT_ENOUGH_CREDIT");
    return reply;
}

// Room name, uuid and link come from the asker. A taken name or a second lobby is refused with
// 400, and the coins are checked again because they may have been spent since the first question.
JsonNode OpenLobby(World& world, const Request& request, JsonNode lobby) {
    LobbyBook book(world);
    for (const char* member : {"name", "uuid", "link"}) lobby.Set(member, request.body[member].AsString());
    Require(book.FindByRoom(lobby["name"].AsString()).IsNull() && LobbyOwnedBy(world, request.playerId).IsNull(), 400,
            "invalid");
    Require(CanPayForLobby(world, lobby, request.playerId), 402, "not_enough_credits");
    return book.ToWire(*book.Find(book.Open(std::move(lobby))));
}

Reply CreateFriendlyLobby(World& world, const Request& request) {
    return Reply(201, OpenLobby(world, request, LobbyAskedFor(request)).Dump());
}

Reply CreateGroupLobby(World& world, const Request& request) {
    const JsonNode& group = GroupBook(world).GetAs(GroupRole::Member, request.body["group"].AsInt(), request.playerId);
    // ISO texts of one format sort as times do, so the later text is the later moment; once the
    // end has passed, the discount is 0.
    const double discount = group["discount_end"].AsString() > world.Now().ToIso() ? group["discount"].AsDouble() : 0;
    JsonNode lobby = LobbyAskedFor(request);
    lobby.Set("group", group["id"]);
    lobby.Set("discount", discount);
    // Group and discount must be set by now, as the fee is checked inside.
    lobby = OpenLobby(world, request, std::move(lobby));
    // Nobody can be invited to it.
    FillLobbySlowly(world, lobby, 3);
    return Reply(201, JsonNode{{"lobby", lobby}}.Dump());
}

JsonNode LobbyOpenTo(World& world, const Request& request) {
    const JsonNode lobby = WaitingLobby(world, request.NumberParameter("id"));
    // A lobby with group 0 belongs to no group and is open to whoever knows its id.
    if (const int group = lobby["group"].AsInt()) GroupBook(world).GetAs(GroupRole::Member, group, request.playerId);
    return lobby;
}

Reply RetrieveGroupLobby(World& world, const Request& request) {
    return LobbyBook(world).ToWire(LobbyOpenTo(world, request));
}

template <auto list>
Reply ListGroupLobbies(World& world, const Request& request) {
    const int group = request.NumberQuery("group");
    GroupBook(world).GetAs(GroupRole::Member, group, request.playerId);
    return PageOf(world, request, (LobbyBook(world).*list)(group));
}

Reply CanJoinLobby(World& world, const Request& request) {
    const JsonNode lobby = LobbyOpenTo(world, request);
    Require(CanPayForLobby(world, lobby, request.playerId), 402, "INSUFFICIENT_FUND");
    JsonNode reply = LobbyBook(world).ToWire(lobby);
    reply.Set("servers", ClassicMatchServers(world));
    // Nobody else would open a sample owner's room, so it is opened when someone asks to join.
    if (IsSamplePlayer(lobby["owner"].AsInt())) OpenSampleRoom(world, lobby);
    return reply;
}

Reply DeleteLobby(World& world, const Request& request) {
    LobbyBook(world).Close(OwnLobby(world, request, request.NumberParameter("id"))["id"].AsInt());
    return JsonNode::Object();
}

// The coins move when the room has started, so a start that the realtime service refuses costs nothing.
Reply StartLobby(World& world, const Request& request) {
    const JsonNode lobby = OwnLobby(world, request, request.body["lobby"].AsInt());
    for (const JsonNode& uuid : request.body["players"].Items()) {
        const JsonNode player = Found(world.players.FindBy("uuid", uuid.AsString()));
        // Each player is held to his own fee; the first who falls short stops the start and is
        // named in the reply.
        Require(CanPayForLobby(world, lobby, player["id"].AsInt()), 402, "not_enough_credits",
                Format("{} سکهٔ کافی برای این بازی ندارد.", player["profile_name"].AsString()));
    }
    return JsonNode{{"uuid", lobby["uuid"]}};
}

Reply InviteToLobby(World& world, const Request& request) {
    const JsonNode lobby = OwnLobby(world, request, request.body["lobby"].AsInt());
    const int invitee = request.body["invitee"].AsInt();
    Require(AreFriends(world, request.playerId, invitee), 403, "permission_denied");
    // Friends who are sample players sit down at once; people get an entry in the book to answer.
    IsSamplePlayer(invitee) ? SendSampleGuest(world, lobby["name"].AsString(), invitee)
                            : LobbyBook(world).Invite(lobby["id"].AsInt(), invitee);
    return LobbyBook(world).ToWire(lobby);
}

Reply ListLobbyInvitations(World& world, const Request& request) {
    const LobbyBook book(world);
    JsonNode list = JsonNode::Array();
    for (const JsonNode& lobby : book.All()) {
        // The ids are kept by invitee, so a player has at most one invitation to a lobby.
        const JsonNode& id = lobby["invitations"][ToText(request.playerId)];
        if (id.IsNull()) continue;
        const JsonNode inviter = world.players.PublicProfile(lobby["owner"].AsInt());
        list.Add({{"id", id}, {"lobby", book.ToWire(lobby)}, {"inviter", inviter}});
    }
    return list;
}

Reply AnswerLobbyInvitation(World& world, const Request& request) {
    LobbyBook book(world);
    const std::string invitee = ToText(request.playerId);
    for (const JsonNode& lobby : book.All()) {
        // A lobby without an invitation for this player reads as -1 and is passed over.
        if (lobby["invitations"][invitee].AsInt(-1) != request.NumberParameter("id")) continue;
        // Accepting and declining both just take the entry away. Returning right after means the
        // loop does not go on over a changed book.
        book.Find(lobby["id"].AsInt())->Find("invitations")->Remove(invitee);
        return JsonNode{{"lobby", lobby["id"]}, {"invitee", request.playerId}};
    }
    return Reply::NotFound();
}

void InviteToSampleLobby(World& world, int playerId) {
    LobbyBook book(world);
    book.Invite(book.OpenSample(SamplePlayerId(sampleFriendCount - 1), 0), playerId);
}

const Routes lobbyRoutes{
    {"POST /api/match/type/4/can_create_friendly/", Access::Player, CanCreateLobby},
    {"POST /api/lobby/", Access::Player, CreateFriendlyLobby},
    {"POST /api/lobby/{id}/can_join/", Access::Player, CanJoinLobby},
    {"DELETE /api/lobby/{id}/", Access::Player, DeleteLobby},
    {"POST /api/match/friendly/", Access::Player, StartLobby},
    {"POST /api/lobby/invitation/", Access::Player, InviteToLobby},
    {"GET /api/lobby/invitation/", Access::Player, ListLobbyInvitations},
    {"POST /api/lobby/invitation/{id}/accept/", Access::Player, AnswerLobbyInvitation},
    {"POST /api/lobby/invitation/{id}/decline/", Access::Player, AnswerLobbyInvitation},
    {"POST /api/group_lobby/", Access::Player, CreateGroupLobby},
    {"GET /api/group_lobby/", Access::Player, ListGroupLobbies<&LobbyBook::WaitingIn>},
    {"GET /api/group_lobby/{id}", Access::Player, RetrieveGroupLobby},
    {"GET /api/group_lobby/{id}/can_join/", Access::Player, CanJoinLobby},
    {"POST /api/group_lobby/{id}/can_join/", Access::Player, CanJoinLobby},
    {"DELETE /api/group_lobby/{id}/", Access::Player, DeleteLobby},
    {"POST /api/match/group/", Access::Player, StartLobby},
    {"GET /api/match/group/active_match", Access::Player, ListGroupLobbies<&LobbyBook::PlayingIn>},
};

const SampleContent sampleInvitation("lobby_invitation", {.welcome = InviteToSampleLobby});

}  // namespace
}  // namespace dezaz::standin
