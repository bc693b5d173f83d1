#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

Reply GetXpLevels(World&, const Request&) {
    constexpr int levelCount = 50;
    JsonNode levels = JsonNode::Array();
    for (int level = 1; level <= levelCount; ++level) {
        levels.Add({{"id", level}, {"index", level}, {"start_maturity", 50 * level * (level - 1)}});
    }
    return JsonNode{{"results", levels}};
}

Reply GetRoleActs(World&, const Request&) {
    return JsonNode{{"results", JsonNode::Array()}};
}

Reply GetMatchConfiguration(World&, const Request&) {
    return JsonNode{{"id", 1}, {"maturity_system_availability", true}};
}

const Routes xpRoutes{
    {"GET /api/maturity_level/", Access::Player, GetXpLevels},
    {"GET /api/match/type/{id}/acts/", Access::Player, GetRoleActs},
    {"GET /api/match/configuration/", Access::Player, GetMatchConfiguration},
};

}  // namespace
}  // namespace dezaz::standin
