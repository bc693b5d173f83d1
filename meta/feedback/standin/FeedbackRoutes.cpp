/*
 * Keeps each feedback message with its player's id under a fresh number in the "feedback" state,
 * and refuses with 400 a body whose description is not a string.
 */
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"
#include "standin/backend/World.h"

namespace dezaz::standin {

namespace {

Reply KeepFeedback(World& world, const Request& request) {
    Require(request.body["description"].IsString(), 400);
    const JsonNode message{{"player", request.playerId}, {"description", request.body["description"]}};
    world.State("feedback").Set(ToText(world.NextId("feedback")), message);
    return {};
}

const Routes feedbackRoutes{{"POST /api/player/feedback/", Access::Player, KeepFeedback}};

}  // namespace

}  // namespace dezaz::standin
