#pragma once

#include "foundation/locator/Service.h"

namespace dezaz::foundation {

// Base of the services that say whether the common configuration has switched a feature on.
class FeatureSwitch : public Object, public Service {
public:
    void SetFeatureActivationState(bool isActive) { isActive_ = isActive; }
    bool IsActive() const { return isActive_; }

private:
    bool isActive_ = false;
};

}  // namespace dezaz::foundation
