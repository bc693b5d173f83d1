/*
 * Declares clan analytics events that differ only by type and add no fields of their own. Some
 * also inherit the constructors of ICustomDesignAnalytics, so they can be built with its
 * arguments.
 */
#pragma once

#include "foundation/app/GameMicroEvent.h"

namespace dezaz::social::clans {

struct ClanMetaTabViewCountsAnalyticsEvent final : foundation::GameMicroEvent {};
struct ClanCreatedClansAnalyticsEvent final : foundation::GameMicroEvent {};

struct ClanRegisteredTagsAnalyticsEvent final : foundation::GameMicroEvent, foundation::ICustomDesignAnalytics {
    using ICustomDesignAnalytics::ICustomDesignAnalytics;
};

struct ClanTagRenewalAnalyticsEvent final : foundation::GameMicroEvent, foundation::ICustomDesignAnalytics {
    using ICustomDesignAnalytics::ICustomDesignAnalytics;
};

}  // namespace dezaz::social::clans
