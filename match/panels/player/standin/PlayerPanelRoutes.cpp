/*
 * Serves two player requests from the World: a profile looked up by velkor id, and a report that
 * is checked and then stored under a fresh id.
 */
#include "engine/base/Strings.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

Reply ReadProfileByVelkorId(World& world, const Request& request) {
    // Only the id is used from the record found; the reply is what PublicProfile makes of it.
    return world.players.PublicProfile(Found(world.players.FindBy("velkor_id", request.Parameter("id")))["id"].AsInt());
}

Reply FileReport(World& world, const Request& request) {
    const int reported = request.body["reported"].AsInt();
    Found(world.players.Find(reported));
    // Player 7 reporting player 7 fails here, and so does a report with no reasons.
    Require(reported != request.playerId && request.body["reason"].Size() > 0, 400, "invalid");
    JsonNode report = request.body;
    // Overwrites any reporter in the body with the player who made the request.
    report.Set("reporter", request.playerId);
    const int id = world.NextId("report");
    world.State("reports").Set(ToText(id), std::move(report));
    return JsonNode::Array({{{"id", id}, {"reported", reported}}});
}

const Routes playerPanelRoutes{
    {"GET /api/player/retrieve_by_velkor_id/{id}/", Access::Player, ReadProfileByVelkorId},
    {"POST /api/report/", Access::Player, FileReport},
};

}  // namespace

}  // namespace dezaz::standin
