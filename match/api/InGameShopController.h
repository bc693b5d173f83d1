#pragma once

#include <string>

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"

namespace dezaz::match {

// The shop that opens over a match, as the table needs it.
class InGameShopController : public foundation::Service {
public:
    virtual Task<bool> GetFeatureAvailability() = 0;
    virtual void OpenPopup() = 0;
    virtual std::string GetText(std::string_view key) const = 0;
};

}  // namespace dezaz::match
