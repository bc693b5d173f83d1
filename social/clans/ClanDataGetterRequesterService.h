#pragma once

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::social {

class ClanDataGetterRequesterService : public foundation::Service {
public:
    // Each calls exactly one of the two, which may be empty, and completes at once while clans are switched off.
    // The prices and limits, once for each start-up.
    virtual void SendClanBaseDataRequest(Action onComplete, Action onFailure) = 0;
    // All that the clan page shows. It fails for a player without a clan too.
    virtual void SendClanDataRequest(Action onComplete, Action onFailure) = 0;
};

}  // namespace dezaz::social
