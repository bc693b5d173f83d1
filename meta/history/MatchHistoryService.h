#pragma once

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

class MatchHistoryService : public foundation::Service {
public:
    // Asks for the latest matches, without the handling of single error codes, and calls exactly one of the two.
    virtual void RequestMatchHistory(int itemsCount, Action onSuccess, Action onFailure) = 0;
    // With the matches that were last received.
    virtual void OpenMatchHistoryPopup() = 0;
};

}  // namespace dezaz::meta
