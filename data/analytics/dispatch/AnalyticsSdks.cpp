/*
 * Holds the set of analytics services that the client shares and loads the build's keys for them.
 * The set is first filled by CreateLocalAnalytics, and because Analytics returns a reference, a
 * service replaced there is what later calls reach.
 */
#include "data/analytics/dispatch/AnalyticsSdks.h"

#include "data/analytics/dispatch/LocalAnalytics.h"
#include "engine/base/Global.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"

namespace dezaz::data {
namespace {

struct InstalledAnalytics {
    AnalyticsSdks sdks = CreateLocalAnalytics();
};

}  // namespace

REFLECT(AnalyticsKeys, Required(adjustAppToken), Required(appMetricaApiKey), Required(flurryApiKey),
        Required(metrixAppId))

AnalyticsSdks& Analytics() {
    return Global<InstalledAnalytics>().sdks;
}

const AnalyticsKeys& AnalyticsKeys::OfBuild() {
    const auto keys = Resources::Load<AnalyticsKeys>("AnalyticsKeys");
    Expect(keys, "The build has no AnalyticsKeys");
    return *keys;
}

}  // namespace dezaz::data
