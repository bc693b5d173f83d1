#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

const Routes offerRoutes{
    {"GET /v1/api/shop/package/occasional/", Access::Player, AnswerEmptyList},
    {"GET /api/shop/package/starter", Access::Player, AnswerEmptyList},
};

}  // namespace
}  // namespace dezaz::standin
