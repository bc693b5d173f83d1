/*
 * Answers the request for report reasons with an empty list.
 */
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

const Routes reportReasonRoutes{{"GET /api/reason/", Access::Player, AnswerEmptyList}};

}  // namespace
}  // namespace dezaz::standin
