#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

// Notes by match and player how his match ended.
Reply EndMatchOfPlayer(World& world, const Request& request, const char* how) {
    const std::string uuid = request.body["player_uuid"].AsString();
    if (!world.players.FindBy("uuid", uuid)) return Reply::NotFound();
    world.State("match_exits").Set(request.Parameter("match") + "/" + uuid, how);
    return {};
}

Reply LeaveMatchForGood(World& world, const Request& request) {
    if (request.body["player_uuid"] != world.players.Get(request.playerId)["uuid"]) return Reply::Refusal(403);
    return EndMatchOfPlayer(world, request, "kill");
}

Reply KickFromMatch(World& world, const Request& request) {
    return EndMatchOfPlayer(world, request, "kick");
}

const Routes matchExitRoutes{
    {"POST /api/match/{match}/kill/", Access::Player, LeaveMatchForGood},
    {"POST /api/match/{match}/kick/", Access::Player, KickFromMatch},
};

}  // namespace
}  // namespace dezaz::standin
