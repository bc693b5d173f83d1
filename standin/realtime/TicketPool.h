#pragma once

#include <map>
#include <vector>

#include "standin/realtime/Peer.h"

namespace dezaz::standin {

struct Ticket {
    // Throws when the request is not a ticket.
    static Ticket Read(const Peer& peer, const JsonNode& request);

    // Whether the other's properties meet every term of this ticket's query.
    bool Accepts(const Ticket& other) const;

    std::string id;
    Peer peer;
    int size = 0;
    int matchType = 0;
    bool needsGameMaster = false;
    // By the service's clock.
    double addedAt = 0;
    std::map<std::string, std::string> properties;
    std::map<std::string, std::string> terms;
};

// The matchmaker: waiting tickets, oldest first, one for each player.
class TicketPool {
public:
    enum class GameMaster { Absent, Waiting };

    void Add(Ticket ticket);
    bool Remove(std::uint64_t connection, const std::string& ticketId);
    void RemoveAllOf(std::uint64_t connection);
    // Takes out the oldest full group of tickets that all accept each other; empty when there is none.
    std::vector<Ticket> TakeGroup(GameMaster gameMaster);
    // The group around the oldest ticket, full or not, if that was added by then.
    std::vector<Ticket> TakeOldestGroup(double addedBy);
    bool HasTicketForGameMaster() const;
    size_t Size() const { return tickets_.size(); }

private:
    std::vector<Ticket> GroupAround(const Ticket& first) const;

    std::vector<Ticket> tickets_;
};

}  // namespace dezaz::standin
