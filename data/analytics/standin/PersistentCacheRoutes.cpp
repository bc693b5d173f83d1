/*
 * Keeps one value for each player in the world's "cache" state and serves it back. A player who
 * has stored nothing gets a 404.
 */
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

Reply GetCachedFlags(World& world, const Request& request) {
    const JsonNode* flags = world.State("cache").Find(ToText(request.playerId));
    if (!flags) return Reply::Refusal(404, "404_NOT_FOUND");
    const JsonNode copy{{"data", *flags}};
    return JsonNode{{"cache", JsonNode::Array({copy})}};
}

// Replaces the whole earlier value, then answers just as a read would, with a list of one entry.
Reply SetCachedFlags(World& world, const Request& request) {
    world.State("cache").Set(ToText(request.playerId), request.body["data"]);
    return GetCachedFlags(world, request);
}

const Routes persistentCacheRoutes{
    {"GET /api/v1/cache", Access::Player, GetCachedFlags},
    {"POST /api/v1/cache", Access::Player, SetCachedFlags},
};

}  // namespace
}  // namespace dezaz::standin
