#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::data {

// Currency that the player gained or spent, as the backend booked it.
struct SinkAndSourceData {
    std::string Currency;
    std::string Amount;
    std::string ResourceZone;
    std::string CreatedAt;
    std::string SessionNumber;
    std::string TotalAmount;
};

struct GetFlurryDataResponseData : server::IData {
    explicit GetFlurryDataResponseData(const JsonNode& reply);

    std::vector<SinkAndSourceData> sinkAndSourceDatas;
};

struct GetFlurryDataRequest final : server::GeneralPurposeMainServerRequest<GetFlurryDataResponseData> {
    GetFlurryDataRequest() : GeneralPurposeMainServerRequest(Get("/api/player/flurry/")) {}
};

namespace ServerSideFlurryDataCollector {

// In every fifth session, passes the backend's records on to Flurry.
void CollectData();
// The parameters of one event for each record.
std::vector<JsonNode> ProcessRawData(const std::vector<SinkAndSourceData>& rawData);

}  // namespace ServerSideFlurryDataCollector
}  // namespace dezaz::data
