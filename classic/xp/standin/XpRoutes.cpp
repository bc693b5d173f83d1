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

const Routes xpRoutes{
    {"GET /api/maturity_level/", Access::Player, GetXpLevels},
    {"GET /api/match/type/{id}/acts/", Access::Player, GetRoleActs},
};

}  // namespace
}  // namespace dezaz::standin
