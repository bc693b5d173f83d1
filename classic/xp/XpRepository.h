#pragma once

#include "engine/json/JsonNode.h"
#include "foundation/locator/Service.h"

namespace dezaz::classic {

struct XpRepository final : Object, foundation::Service {
    // The backend's table of what each act of a role earns.
    JsonNode actionOutcomes;
};

}  // namespace dezaz::classic
