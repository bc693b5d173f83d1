#pragma once

#include "data/user/model/UserPorts.h"

namespace dezaz::data {

// Sends the name of the first profile and then the assets of the first cosmetic, one request after the other.
// The update has succeeded only when every request that was sent has.
class UserModelUpdateRequester final : public Object, public UserModelUpdateRequesterSecondaryPort {
public:
    Task<std::optional<RequesterResult>> RequestUserModelUpdate(std::string userId,
                                                                UserAttributes userAttributes) override;
};

}  // namespace dezaz::data
