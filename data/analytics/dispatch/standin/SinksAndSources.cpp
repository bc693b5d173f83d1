#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

// This backend keeps no ledger, so there is never anything to pass on.
Reply GetSinksAndSources(World&, const Request&) {
    return JsonNode::Array();
}

const Routes sinkAndSourceRoutes{
    {"GET /api/player/flurry/", Access::Player, GetSinksAndSources},
};

}  // namespace
}  // namespace dezaz::standin
