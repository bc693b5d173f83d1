/*
 * Takes a log posted by a player or by nobody, prints its name and the request's size in bytes,
 * and answers with a default reply.
 */
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

Reply AcceptLog(World& world, const Request& request) {
    world.Print(Format("Received the log {} ({} bytes)", request.body["name"].AsString(), request.text.size()));
    return {};
}

const Routes logRoutes{
    {"POST /api/common/log/", Access::PlayerOrNobody, AcceptLog},
};

}  // namespace
}  // namespace dezaz::standin
