#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

const Routes matchItemRoutes{{"GET /v1/api/match/items", Access::Player, AnswerEmptyList}};

}  // namespace
}  // namespace dezaz::standin
