/*
 * Adds two open routes to the local backend: one lists the classic match servers, the other
 * answers with a fixed, empty page.
 */
#include "meta/matchentry/standin/ClassicMatchServers.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

Reply ListServersForTestScenes(World& world, const Request&) {
    return JsonNode{{"servers", ClassicMatchServers(world)}};
}

Reply AnswerTestRequest(World& world, const Request&) {
    // Outside a dev world the route answers as not found.
    if (!world.isDev) return Reply::NotFound();
    return JsonNode{{"page", 2}, {"data", JsonNode::Array()}};
}

const Routes testSceneRoutes{
    {"GET /api/dev/servers/", Access::Open, ListServersForTestScenes},
    {"POST /users", Access::Open, AnswerTestRequest},
};

}  // namespace
}  // namespace dezaz::standin
