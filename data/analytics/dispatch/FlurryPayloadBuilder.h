#pragma once

#include "engine/json/JsonNode.h"

// The blocks of a Flurry event. Each is an object whose members are all texts.
namespace dezaz::data::FlurryPayloadBuilder {

JsonNode GetBaseInfo(bool isMatchIDIncluded);
JsonNode GetUserStats();
JsonNode GetInventoryInfo();
JsonNode GetPurchaseStats(double price, const std::string& sku);
// The match's length in minutes, or else the search's in seconds.
JsonNode GetProgressionStats(bool includeMatchFinish);

}  // namespace dezaz::data::FlurryPayloadBuilder
