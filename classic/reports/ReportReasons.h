#pragma once

#include "engine/json/JsonNode.h"
#include "foundation/locator/Service.h"

namespace dezaz::classic {

struct ReportReasons final : Object, foundation::Service {
    // What a player can be reported for, and the punishments, as the backend lists them.
    JsonNode reasonsList;
};

}  // namespace dezaz::classic
