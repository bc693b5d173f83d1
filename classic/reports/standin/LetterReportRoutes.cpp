/*
 * Answers the post that reports a Kestrune letter and keeps each accepted body in the state of the
 * player who sent it.
 */
#include "engine/reflect/Json.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"
#include "standin/backend/World.h"

namespace dezaz::standin {

namespace {

Reply FileLetterReport(World& world, const Request& request) {
    // An id that cannot be read and one that no player has get the same 404.
    const Result<int> reported = FromJson<int>(request.body["reported"]);
    Require(reported && world.players.Find(*reported), 404, "player_not_found");
    Child(StateOfPlayer(world, "letter_reports", request.playerId), "filed", JsonNode::Array()).Add(request.body);
    return JsonNode::Object();
}

const Routes letterReportRoutes{
    {"POST /api/report/kestrune_letter/", Access::Player, FileLetterReport},
};

}  // namespace

}  // namespace dezaz::standin
