#pragma once

#include <optional>

#include "data/services/cache/FeatureConfigType.h"
#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/json/JsonNode.h"

namespace dezaz::data {

// For features that keep a reply of the backend as it came. Both GET the link with the player's token, and fail when
// the request does or the reply has another shape. With a type, the cache answers while its version is current.
Task<JsonNode> FetchList(std::string link, std::optional<FeatureConfigType> cachedAs = {});
Task<JsonNode> FetchObject(std::string link, std::optional<FeatureConfigType> cachedAs = {});

// Calls one of the two, either of which may be empty, when the work has ended. A failure is logged.
Task<> ReportOutcome(Task<> work, Action onSuccess, Action onFailure);

}  // namespace dezaz::data
