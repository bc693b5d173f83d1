/*
 * Carries the state of a hosted match over into the books of the world. BookMatch reads the phase
 * afresh at each call: Loading opens the match, later calls note spectators, acts and connections
 * while it is open, Finished settles it and Ended cancels what is still open. Players are matched
 * by uuid and booked by account id.
 */
#include "standin/realtime/MatchBookkeeping.h"

#include <algorithm>

#include "classic/model/Enums.h"
#include "engine/base/Strings.h"
#include "standin/backend/World.h"
#include "standin/books/LobbyBook.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/MatchTypes.h"
#include "standin/realtime/HostedMatch.h"

namespace dezaz::standin {
namespace {

// 0 for somebody without an account.
int AccountOf(World& world, const std::string& uuid) {
    const JsonNode* player = world.players.FindBy("uuid", uuid);
    return player ? (*player)["id"].AsInt() : 0;
}

MatchBooks::Side BookedSide(classic::RoleList role) {
    using Side = MatchBooks::Side;
    switch (classic::SideOfRole(role)) {
        case classic::TeamsideRole::Dezaz: return Side::Dezaz;
        case classic::TeamsideRole::Independent: return Side::Independent;
        // SideOfRole does not single out the game master, so his role is checked here; what
        // remains belongs to the city.
        default: return role == classic::RoleList::God ? Side::GameMaster : Side::City;
    }
}

bool IsCreditedWithWin(const JsonNode& seat) {
    return std::ranges::any_of(seat["acts"].Items(), [](const JsonNode& act) { return act.AsString() == "win"; });
}

// The report counts the sides from 1.
MatchBooks::Side WinnerOf(const JsonNode& report) {
    using Side = MatchBooks::Side;
    const int winner = report["winner_side"].AsInt();
    // Any number except 1 and 2 counts as Independent.
    return winner == 1 ? Side::Dezaz : winner == 2 ? Side::City : Side::Independent;
}

// Who exchanged roles on his way out is reported with the one he played, but wins or loses by the one he got. Only the
// host knows that one, so his credits decide; without any, as after a failed post, the reported roles do.
std::vector<MatchBooks::Outcome> OutcomesOf(World& world, const JsonNode& seats, const JsonNode& report) {
    // One credit anywhere switches the whole match to credits. Then a player reported with a city
    // role wins through his own "win" act even if winner_side is 1, and one without that act
    // loses.
    const bool areWinnersCredited = std::ranges::any_of(
        seats.Members(), [](const JsonNode::Member& seat) { return IsCreditedWithWin(seat.value); });
    std::vector<MatchBooks::Outcome> outcomes;
    for (const JsonNode& player : report["players"].Items()) {
        const int account = AccountOf(world, player["uuid"].AsString());
        const MatchBooks::Side side = BookedSide(static_cast<classic::RoleList>(player["role"].AsInt()));
        // The seats are keyed by account id, written as text.
        const bool hasWon = areWinnersCredited ? IsCreditedWithWin(seats[ToText(account)]) : side == WinnerOf(report);
        outcomes.push_back({account, player["role"].AsInt(), side, hasWon});
    }
    return outcomes;
}

void OpenInBooks(World& world, HostedMatch& match, const std::string& id) {
    // Lobbies are found by the full id with its node suffix, while the books use the id without
    // it.
    const JsonNode lobby = LobbyBook(world).FindByRoom(match.Id());
    std::vector<MatchBooks::Seat> seats;
    for (const Member& member : match.Members().All()) {
        const int player = AccountOf(world, member.peer.Uuid());
        // Somebody without an account has nothing to be booked on.
        if (player == 0) continue;
        seats.push_back({player, member.seat == Roster::gameMasterSeat});
        if (match.IsFriendly()) seats.back().fee = LobbyBook::FeeOf(lobby, player);
    }
    MatchBooks(world).Open(id, match.IsFriendly() ? friendlyMatchTypeId : match.GetPlan().matchType, seats);
    if (lobby.IsObject()) LobbyBook(world).Start(lobby["id"].AsInt());
}

void CloseDesertedLobby(World& world, HostedMatch& room) {
    const HostedMatch::Plan& plan = room.GetPlan();
    // An agent owner counts as present before he has joined. A person counts while the roster
    // holds him, which after the lobby includes being offline.
    const bool hasOwner = plan.agentUuids.contains(plan.ownerUuid) || room.Members().FindByUuid(plan.ownerUuid);
    if (!hasOwner || !room.IsAlive()) LobbyBook(world).Close(LobbyBook(world).FindByRoom(room.Id())["id"].AsInt());
}

}  // namespace

void BookMatch(World& world, HostedMatch& match) {
    using Phase = HostedMatch::Phase;
    const std::string id = ReplaceAll(match.Id(), realtime::nodeSuffix, "");
    MatchBooks books(world);
    // Comes before the IsOpen check, which would otherwise turn a new match away.
    if (match.GetPhase() == Phase::Loading) OpenInBooks(world, match, id);
    // Also before that check, because a lobby can be deserted long before its match is in the
    // books.
    if (match.IsFriendly()) CloseDesertedLobby(world, match);
    if (!books.IsOpen(id)) return;
    books.Note(id, "spectators", match.Members().SpectatorCount());
    // Taking empties the queue, so no post is added twice. It must precede Settle, since
    // OutcomesOf looks for wins among the acts of the seats.
    for (const JsonNode& post : match.TakeActsOfAgentHost()) books.AddPostedActs(id, post);
    for (const Member& member : match.Members().All())
        books.SetConnected(id, AccountOf(world, member.peer.Uuid()), member.IsOnline());
    if (match.GetPhase() == Phase::Finished)
        books.Settle(id, OutcomesOf(world, books.Find(id)["seats"], match.Statistics()));
    // Reached only while the books are open, so this is for a match that ended without being
    // settled.
    if (match.GetPhase() == Phase::Ended) books.Cancel(id);
}

}  // namespace dezaz::standin
