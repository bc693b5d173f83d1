#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

const Routes inventoryRoutes{{"GET /api/player/inventory/", Access::Player, AnswerEmptyList}};

}  // namespace
}  // namespace dezaz::standin
