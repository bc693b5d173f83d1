/*
 * Answers the inbox summary with two empty lists, so a client finds no mails.
 */
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

Reply GetInboxSummary(World&, const Request&) {
    return JsonNode{{"public", JsonNode::Array()}, {"private", JsonNode::Array()}};
}

const Routes inboxRoutes{{"GET /api/inbox/summary/", Access::Player, GetInboxSummary}};

}  // namespace
}  // namespace dezaz::standin
