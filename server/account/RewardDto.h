#pragma once

#include "engine/reflect/Enum.h"

namespace dezaz::server {

enum class RewardType { Coin, Gem };
REFLECT_ENUM(RewardType, Coin, Gem)

// What linking an e-mail address or a mobile number grants.
struct RewardDto {
    bool operator==(const RewardDto&) const = default;

    server::RewardType RewardType = server::RewardType::Coin;
    int RewardCount = 0;
};

}  // namespace dezaz::server
