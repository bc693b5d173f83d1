#pragma once

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

class InboxManager : public foundation::Service {
public:
    // Shows its own loading display and its own error popup.
    virtual void GetSummaryFromServerAndShowInboxPopup(Action onSucceedCallback, Action onFailedCallback) = 0;
};

}  // namespace dezaz::meta
