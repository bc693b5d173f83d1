#pragma once

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"

namespace dezaz::shop {

// Brings the shop's texts and default looks at the start. After a failure they stay as they were.
class ShopCommonConfigurationGetterRequester final : public Object, public foundation::Service {
public:
    Task<> SendRequest(Action onComplete, Action onFail);
};

}  // namespace dezaz::shop
