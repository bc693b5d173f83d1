#include "meta/liveops/LiveOpsEvents.h"

#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {

GetAllLiveOpsEventsResponse::GetAllLiveOpsEventsResponse(const JsonNode& reply) {
    using server::GetInt, server::GetString;
    for (const JsonNode& event : reply.Items()) {
        liveOps.push_back({GetInt(event, "id"), GetString(event, "name"), GetString(event["config"], "icon_url")});
    }
}

}  // namespace dezaz::meta
