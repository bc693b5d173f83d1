#pragma once

#include <list>

#include "engine/base/DateTime.h"
#include "standin/game/GameDesk.h"

namespace dezaz::standin::game {

struct Lobby {
    // The uuids of those who wait as players.
    JsonNode PlayerUuids(World& world) const;
    bool Has(int playerId) const;

    MatchOrder order;
    // The people whose socket has joined. Only they are taken to the table.
    std::set<int> listeners;
    // When the next computer player comes; none while nobody listens.
    std::optional<DateTime> nextArrival;
};

// The people who wait for a match, as world.Memory<Lobbies>(). A lobby's uuid becomes the match's id.
class Lobbies {
public:
    static constexpr char socketSpace[] = "/matchmaker";

    const Lobby& Join(World& world, int playerId, int typeId, bool asGameMaster);
    void Listen(World& world, int playerId);
    void Leave(World& world, int playerId);
    Lobby* Of(int playerId);

    // Lets computer players come, and hands the lobbies that are full to the desk.
    void Advance(World& world, DateTime now);

private:
    void Close(World& world, Lobby lobby);

    std::list<Lobby> open_;
};

}  // namespace dezaz::standin::game
