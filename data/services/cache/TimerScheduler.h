#pragma once

#include <map>

#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

// Named countdowns whose deadlines outlive the process. One that is started again replaces the running one.
class TimerScheduler final : public Component, public foundation::Service {
public:
    // Hears the remaining time once a second.
    using Tick = Callback<TimeSpan>;

    // A time that has run out already starts nothing and calls nobody.
    void StartATimerWithATimespan(TimeSpan timespan, const std::string& timerKey, Action onTimerDone, Tick onTick = {});
    void StartATimerWithADeadline(DateTime deadline, const std::string& timerKey, Action onTimerDone, Tick onTick = {});
    // Whether a deadline is stored under the key, be it past.
    bool StartTimerIfItsCached(const std::string& timerKey, Action onTimerDone, Tick onTick = {});
    // The stored deadline stays.
    void StopTimerOfKey(const std::string& timerKey);

private:
    void OnCreated() override;

    RoutineHandle CalculateAndStartTheTimer(DateTime deadline, TimeSpan timespan, const std::string& timerKey,
                                            Action onTimerDone, Tick onTick);
    static void CacheTimerDeadlineOfType(const std::string& timerKey, DateTime deadline);
    static Routine Timer(std::int64_t amount, DateTime deadline, Action onTimerDone, Tick onTick);

    std::map<std::string, RoutineHandle> timerCoroutines;
};

}  // namespace dezaz::data
