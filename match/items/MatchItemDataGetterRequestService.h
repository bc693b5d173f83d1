#pragma once

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::match {

// Loads the catalogue at the start-up, from the cache while that is current.
class MatchItemDataGetterRequestService final : public Object, public foundation::Service {
public:
    void SendMatchItemDataGetterRequest(Action onSuccess, Action onFailure);
};

}  // namespace dezaz::match
