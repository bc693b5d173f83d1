#pragma once

#include "foundation/locator/Service.h"

namespace dezaz::data {

// Whether the common configuration has switched clans on.
class ClanActivationService : public foundation::Service {
public:
    virtual void SetClanActivationState(bool isActive) = 0;
    virtual bool IsActive() const = 0;
};

// False without the service too: a match also runs without the root.
bool AreClansActive();

}  // namespace dezaz::data
