#pragma once

#include <string>

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

// The way into a match that a human game master leads.
class GodModeMatchJoinFlowHandlerService final : public Object, public foundation::Service {
public:
    // Asks the realtime service for the match in which the game master waits for his players.
    Task<> RequestToFindMatchAsAGod(Callback<const std::string& /*matchId*/> successfully, Action failToFindMatch);
};

}  // namespace dezaz::meta
