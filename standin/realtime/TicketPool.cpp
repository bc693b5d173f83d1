/*
 * Groups waiting tickets into matches of players who accept one another. Read turns a request into
 * a ticket, with its query split into name and value terms, and Add appends it, so the order of
 * the vector is the order of waiting. Both ways of taking a group build it with GroupAround and
 * then remove its members from the pool, so a ticket is handed out once.
 */
#include "standin/realtime/TicketPool.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/crypto/SecureRandom.h"

namespace dezaz::standin {
namespace {

constexpr int largestTicketSize = 11;

// "+properties.mode:3" gives the term mode = 3, while "*" gives none, which leaves the ticket open
// to any other of its size.
std::map<std::string, std::string> ReadQueryTerms(const std::string& query) {
    constexpr std::string_view prefix = "+properties.";
    std::map<std::string, std::string> terms;
    for (const std::string& term : Split(query, " ")) {
        if (term.empty() || term == "*") continue;
        const size_t colon = term.find(':');
        Expect(term.starts_with(prefix) && colon != term.npos, "Invalid matchmaker query");
        terms[term.substr(prefix.size(), colon - prefix.size())] = term.substr(colon + 1);
    }
    return terms;
}

}  // namespace

Ticket Ticket::Read(const Peer& peer, const JsonNode& request) {
    Ticket ticket{.id = NewUuid(), .peer = peer, .size = request["min"].AsInt()};
    // "min" alone sets the group size and "max" just bounds it: 2 and 8 give groups of 2, while 12
    // and 20 throw, as 12 is above the largest size.
    Expect(ticket.size >= 2 && ticket.size <= std::min(request["max"].AsInt(), largestTicketSize),
           "Invalid matchmaker counts");
    ticket.terms = ReadQueryTerms(request["query"].AsString());
    for (const auto& [name, value] : request["strings"].Members()) ticket.properties[name] = value.AsString();
    // Kept as text, so that the number 3 meets the query term "3".
    for (const auto& [name, value] : request["numbers"].Members()) ticket.properties[name] = value.Dump();
    ticket.matchType = request["numbers"]["matchType"].AsInt();
    ticket.needsGameMaster = ticket.properties.contains("amIGod");
    return ticket;
}

bool Ticket::Accepts(const Ticket& other) const {
    // includes needs both ranges sorted alike, which the maps are by name; name and text must both
    // match exactly.
    return size == other.size && std::ranges::includes(other.properties, terms);
}

void TicketPool::Add(Ticket ticket) {
    // A player's new ticket replaces his old one and waits from the back again.
    std::erase_if(tickets_, [uuid = ticket.peer.Uuid()](const Ticket& old) { return old.peer.Uuid() == uuid; });
    tickets_.push_back(std::move(ticket));
}

bool TicketPool::Remove(std::uint64_t connection, const std::string& ticketId) {
    return std::erase_if(
        tickets_, [&](const Ticket& ticket) { return ticket.id == ticketId && ticket.peer.connection == connection; });
}

void TicketPool::RemoveAllOf(std::uint64_t connection) {
    std::erase_if(tickets_, [&](const Ticket& ticket) { return ticket.peer.connection == connection; });
}

std::vector<Ticket> TicketPool::TakeGroup(GameMaster gameMaster) {
    for (const Ticket& first : tickets_) {
        if (first.needsGameMaster && gameMaster == GameMaster::Absent) continue;
        std::vector<Ticket> group = GroupAround(first);
        if (std::ssize(group) < first.size) continue;
        // Removing shifts tickets_ and leaves first dangling, so the loop must not go on after
        // this; group holds copies.
        for (const Ticket& taken : group) Remove(taken.peer.connection, taken.id);
        return group;
    }
    return {};
}

std::vector<Ticket> TicketPool::TakeOldestGroup(double addedBy) {
    if (tickets_.empty() || tickets_.front().addedAt > addedBy) return {};
    std::vector<Ticket> group = GroupAround(tickets_.front());
    for (const Ticket& taken : group) Remove(taken.peer.connection, taken.id);
    return group;
}

bool TicketPool::HasTicketForGameMaster() const {
    return std::ranges::any_of(tickets_, &Ticket::needsGameMaster);
}

std::vector<Ticket> TicketPool::GroupAround(const Ticket& first) const {
    std::vector<Ticket> group{first};
    for (const Ticket& candidate : tickets_) {
        if (std::ssize(group) == first.size) break;
        // A candidate must suit everybody already in, both ways; the id check keeps first from
        // joining its own group twice.
        const auto fits = [&](const Ticket& member) {
            return member.id != candidate.id && member.Accepts(candidate) && candidate.Accepts(member);
        };
        if (std::ranges::all_of(group, fits)) group.push_back(candidate);
    }
    return group;
}

}  // namespace dezaz::standin
