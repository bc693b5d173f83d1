/*
 * Answers a player's requests for daily rewards and for waiting packages with an empty list.
 */
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

const Routes grantedRewardRoutes{
    {"GET /api/daily_reward/", Access::Player, AnswerEmptyList},
    {"GET /api/player/reward/package/", Access::Player, AnswerEmptyList},
};

}  // namespace
}  // namespace dezaz::standin
