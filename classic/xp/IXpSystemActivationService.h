#pragma once

#include "foundation/locator/Service.h"

namespace dezaz::classic {

// Whether the common configuration has switched the experience system on.
class IXpSystemActivationService : public foundation::Service {
public:
    virtual void SetActivationState(bool isActive) = 0;
    virtual bool IsActive() const = 0;
};

bool IsXpSystemActive();

}  // namespace dezaz::classic
