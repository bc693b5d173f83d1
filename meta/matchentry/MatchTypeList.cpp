/*
 * Parses the price list of the match types, with each type's costs and discount window, and finds
 * a type by its exact name.
 */
#include "meta/matchentry/MatchTypeList.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {

using server::GetInt;
using server::GetLong;

namespace {

std::optional<int> ReadListedCost(const JsonNode& cost) {
    if (!cost.IsObject()) return std::nullopt;
    return static_cast<int>(std::clamp(server::GetDouble(cost, "amount"), 0.0, 2e9));
}

DiscountWindowDto ReadDiscountWindow(const JsonNode& node) {
    DiscountWindowDto window{GetLong(node, "start_time_timestamp")};
    for (const JsonNode& slot : node["slots"].Items())
        window.Slots.push_back(
            {GetInt(slot, "duration_seconds"), GetInt(slot, "discount_percent"), GetInt(slot, "index")});
    return window;
}

}  // namespace

GetMatchTypeListResponse::GetMatchTypeListResponse(const JsonNode& list) {
    for (const JsonNode& type : list.Items()) {
        // Filled by position, in the order of the struct's fields. The two costs have the same
        // type, so swapping them would still compile.
        MatchTypes.push_back({GetInt(type, "id"), server::GetString(type, "name"), ReadListedCost(type["entry_cost"]),
                              ReadListedCost(type["god_entry_cost"]),
                              ReadDiscountWindow(type["current_discount_window"])});
    }
}

const MatchTypeListItemDto* GetMatchTypeListResponse::GetByName(std::string_view name) const {
    return FindIf(MatchTypes, [name](const MatchTypeListItemDto& type) { return type.Name == name; });
}

}  // namespace dezaz::meta
