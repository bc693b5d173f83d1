#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

const Routes supporterRoutes{
    {"GET /api/advance_supporter/types/", Access::Player, AnswerEmptyList},
    {"GET /api/advance_supporter/mention_types/", Access::Player, AnswerEmptyList},
    {"GET /api/advance_supporter/reactions/", Access::Player, AnswerEmptyList},
    {"GET /api/advance_supporter/config", Access::Player, AnswerEmptyObject},
};

}  // namespace
}  // namespace dezaz::standin
