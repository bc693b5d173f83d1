/*
 * Serves the match types and the settings shown around them. Neither handler looks at the request,
 * so the reply does not depend on who asks.
 */
#include "standin/backend/Routes.h"
#include "standin/books/MatchTypes.h"

namespace dezaz::standin {
namespace {

Reply GetMatchTypes(World& world, const Request&) {
    JsonNode types = JsonNode::Array();
    for (const MatchTerms& type : AllMatchTypes()) types.Add(type.ToWire(world));
    return types;
}

Reply GetMatchConfiguration(World& world, const Request&) {
    const JsonNode texts{{"upper_text", "ساعت خوش!"},
                         {"lower_text", "ورودی بازی‌ها امروز تخفیف دارد"}};
    // The discount banner is fixed content; only the address of its image comes from the world.
    const JsonNode banner{
        {"name", "happy_hour"}, {"image", world.MediaAddress("icons/party")}, {"visual_context", texts}};
    return JsonNode{{"id", 1}, {"maturity_system_availability", true}, {"discount_window_banner_theme", banner}};
}

const Routes matchTypeRoutes{
    {"GET /api/match/type/", Access::Player, GetMatchTypes},
    {"GET /api/match/configuration/", Access::Player, GetMatchConfiguration},
};

}  // namespace
}  // namespace dezaz::standin
