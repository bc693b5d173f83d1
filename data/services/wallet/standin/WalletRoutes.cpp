/*
 * Answers the wallet path with what the world's holdings give for the requesting player's id.
 */
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

Reply GetWallet(World& world, const Request& request) {
    return world.holdings.Wallet(request.playerId);
}

const Routes walletRoutes{
    {"GET /api/player/wallet/", Access::Player, GetWallet},
};

}  // namespace
}  // namespace dezaz::standin
