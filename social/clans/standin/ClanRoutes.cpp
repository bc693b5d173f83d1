#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

Reply GetClanTagTypes(World&, const Request&) {
    const JsonNode twoLetters{{"id", 1}, {"characters_count", 2}}, threeLetters{{"id", 2}, {"characters_count", 3}};
    return JsonNode{{"results", JsonNode::Array({twoLetters, threeLetters})}};
}

const Routes clanRoutes{
    {"GET /v1/api/clan/configuration/", Access::Player, AnswerEmptyObject},
    {"GET /v1/api/clan/type/", Access::Player, AnswerEmptyList},
    {"GET /v1/api/clan/tag/type/", Access::Player, GetClanTagTypes},
    {"GET /v1/api/clan/tag/type/{id}/extension/", Access::Player, AnswerEmptyObject},
};

}  // namespace
}  // namespace dezaz::standin
