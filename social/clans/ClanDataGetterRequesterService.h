#pragma once

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::social {

class ClanDataGetterRequesterService : public foundation::Service {
public:
    // Loads all that the clan page shows, and calls exactly one of the two.
    virtual void SendClanDataRequest(Action onComplete, Action onFailure) = 0;
};

}  // namespace dezaz::social
