#pragma once

#include "engine/json/JsonNode.h"
#include "meta/seasonpass/model/Season.h"

namespace dezaz::meta::season {

// A page that the configuration lacks is an empty one.
SeasonPassUIData ReadSeasonPages(const JsonNode& config, DateTime finish);
SeasonPassTicketRewardOrder ReadRewardOrder(const JsonNode& record);

}  // namespace dezaz::meta::season
