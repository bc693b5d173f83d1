#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

Reply GetWallet(World& world, const Request& request) {
    const JsonNode& player = world.players.Get(request.playerId);
    return JsonNode{{"wallet", player["wallet"]}, {"asset", player["asset"]}};
}

const Routes walletRoutes{
    {"GET /api/player/wallet/", Access::Player, GetWallet},
};

}  // namespace
}  // namespace dezaz::standin
