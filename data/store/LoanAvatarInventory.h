#pragma once

#include <string>

#include "engine/base/DateTime.h"

namespace dezaz::data {

struct LoanAvatarInventory {
    std::string avatarId;
    DateTime expiresAt;

    const std::string& GetAvatarId() const { return avatarId; }
    DateTime GetExpiresAt() const { return expiresAt; }
    bool operator==(const LoanAvatarInventory&) const = default;
};

}  // namespace dezaz::data
