/*
 * Fetches the currency records that the backend has booked and sends each to Flurry as a
 * "sink_source" event. CollectData decides by the session number whether to ask at all; the reply
 * is parsed into plain records, and ProcessRawData turns these into event parameters. The sending
 * happens in the reply's callback, after CollectData has returned.
 */
#include "data/analytics/dispatch/ServerSideFlurryDataCollector.h"

#include "data/analytics/dispatch/AnalyticsSdks.h"
#include "data/analytics/dispatch/FlurryPayloadBuilder.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"

namespace dezaz::data {

GetFlurryDataResponseData::GetFlurryDataResponseData(const JsonNode& reply) {
    Log::Info("FLURRY RESPONSE ~~~~ \n{}", reply.Dump());
    for (const JsonNode& record : reply.Items()) {
        // All values are kept as texts: an amount of -20 becomes "-20", and a key that the record
        // lacks becomes "NaN".
        const auto text = [&record](std::string_view key) { return server::GetString(record, key, "NaN"); };
        sinkAndSourceDatas.push_back({text("currency"), text("amount"), text("resourceZone"), text("createdAt"),
                                      text("sessionNumber"), text("totalAmount")});
    }
}

void ServerSideFlurryDataCollector::CollectData() {
    constexpr int sessionsBetweenReports = 5;
    // Session 10 passes and 11 does not. Session 0 would pass too.
    if (Field<SessionNumber>().value % sessionsBetweenReports != 0) return;
    const auto report = [](const GetFlurryDataResponseData& response) {
        for (const JsonNode& parameters : ProcessRawData(response.sinkAndSourceDatas)) {
            Analytics().flurry->LogEvent("sink_source", parameters);
        }
    };
    std::make_shared<GetFlurryDataRequest>()->SendRequest(report, [](const std::string&) {
        Log::Error("[ServerSideFlurryDataCollector]: ERROR SENDING FLURRY DATA RECEIVED FROM SERVER.");
    });
}

std::vector<JsonNode> ServerSideFlurryDataCollector::ProcessRawData(const std::vector<SinkAndSourceData>& rawData) {
    // Dumped once and shared by all the events, as it describes the player and not the record.
    const std::string userStats = FlurryPayloadBuilder::GetUserStats().Dump();
    std::vector<JsonNode> events;
    for (const SinkAndSourceData& record : rawData) {
        const JsonNode inventory{{"currencyTotalAmount", record.TotalAmount}};
        const JsonNode resourceStats{
            {"currency", record.Currency}, {"amount", record.Amount}, {"resourceZone", record.ResourceZone}};
        // Time and session are those of the booking, not of the moment of sending.
        events.push_back({{"createdAt", record.CreatedAt},
                          {"sessionNumber", record.SessionNumber},
                          {"userStats", userStats},
                          {"inventory", inventory.Dump()},
                          {"resourceStats", resourceStats.Dump()}});
    }
    return events;
}

}  // namespace dezaz::data
