/*
 * Keeps the engine's clocks. Begin resets them, Advance moves them once per frame, and the other
 * functions read or adjust the same Clocks object. Dates come either from the system or from a
 * manual start plus the real time passed.
 */
#include "engine/loop/Time.h"

#include <ctime>

#include "engine/base/Global.h"
#include "engine/loop/Engine.h"

namespace dezaz::Time {
namespace {

DateTime SystemNow() {
    timespec now{};
    clock_gettime(CLOCK_REALTIME, &now);
    // The fraction is added separately in units of 100 ns, so 123456789 ns become 1234567 units
    // and do not pass through the double.
    return DateTime::FromUnixSeconds(static_cast<double>(now.tv_sec)) + TimeSpan{now.tv_nsec / 100};
}

struct Clocks {
    ClockKind kind = ClockKind::Manual;
    // The date at which realNow was 0.
    DateTime manualStart = SystemNow();
    std::optional<TimeSpan> manualOffset;
    double scaledNow = 0, realNow = 0;
    float scaledDelta = 0, realDelta = 0, scale = 1;
    std::int64_t frameNumber = 0;
};

Clocks& TheClocks() {
    return Global<Clocks>();
}

}  // namespace

double Now(TimeKind kind) {
    return kind == TimeKind::Scaled ? TheClocks().scaledNow : TheClocks().realNow;
}
float Delta(TimeKind kind) {
    return kind == TimeKind::Scaled ? TheClocks().scaledDelta : TheClocks().realDelta;
}
std::int64_t FrameNumber() {
    return TheClocks().frameNumber;
}

float Scale() {
    return TheClocks().scale;
}
void SetScale(float scale) {
    TheClocks().scale = scale;
}

DateTime UtcNow() {
    const Clocks& clocks = TheClocks();
    return clocks.kind == ClockKind::System ? SystemNow() : clocks.manualStart.AddSeconds(clocks.realNow);
}

TimeSpan LocalOffset() {
    // An offset that was set wins with either kind of clock.
    if (TheClocks().manualOffset) return *TheClocks().manualOffset;
    tzset();  // The player may have travelled.
    const std::time_t now = UtcNow().ToUnixSeconds();
    std::tm local{};
    localtime_r(&now, &local);
    return TimeSpan::FromSeconds(static_cast<double>(local.tm_gmtoff));
}

// Moves the start back by the time already passed. Set at RealNow 10, the start is 10 seconds
// before now, and at RealNow 12 UtcNow gives now plus 2 seconds.
void SetUtcNow(DateTime now) {
    TheClocks().manualStart = now.AddSeconds(-RealNow());
}
void SetLocalOffset(TimeSpan offset) {
    TheClocks().manualOffset = offset;
}

void Begin(ClockKind clock) {
    TheClocks() = {.kind = clock};
}

// With a scale of 0.5, a step of 0.02 adds 0.02 to real time and 0.01 to scaled time. A changed
// scale counts from the next call.
void Advance(float realSeconds) {
    Clocks& clocks = TheClocks();
    clocks.realNow += clocks.realDelta = realSeconds;
    clocks.scaledNow += clocks.scaledDelta = realSeconds * clocks.scale;
    ++clocks.frameNumber;
}

}  // namespace dezaz::Time
