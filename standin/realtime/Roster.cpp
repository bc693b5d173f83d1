/*
 * Keeps the members of a match and gives them seats, a host and the table that clients see. A seat
 * is free when no member in the list holds it, so an offline member keeps his until he is removed.
 * Status changes gather in the members until AnnounceTable reports them. The std::list keeps
 * pointers and references to a member valid until that member is removed.
 */
#include "standin/realtime/Roster.h"

#include <algorithm>
#include <vector>

namespace dezaz::standin {
namespace {

constexpr int firstSpectatorSeat = 13;

template <class Test>
Member* FindMember(std::list<Member>& members, Test test) {
    const auto found = std::ranges::find_if(members, test);
    return found == members.end() ? nullptr : &*found;
}

}  // namespace

Member& Roster::AddPlayer(const Peer& peer, int firstSeat) {
    return members_.emplace_back(peer, FreeSeatFrom(firstSeat), realtime::AgentStatus::NonHost);
}

Member& Roster::AddSpectator(const Peer& peer) {
    return members_.emplace_back(peer, FreeSeatFrom(firstSpectatorSeat), realtime::AgentStatus::Spectator);
}

void Roster::Remove(const Member& member) {
    // Compares addresses, so the argument must be the roster's own member, not a copy. The
    // reference is dead afterwards.
    members_.remove_if([&](const Member& other) { return &other == &member; });
}

bool Roster::ElectHost() {
    if (Host()) return false;
    // Tuples compare from the left, and false comes before true. A person in seat 4 goes before an
    // agent in seat 0, but after him while the person lacks the snapshot.
    const auto rank = [](const Member& member) {
        return std::tuple(member.lacksSnapshot, member.isAgent, member.seat);
    };
    Member* lowest = nullptr;
    for (Member& member : members_) {
        // Offline members and spectators have another status and cannot be chosen.
        if (member.status == realtime::AgentStatus::NonHost && (!lowest || rank(member) < rank(*lowest)))
            lowest = &member;
    }
    if (lowest) lowest->status = realtime::AgentStatus::Host;
    // Null becomes false: nobody could take over.
    return lowest;
}

Member* Roster::FindOnline(std::uint64_t connection) {
    // An offline member may still carry the number of his old connection, so the status is checked
    // too.
    return FindMember(members_,
                      [&](const Member& member) { return member.IsOnline() && member.peer.connection == connection; });
}

Member* Roster::FindByUuid(const std::string& uuid) {
    return FindMember(members_, [&](const Member& member) { return member.peer.Uuid() == uuid; });
}

Member* Roster::Host() {
    return FindMember(members_, &Member::IsHost);
}

int Roster::PlayerCount() const {
    // Offline members count as players, as they still hold their seats.
    return static_cast<int>(members_.size()) - SpectatorCount();
}

int Roster::SpectatorCount() const {
    return static_cast<int>(std::ranges::count_if(members_, &Member::IsSpectator));
}

bool Roster::IsAnybodyOnline() const {
    return std::ranges::any_of(members_, &Member::IsOnline);
}

JsonNode Roster::AnnounceTable() {
    // Clients take a row's position for its seat.
    std::vector<Member*> bySeat;
    for (Member& member : members_) bySeat.push_back(&member);
    std::ranges::sort(bySeat, {}, &Member::seat);

    JsonNode table = JsonNode::Array();
    for (Member* member : bySeat) {
        table.Add({{"user_id", member->peer.userId},
                   {"user_username", member->peer.Uuid()},
                   {"logical_id", member->seat},
                   {"user_stat", static_cast<int>(member->status)},
                   {"prev_user_stat", static_cast<int>(member->announcedStatus)}});
        // Each call uses up the changes, so its table must go out. A host who drops appears once
        // with the previous status Host; the next table gives Offline for both.
        member->announcedStatus = member->status;
    }
    return table;
}

int Roster::FreeSeatFrom(int first) const {
    // With seats 0, 1 and 3 taken, a search from 0 gives 2. There is no upper end, so callers must
    // check for room.
    int seat = first;
    while (std::ranges::find(members_, seat, &Member::seat) != members_.end()) ++seat;
    return seat;
}

}  // namespace dezaz::standin
