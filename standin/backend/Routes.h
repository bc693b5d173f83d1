#pragma once

#include <initializer_list>
#include <string_view>

#include "standin/backend/Reply.h"
#include "standin/backend/Request.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/World.h"

namespace dezaz::standin {

enum class Access {
    // The token is not looked at.
    Open,
    // A missing token is accepted, since a new player has none; an expired one is refused.
    PlayerOrNobody,
    Player,
};

struct Route {
    // The method and the path. "{name}" matches any one segment; of two matching routes the more literal wins.
    std::string_view pattern;
    Access access;
    Reply (*handler)(World& world, const Request& request);
};

// A feature's paths in the stand-in backend, as a constant at file scope in the feature's "standin" folder:
//
//   Reply GetWallet(World& world, const Request& request) { return world.holdings.Wallet(request.playerId); }
//
//   const Routes walletRoutes{
//       {"GET /api/player/wallet/", Access::Player, GetWallet},
//   };
//
// Handlers run one at a time on the backend's thread. They use their two arguments and nothing of the client: no
// service, no Global. One that throws answers with status 500.
class Routes {
public:
    Routes(std::initializer_list<Route> routes);

    // Fills in the request's parameters. Null when no route matches.
    static const Route* Match(Request& request);
    // Fails when two features claim the same pattern.
    static void CheckAll();
};

}  // namespace dezaz::standin
