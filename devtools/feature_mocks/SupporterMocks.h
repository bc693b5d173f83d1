#pragma once

#include "engine/async/Task.h"
#include "engine/json/JsonNode.h"

// In the backend's form.
namespace dezaz::devtools {

namespace MockedSupportTypeDataGetterRequesterImplementation {
JsonNode RequestToGetSupportTypes();
}

namespace MockedSupportMentionTypeDataGetterRequesterImplementation {
JsonNode RequestToGetSupportMentionTypes();
}

// Teaches the mocked backend all that banners, their drafts and the panel ask for.
void MockSupporterPaths();

// Fills the base data: the three lists by the real requests, the settings with fixed values.
Task<> InitializeSupportDataContainer();

}  // namespace dezaz::devtools
