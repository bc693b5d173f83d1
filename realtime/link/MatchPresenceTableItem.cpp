/*
 * Gives presence values a readable text and finds the host's id among the player rows.
 */
#include "realtime/link/MatchPresenceTableItem.h"

#include <span>

namespace dezaz::realtime {
namespace {

// The service may send a status that has no name.
std::string NameOrNumber(std::span<const char* const> names, int value) {
    // std::ssize is signed, so a negative value compares correctly and is printed as a number.
    return value >= 0 && value < std::ssize(names) ? names[value] : std::to_string(value);
}

}  // namespace

std::string ToText(AgentStatus status) {
    // A name's position is the number it stands for: 2 gives "Host", while 6 has no entry and
    // gives "6".
    constexpr const char* names[] = {"Nil", "NonHost", "Host", "Offline", "Empty", "Spectator"};
    return NameOrNumber(names, static_cast<int>(status));
}

std::string ToText(AgentStatusChange change) {
    // The order must stay that of the enum's declaration, since the value is used as the index.
    constexpr const char* names[] = {"WasHostIsHost",      "WasClientIsHost",    "WasClientIsClient",
                                     "WasOfflineIsClient", "WasClientIsOffline", "WasHostIsOffline",
                                     "JustJoined",         "WasHostIsClient",    "NoChange"};
    return NameOrNumber(names, static_cast<int>(change));
}

int HostIdOf(const PlayerRows& rows) {
    const auto* host = FindRow(rows, [](const auto& row) { return row.currentStatus == AgentStatus::Host; });
    return host ? host->logicalId : -1;
}

}  // namespace dezaz::realtime
