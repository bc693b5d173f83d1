#include "standin/backend/RouteHelpers.h"

#include <algorithm>

#include "engine/net/http/Url.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

std::string AddressOfPage(const World& world, const Request& request, std::int64_t page) {
    std::string address = Format("{}{}?page={}", world.EndpointOf("backend").Address("http"), request.path, page);
    for (const auto& [name, value] : request.query) {
        if (name != "page") address += Format("&{}={}", Url::Escape(name), Url::Escape(value));
    }
    return address;
}

}  // namespace

void Require(bool condition, int status, std::string_view code, std::string_view detail) {
    if (!condition) throw Refused(Reply::Refusal(status, code, detail));
}

JsonNode& Found(JsonNode* record) {
    if (!record) throw Refused(Reply::NotFound());
    return *record;
}

JsonNode& Child(JsonNode& parent, std::string_view key, JsonNode fresh) {
    JsonNode* child = parent.Find(key);
    return child ? *child : parent.Set(key, std::move(fresh));
}

JsonNode& StateOfPlayer(World& world, const std::string& feature, int playerId) {
    return Child(world.State(feature), ToText(playerId));
}

std::vector<JsonNode> ValuesOf(const JsonNode& object) {
    std::vector<JsonNode> values;
    for (const auto& [key, value] : object.Members()) values.push_back(value);
    return values;
}

JsonNode PageOf(const World& world, const Request& request, const std::vector<JsonNode>& items, int usualPageSize) {
    const std::int64_t page = std::max(1, request.NumberQuery("page"));
    const int size = std::max(1, request.NumberQuery("page_size", usualPageSize));
    const auto linkIf = [&](bool exists, std::int64_t target) {
        return exists ? JsonNode(AddressOfPage(world, request, target)) : JsonNode();
    };
    return {{"count", items.size()},
            {"next", linkIf(page * size < std::ssize(items), page + 1)},
            {"previous", linkIf(page > 1, page - 1)},
            {"results", Slice(items, (page - 1) * size, size)}};
}

JsonNode Slice(const std::vector<JsonNode>& items, std::int64_t first, int count) {
    const auto begin = std::clamp<std::int64_t>(first, 0, std::ssize(items));
    const auto end = std::clamp<std::int64_t>(begin + count, begin, std::ssize(items));
    return JsonNode::Array({items.begin() + begin, items.begin() + end});
}

}  // namespace dezaz::standin
