#pragma once

#include "engine/json/JsonNode.h"
#include "meta/seasonpass/model/Season.h"

namespace dezaz::meta::season {

namespace SeasonPassDataAdapter {

// From the backend's three replies. A bad plan, reward or sort key is logged and left out; a season without a start,
// levels or a score fails.
Season Convert(const JsonNode& season, const JsonNode& detail, const JsonNode& status);

}  // namespace SeasonPassDataAdapter

}  // namespace dezaz::meta::season
