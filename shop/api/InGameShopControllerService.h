#pragma once

#include "foundation/locator/Service.h"

namespace dezaz::shop {

// The shop that opens over a running match.
class InGameShopControllerService : public foundation::Service {
public:
    virtual bool IsFeatureActive() const = 0;
    virtual void OpenPopup() = 0;
};

}  // namespace dezaz::shop
