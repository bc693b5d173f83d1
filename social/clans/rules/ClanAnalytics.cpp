/*
 * Registers the clan analytics events for reflection under full names that are given as strings,
 * so renaming a struct here does not by itself change its registered name.
 */
#include "social/clans/rules/ClanAnalytics.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::social::clans {

REFLECT(ClanMetaTabViewCountsAnalyticsEvent, FullName("Features.DuraRode.ClanMetaTabViewCountsAnalyticsEvent"))
REFLECT(ClanCreatedClansAnalyticsEvent, FullName("Features.DuraRode.ClanCreatedClansAnalyticsEvent"))
REFLECT(ClanRegisteredTagsAnalyticsEvent, FullName("Features.DuraRode.ClanRegisteredTagsAnalyticsEvent"))
REFLECT(ClanTagRenewalAnalyticsEvent, FullName("Features.DuraRode.ClanTagRenewalAnalyticsEvent"))

}  // namespace dezaz::social::clans
