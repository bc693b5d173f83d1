#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

Reply GetRunningSeason(World&, const Request&) {
    return Reply::Refusal(404, "not_found", "No season is running.");
}

const Routes seasonPassRoutes{{"GET /api/season_pass/", Access::Player, GetRunningSeason}};

}  // namespace
}  // namespace dezaz::standin
