#pragma once

#include <string>

#include "engine/base/Action.h"

namespace dezaz::server {

// What the sign-up needs of the player's card, which lies above it.
class AvatarChooser {
public:
    virtual ~AvatarChooser() = default;
    virtual void Setup(Callback<const std::string&> setCurrentSelectedAvatarId) = 0;
};

}  // namespace dezaz::server
