/*
 * Gathers people into lobbies and turns each full one into a MatchOrder for the desk. A person
 * joins first and listens once his socket is there. From the first listener on, Advance lets
 * computer players in one by one until the seats are filled, and Close hands the order over.
 * Nobody waits in two lobbies, since Join leaves the old one first.
 */
#include "standin/game/Lobbies.h"

#include "engine/base/Lists.h"
#include "engine/crypto/SecureRandom.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/backend/World.h"
#include "standin/game/rules/Dice.h"
#include "standin/game/rules/MatchSetup.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::standin::game {
namespace {

constexpr double secondsBetweenArrivals = 0.3;

void TellLobby(World& world, const Lobby& lobby, std::string_view event) {
    const JsonNode players = lobby.PlayerUuids(world);
    const JsonNode news{{"players", players}, {"player", players}, {"match_uuid", lobby.order.matchId}};
    for (const int listener : lobby.listeners) world.Sockets(Lobbies::socketSpace).ToPlayer(listener, event, news);
}

}  // namespace

JsonNode Lobby::PlayerUuids(World& world) const {
    JsonNode uuids = JsonNode::Array();
    for (const int id : order.playerIds) uuids.Add(world.players.Get(id)["uuid"]);
    return uuids;
}

bool Lobby::Has(int playerId) const {
    return order.gameMasterId == playerId || Contains(order.playerIds, playerId);
}

Lobby* Lobbies::Of(int playerId) {
    return FindIf(open_, [playerId](const Lobby& lobby) { return lobby.Has(playerId); });
}

const Lobby& Lobbies::Join(World& world, int playerId, int typeId, bool asGameMaster) {
    Leave(world, playerId);
    Lobby* lobby = FindIf(open_, [&](const Lobby& each) {
        const MatchOrder& order = each.order;
        return order.typeId == typeId &&
               (asGameMaster ? order.gameMasterId == 0 : order.playerIds.size() < largestTable);
    });
    // A list keeps its elements in place while others come and go, so this pointer holds through
    // the calls below.
    if (!lobby) lobby = &open_.emplace_back(Lobby{.order = {.matchId = NewUuid(), .typeId = typeId}});
    if (asGameMaster) {
        lobby->order.gameMasterId = playerId;
    } else {
        lobby->order.playerIds.push_back(playerId);
    }
    TellLobby(world, *lobby, "user_joined_lobby");
    return *lobby;
}

void Lobbies::Listen(World& world, int playerId) {
    Lobby* lobby = Of(playerId);
    if (!lobby) return;
    lobby->listeners.insert(playerId);
    world.Sockets(socketSpace).ToPlayer(playerId, "joined_match", JsonNode::Object());
    // Others may have come since his ticket was made.
    TellLobby(world, *lobby, "user_joined_lobby");
}

void Lobbies::Leave(World& world, int playerId) {
    Lobby* lobby = Of(playerId);
    if (!lobby) return;
    MatchOrder& order = lobby->order;
    // Of has found him in this lobby, so if he is not among the players he is its game master.
    if (!RemoveFirst(order.playerIds, playerId)) order.gameMasterId = 0;
    lobby->listeners.erase(playerId);
    TellLobby(world, *lobby, "user_left_lobby");
    // This holds for an empty list too. Computer players alone do not keep a lobby open.
    if (order.gameMasterId == 0 && std::ranges::all_of(order.playerIds, IsSamplePlayer)) {
        open_.remove_if([lobby](const Lobby& each) { return &each == lobby; });
    }
}

void Lobbies::Advance(World& world, DateTime now) {
    const GameSettings& settings = world.Memory<GameDesk>().settings;
    for (auto lobby = open_.begin(); lobby != open_.end(); ++lobby) {
        std::vector<int>& players = lobby->order.playerIds;
        if (lobby->listeners.empty()) continue;
        // With lobby=8, seats=9 and three people, the first computer player comes after 8 seconds
        // and the sixth after 9.5; at 9.8 the lobby closes, or at the first Advance after each of
        // these moments.
        if (!lobby->nextArrival) lobby->nextArrival = now.AddSeconds(settings.lobbySeconds);
        if (now < *lobby->nextArrival) continue;
        if (std::ssize(players) >= settings.seats) {
            Lobby full = std::move(*lobby);
            // Taken out before Close, whose calls to Join could otherwise pick this same lobby.
            // The loop cannot go on from an erased element, so other full lobbies wait for the
            // next Advance.
            open_.erase(lobby);
            return Close(world, std::move(full));
        }
        // The dice is made afresh for each arrival, and the number of players shifts its seed so
        // that the draws differ.
        Dice dice(settings.seed.value_or(std::hash<std::string>()(lobby->order.matchId)) + players.size());
        players.push_back(FreeComputerPlayer(players, dice.Next()));
        lobby->nextArrival = now.AddSeconds(secondsBetweenArrivals);
        TellLobby(world, *lobby, "user_joined_lobby");
    }
}

void Lobbies::Close(World& world, Lobby lobby) {
    MatchOrder& order = lobby.order;
    // Who has a ticket and does not listen yet waits for the next match.
    const auto isPutOff = [&](int id) {
        // Zero stands for no game master, so there is nobody to put off.
        if (id == 0 || IsSamplePlayer(id) || lobby.listeners.contains(id)) return false;
        Join(world, id, order.typeId, id == order.gameMasterId);
        return true;
    };
    // Whoever is removed here already waits in another lobby, because isPutOff has called Join for
    // him.
    std::erase_if(order.playerIds, isPutOff);
    if (isPutOff(order.gameMasterId)) order.gameMasterId = 0;

    for (const int id : lobby.listeners) world.Sockets(socketSpace).ToPlayer(id, "match_made", JsonNode::Object());
    world.Memory<GameDesk>().orders.push_back(std::move(order));
}

}  // namespace dezaz::standin::game
