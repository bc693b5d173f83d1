#pragma once

#include "engine/json/JsonNode.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

struct MatchTypeDataProviderService final : Object, foundation::Service {
    // Null when the start-up could not fetch it.
    JsonNode matchConfigurationData;
};

}  // namespace dezaz::meta
