#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Error.h"
#include "standin/backend/Reply.h"
#include "standin/backend/Request.h"

namespace dezaz::standin {

class World;

// Thrown at any depth below a route's handler, it becomes the route's reply. What was changed before stays changed.
struct Refused : Error {
    explicit Refused(Reply reply) : Error(reply.body), reply(std::move(reply)) {}

    Reply reply;
};

// Require(clan["owner"] == request.playerId, 403, "not_the_owner");
void Require(bool condition, int status, std::string_view code = {}, std::string_view detail = {});
// The record, or the route answers 404:  JsonNode& clan = Found(world.State("clans").Find(request.Parameter("id")));
JsonNode& Found(JsonNode* record);

// The member, which is made first if it is missing. The reference holds until its parent gains or loses a member.
JsonNode& Child(JsonNode& parent, std::string_view key, JsonNode fresh = JsonNode::Object());
// One player's part of a feature's state.
JsonNode& StateOfPlayer(World& world, const std::string& feature, int playerId);
// The values of an object, such as records kept by id, in the order they were added.
std::vector<JsonNode> ValuesOf(const JsonNode& object);

// {"count", "next", "previous", "results"}, as the query's "page" (from 1) and "page_size" ask.
JsonNode PageOf(const World& world, const Request& request, const std::vector<JsonNode>& items, int usualPageSize = 20);
// An array of at most so many items; empty when the first lies beyond the end.
JsonNode Slice(const std::vector<JsonNode>& items, std::int64_t first, int count);

}  // namespace dezaz::standin
