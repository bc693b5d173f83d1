#pragma once

#include <optional>
#include <string>
#include <vector>

#include "realtime/client/Protocol.h"

namespace dezaz::realtime {

enum class AgentStatusChange {
    WasHostIsHost,
    WasClientIsHost,
    WasClientIsClient,
    WasOfflineIsClient,
    WasClientIsOffline,
    WasHostIsOffline,
    JustJoined,
    WasHostIsClient,
    NoChange,
};

std::string ToText(AgentStatus status);
std::string ToText(AgentStatusChange change);

struct MatchPresenceTableItem {
    int logicalId = 0;
    // The service's user id, new with every connection.
    std::string uid;
    // The player's uuid, by which his row is recognised.
    std::string username;
    AgentStatus currentStatus = AgentStatus::Nil;
    AgentStatus previousStatus = AgentStatus::Nil;

    bool operator==(const MatchPresenceTableItem&) const = default;
};

// A departed player's slot is emptied, not removed.
using PlayerRows = std::vector<std::optional<MatchPresenceTableItem>>;
using SpectatorRows = std::vector<MatchPresenceTableItem>;

// The first row that passes the test, or null.
template <class Test>
const MatchPresenceTableItem* FindRow(const PlayerRows& rows, Test test) {
    for (const auto& row : rows) {
        if (row && test(*row)) return &*row;
    }
    return nullptr;
}

// -1 when no row is the host's.
int HostIdOf(const PlayerRows& rows);

}  // namespace dezaz::realtime
