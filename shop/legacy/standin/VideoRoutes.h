#pragma once

#include "engine/json/JsonNode.h"

namespace dezaz::standin::market {

// The reward packages that a watched video earns.
JsonNode VideoRewardPackages();

}  // namespace dezaz::standin::market
