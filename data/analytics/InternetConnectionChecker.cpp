/*
 * Runs a routine that writes a log line and then waits 60 seconds, over and over, until it is
 * stopped. Creation only registers the component with the service locator, so the routine begins
 * when someone calls StartCheckingRoutine.
 */
#include "data/analytics/InternetConnectionChecker.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/LayerManagerConfig.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {

struct InternetConnectionCheckerConfig final : foundation::BaseFeatureConfig {};

REFLECT(InternetConnectionCheckerConfig, Base(foundation::BaseFeatureConfig))
REFLECT(InternetConnectionChecker, Base(Component))

void InternetConnectionChecker::StartCheckingRoutine() {
    Log::Info("[InternetConnectionChecker]: Start checking...");
    // Has to be true before the routine starts, because its loop tests the flag first and would
    // end at once.
    mustCheck = true;
    // A repeated start replaces the running routine; without this stop, two loops would log side
    // by side.
    checkCoroutine.Stop();
    checkCoroutine = StartRoutine(Check());
}

void InternetConnectionChecker::StopCheckingRoutione() {
    mustCheck = false;
    checkCoroutine.Stop();
}

void InternetConnectionChecker::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<foundation::MetaSceneWasLoaded>()) Log::Info("[InternetConnectionChecker]: MetaSceneWasLoaded");
}

void InternetConnectionChecker::OnCreated() {
    Log::Info("[InternetConnectionChecker]: Registered successfully...");
    foundation::ServiceLocator::Register(this);
}

Routine InternetConnectionChecker::Check() {
    while (mustCheck) {
        Log::Info("[InternetConnectionChecker]: Checking internet...");
        co_await Seconds(60);
    }
}

}  // namespace dezaz::data
