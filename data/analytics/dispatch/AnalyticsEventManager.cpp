/*
 * Starts analytics services and passes events from the bus to the handlers configured for them.
 * The constructor registers the listener, takes its configuration and then starts the services.
 * SetConfigs groups the handlers by the class name of their event, and OnEvent looks the raised
 * event up in that map and triggers its group in the configured order.
 */
#include "data/analytics/dispatch/AnalyticsEventManager.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

PLAIN_INSTALLER(AnalyticsEventManager_ServiceInstaller, AnalyticsEventManager)
REFLECT(BaseAnalyticsEventHandlerConfig, isActive, triggeringGameEvent)
REFLECT(AnalyticsConfigurer, Base(foundation::ScriptableConfiguration), adjustEnvironment, configs)

AnalyticsEventManager::AnalyticsEventManager() {
    foundation::Events().Register(this);
    // Must come before the setup below: the configuration supplies the environment that Adjust is
    // started with, which would otherwise still be Sandbox.
    foundation::ConfigureService(*this);
    SetupAnalyticsSDKsAndServices();
}

void AnalyticsEventManager::SetupAnalyticsSDKsAndServices() const {
    // AppMetrica is not started here; AppMetricaActivator does that in a launch step of its own.
    const AnalyticsKeys& keys = AnalyticsKeys::OfBuild();
    Analytics().adjust->Start(keys.adjustAppToken, adjustEnvironment);
    Analytics().gameAnalytics->Initialize();
    Analytics().metrix->Initialize(keys.metrixAppId);
    Analytics().flurry->Build(keys.flurryApiKey, {.reportsCrashes = true, .logs = true, .logLevel = "debug"});
}

void AnalyticsEventManager::SetConfigs(const AnalyticsHandlers& configs, AdjustEnvironment environment) {
    // Makes a second call replace the handlers; without it they would pile up and each event would
    // be reported twice.
    gameEventTypeToAnalyticsEvent.clear();
    adjustEnvironment = environment;
    int absentCount = 0;
    for (const auto& config : configs) {
        if (config) {
            gameEventTypeToAnalyticsEvent[config->triggeringGameEvent].push_back(config);
        } else {
            Log::Warning("[AnalyticsEventManager]: Event config is null. Index: {0}", absentCount++);
        }
    }
}

// A service's failure must reach neither the other services nor the feature that raised the event.
void AnalyticsEventManager::OnEvent(const foundation::GameEvent& evt, Object*) {
    const auto found = gameEventTypeToAnalyticsEvent.find(TypeOf(evt).FullName());
    if (found == gameEventTypeToAnalyticsEvent.end()) return;
    for (const auto& handler : found->second) RunLoggingFailure([&] { handler->Trigger(evt); });
}

}  // namespace dezaz::data
