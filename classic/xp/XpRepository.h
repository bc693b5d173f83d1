#pragma once

#include "classic/xp/MatchActResult.h"
#include "engine/base/Object.h"
#include "foundation/locator/Service.h"

namespace dezaz::classic {

struct XpRepository final : Object, foundation::Service {
    // The backend's table of what each act of a role earns.
    std::vector<ActXpDto> actionOutcomes;
};

}  // namespace dezaz::classic
