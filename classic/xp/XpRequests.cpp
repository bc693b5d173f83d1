/*
 * Turns the replies to the level and act requests into typed rows, both by way of ResultsOf.
 */
#include "classic/xp/XpRequests.h"

#include "engine/reflect/Json.h"

namespace dezaz::classic {
namespace {

template <class Row>
std::vector<Row> ResultsOf(const JsonNode& reply) {
    // Checked before the conversion, which expects an array of rows.
    Expect(reply["results"].IsArray(), "The reply lists no results");
    return *FromJson<std::vector<Row>>(reply["results"]);
}

}  // namespace

XpLevelResponse::XpLevelResponse(const JsonNode& reply) : xpLevelData(ResultsOf<XpLevelData>(reply)) {}

RoleActsResponse::RoleActsResponse(const JsonNode& reply) : ActionOutcomes(ResultsOf<ActXpDto>(reply)) {}

}  // namespace dezaz::classic
