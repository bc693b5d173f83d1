#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

const Routes shopRoutes{{"GET /api/shop/configuration/", Access::Player, AnswerEmptyObject}};

}  // namespace
}  // namespace dezaz::standin
