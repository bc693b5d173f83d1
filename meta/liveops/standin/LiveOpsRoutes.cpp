#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

const Routes liveOpsRoutes{{"GET /api/event/", Access::Player, AnswerEmptyList}};

}  // namespace
}  // namespace dezaz::standin
