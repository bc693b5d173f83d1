/*
 * Runs countdowns by key and stores their deadlines in the preferences, so that a countdown can be
 * taken up again after a restart. Both start methods stop the key's earlier routine, then hand the
 * deadline and the time left to CalculateAndStartTheTimer, which writes the record and starts the
 * routine. StartTimerIfItsCached reads that record and starts from its deadline. The timer key is
 * also the preference key, so it must not clash with other entries.
 */
#include "data/services/cache/TimerScheduler.h"

#include "engine/async/Waits.h"
#include "engine/device/Device.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Json.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/LayerManagerConfig.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {

struct TimerData {
    std::string key;
    DateTime deadline;
};

struct TimerSchedulerFeatureConfig final : foundation::BaseFeatureConfig {};

REFLECT(TimerData, key, deadline)
REFLECT(TimerSchedulerFeatureConfig, Base(foundation::BaseFeatureConfig))
REFLECT(TimerScheduler)

void TimerScheduler::OnCreated() {
    foundation::ServiceLocator::Register(this);
}

void TimerScheduler::StartATimerWithATimespan(TimeSpan timespan, const std::string& timerKey, Action onTimerDone,
                                              Tick onTick) {
    // Must come before the assignment, which replaces the only handle kept here for the earlier
    // routine.
    StopTimerOfKey(timerKey);
    timerCoroutines[timerKey] = CalculateAndStartTheTimer(Time::UtcNow() + timespan, timespan, timerKey,
                                                          std::move(onTimerDone), std::move(onTick));
}

void TimerScheduler::StartATimerWithADeadline(DateTime deadline, const std::string& timerKey, Action onTimerDone,
                                              Tick onTick) {
    StopTimerOfKey(timerKey);
    timerCoroutines[timerKey] = CalculateAndStartTheTimer(deadline, deadline - Time::UtcNow(), timerKey,
                                                          std::move(onTimerDone), std::move(onTick));
}

bool TimerScheduler::StartTimerIfItsCached(const std::string& timerKey, Action onTimerDone, Tick onTick) {
    const auto stored = FromJsonText<TimerData>(Device::Preferences().GetString(timerKey));
    if (stored) StartATimerWithADeadline(stored->deadline, timerKey, std::move(onTimerDone), std::move(onTick));
    // True says that a record was found, even if its deadline has passed and no routine was
    // started.
    return static_cast<bool>(stored);
}

void TimerScheduler::StopTimerOfKey(const std::string& timerKey) {
    // Ends the routine but leaves the stored deadline, so StartTimerIfItsCached can still resume
    // the timer.
    if (timerCoroutines.contains(timerKey)) timerCoroutines.at(timerKey).Stop();
}

RoutineHandle TimerScheduler::CalculateAndStartTheTimer(DateTime deadline, TimeSpan timespan,
                                                        const std::string& timerKey, Action onTimerDone, Tick onTick) {
    // With no time left neither callback is called, no record is written and the handle is empty.
    if (timespan.ticks <= 0) return {};
    CacheTimerDeadlineOfType(timerKey, deadline);
    // Whole seconds only: 2.5 seconds left give an amount of 2.
    return StartRoutine(
        Timer(timespan.ticks / TimeSpan::ticksPerSecond, deadline, std::move(onTimerDone), std::move(onTick)));
}

void TimerScheduler::CacheTimerDeadlineOfType(const std::string& timerKey, DateTime deadline) {
    const JsonNode record{{"key", timerKey}, {"deadline", deadline.ToIso(Time::LocalOffset())}};
    Device::Preferences().SetString(timerKey, record.Dump());
}

Routine TimerScheduler::Timer(std::int64_t amount, DateTime deadline, Action onTimerDone, Tick onTick) {
    // Zero is included, so an amount of 2 ticks three times and waits three seconds before
    // onTimerDone. The extra round covers the fraction of a second cut off by the division.
    for (; amount >= 0; --amount) {
        // The time left is taken from the clock and not from the counter, so it stays right when
        // waits run long; in the last round it can be zero or negative.
        Call(onTick, deadline - Time::UtcNow());
        co_await Seconds(1);
    }
    Call(onTimerDone);
}

}  // namespace dezaz::data
