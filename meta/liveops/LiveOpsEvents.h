#pragma once

#include <string>
#include <vector>

#include "foundation/locator/Service.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

struct LiveOpsElement {
    int id = 0;
    std::string name;
    std::string iconUrl;
};

struct GetAllLiveOpsEventsResponse : server::IData {
    explicit GetAllLiveOpsEventsResponse(const JsonNode& reply);
    std::vector<LiveOpsElement> liveOps;
};

struct GetAllLiveOpsEventsRequest final : server::GeneralPurposeMainServerRequest<GetAllLiveOpsEventsResponse> {
    GetAllLiveOpsEventsRequest() : GeneralPurposeMainServerRequest(Get("/api/event/")) {}
};

// The screens behind an event's button.
class LiveOpsScreens : public foundation::Service {
public:
    // The order is the event's place in the server's list.
    virtual void ShowMainPopup(const LiveOpsElement& event, Action startMatchmaking, int eventOrder) = 0;
};

}  // namespace dezaz::meta
