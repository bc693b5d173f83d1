/*
 * Builds the typed replies to the event requests out of JSON lists. Records that cannot be used
 * are dropped one by one, so a bad one does not cost the player the others. The winners are also
 * sorted and numbered here, so their users need not do it.
 */
#include "meta/liveops/LiveOpsEvents.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {

using server::GetInt, server::GetString;

GetAllLiveOpsEventsResponse::GetAllLiveOpsEventsResponse(const JsonNode& reply) {
    constexpr size_t mostEvents = 5;
    for (const JsonNode& record : reply.Items()) {
        std::optional<LiveOpsElement> event;
        // If reading throws, the failure is logged and the event stays empty, so the loop goes on
        // to the next record.
        RunLoggingFailure([&] { event = LiveOpsElement::Read(record); });
        if (!event) continue;
        // Tested after reading, so unusable records take no place; the sixth usable one ends the
        // loop.
        if (liveOps.size() == mostEvents) {
            Log::Warning("At most 5 events can be shown.");
            break;
        }
        liveOps.push_back(std::move(*event));
    }
}

GetSpecificLiveOpsTicketsResponse::GetSpecificLiveOpsTicketsResponse(const JsonNode& reply) {
    for (const JsonNode& ticket : reply.Items()) {
        if (ticket.IsObject())
            tickets.push_back({GetString(ticket, "ticket"), GetInt(ticket, "event_result"), GetInt(ticket, "id")});
    }
}

GetAllLiveOpsWinnersResponse::GetAllLiveOpsWinnersResponse(const JsonNode& reply) {
    // Without this, there would be no last result to take the winners from.
    if (reply.Items().empty()) return;
    for (const JsonNode& winner : reply.Items().back()["winners"].Items()) {
        winners.push_back({GetInt(winner, "id"), GetInt(winner, "score"), GetString(winner["avatar"], "current"),
                           GetString(winner, "profile_name"), static_cast<int>(winners.size())});
    }
    // Equal scores keep the server's order, which the rank holds until here.
    std::ranges::sort(winners, std::greater(),
                      [](const LeaderboardRowData& row) { return std::pair(row.cupAmount, -row.rank); });
    // Replaces the arrival index by the final rank, from 1. Scores 30, 50, 30 arrive with indexes
    // 0, 1, 2 and end as 50, the first 30, the second 30, ranked 1, 2, 3.
    for (int rank = 0; LeaderboardRowData & winner : winners) winner.rank = ++rank;
}

}  // namespace dezaz::meta
