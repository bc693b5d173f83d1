/*
 * Activates AppMetrica during the launch, before the first scene. The step registers itself
 * through the constructor of a static object, so nothing has to call it by name. A mark in the
 * device's preferences decides whether the activation is reported as an installation or as an
 * update.
 */
#include "data/analytics/dispatch/AppMetricaActivator.h"

#include "data/analytics/dispatch/AnalyticsSdks.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/host/Launch.h"

namespace dezaz::data::AppMetricaActivator {
namespace {

const LaunchStep appMetricaStep(LaunchPhase::BeforeFirstScene, [](Launch&) { Activate(); });

bool IsFirstLaunch() {
    constexpr char key[] = "HasLaunchedBefore";
    if (Device::Preferences().HasKey(key)) {
        Log::Info("App has been launched before.");
        return false;
    }
    // Asking also leaves the mark, so the answer is true just once. A second call, even in the
    // same run, would report an update.
    Device::Preferences().SetInt(key, 1);
    return true;
}

}  // namespace

void Activate() {
    using enum AppMetricaSdk::FirstActivation;
    Log::Info("Activating AppMetrica...");
    Analytics().appMetrica->Activate(AnalyticsKeys::OfBuild().appMetricaApiKey,
                                     IsFirstLaunch() ? Installation : Update);
}

}  // namespace dezaz::data::AppMetricaActivator
