#pragma once

#include <string>

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"

namespace dezaz::match {

class AddFriendRequesterService : public foundation::Service {
public:
    // The player is named by whichever of the three is not empty. False on any failure; nothing is shown.
    virtual Task<bool> SendRequest(std::string playerId, std::string velkorId = {}, std::string mobileNumber = {}) = 0;
};

}  // namespace dezaz::match
