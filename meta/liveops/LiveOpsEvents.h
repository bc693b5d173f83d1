/*
 * Pairs each event request with the type of its reply. A request's constructor sets the address to
 * get, and its template argument names the response, whose constructor turns the JSON into plain
 * lists or a single event. Callers then see these values and not the JSON.
 */
#pragma once

#include "meta/leaderboards/api/LeaderboardRecords.h"
#include "meta/liveops/LiveOpsElement.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

// At most five, since each takes one of the five slots for events' boards.
struct GetAllLiveOpsEventsResponse : server::IData {
    explicit GetAllLiveOpsEventsResponse(const JsonNode& reply);
    // In the server's order, with unusable records left out.
    std::vector<LiveOpsElement> liveOps;
};

// Here a record that Read rejects makes value() throw, whereas the list of all events just skips
// it. There is no event to fall back on when a single one was asked for.
struct GetSpecificLiveOpsEventResponse : server::IData {
    explicit GetSpecificLiveOpsEventResponse(const JsonNode& reply)
        : liveOpsElement(LiveOpsElement::Read(reply).value()) {}
    LiveOpsElement liveOpsElement;
};

struct GetSpecificLiveOpsTicketsResponse : server::IData {
    // Entries that are not objects are left out.
    explicit GetSpecificLiveOpsTicketsResponse(const JsonNode& reply);
    std::vector<LiveOpsTicketData> tickets;
};

// Those of the last result, ranked by score.
struct GetAllLiveOpsWinnersResponse : server::IData {
    explicit GetAllLiveOpsWinnersResponse(const JsonNode& reply);
    // Highest score first, with ranks from 1; equal scores get successive ranks, not a shared one.
    std::vector<LeaderboardRowData> winners;
};

struct GetAllLiveOpsEventsRequest final : server::GeneralPurposeMainServerRequest<GetAllLiveOpsEventsResponse> {
    GetAllLiveOpsEventsRequest() : GeneralPurposeMainServerRequest(Get("/api/event/")) {}
};

struct GetSpecificLiveOpsEventRequest final : server::GeneralPurposeMainServerRequest<GetSpecificLiveOpsEventResponse> {
    explicit GetSpecificLiveOpsEventRequest(int id)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/event/{}/", id))) {}
};

struct GetSpecificLiveOpsTicketsRequest final
    : server::GeneralPurposeMainServerRequest<GetSpecificLiveOpsTicketsResponse> {
    explicit GetSpecificLiveOpsTicketsRequest(int id)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/event/{}/tickets/", id))) {}
};

// The reply is a list of results. It may be empty, which leaves the winners empty too.
struct GetAllLiveOpsWinnersRequest final : server::GeneralPurposeMainServerRequest<GetAllLiveOpsWinnersResponse> {
    explicit GetAllLiveOpsWinnersRequest(int id)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/event/{}/results", id))) {}
};

}  // namespace dezaz::meta
