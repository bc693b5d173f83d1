#pragma once

#include "foundation/app/GameMicroEvent.h"

namespace dezaz::meta::season {

// "S3:PremiumSubscription:12"
struct SeasonPassClaimRewardEvent final : foundation::GameMicroEvent, foundation::ICustomDesignAnalytics {
    using ICustomDesignAnalytics::ICustomDesignAnalytics;
};

// "S3:PremiumSubscription"
struct SeasonPassSubscriptionEvent final : foundation::GameMicroEvent, foundation::ICustomDesignAnalytics {
    using ICustomDesignAnalytics::ICustomDesignAnalytics;
};

}  // namespace dezaz::meta::season
