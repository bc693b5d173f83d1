#pragma once

#include <cstdint>

#include "engine/base/DateTime.h"

namespace dezaz {

enum class ClockKind;

// Game time follows the time scale; real time does not.
enum class TimeKind { Scaled, Real };

// Seconds since the Engine began, constant during a frame. Main thread only.
namespace Time {

inline constexpr float fixedStep = 0.02f;

double Now(TimeKind kind = TimeKind::Scaled);
float Delta(TimeKind kind = TimeKind::Scaled);
inline double RealNow() {
    return Now(TimeKind::Real);
}
inline float RealDelta() {
    return Delta(TimeKind::Real);
}
std::int64_t FrameNumber();

float Scale();
void SetScale(float scale);

// The device's clock and its offset from UTC, read afresh each time.
DateTime UtcNow();
TimeSpan LocalOffset();
// Sets the manual clock, which otherwise begins at the present moment and in the device's zone.
void SetUtcNow(DateTime now);
void SetLocalOffset(TimeSpan offset);

// For the Engine.
void Begin(ClockKind clock);
void Advance(float realSeconds);

}  // namespace Time
}  // namespace dezaz
