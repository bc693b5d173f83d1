/*
 * Spaces out taps by comparing the present UTC time with that of the last accepted tap.
 */
#include "meta/leaderboards/RowTapGuard.h"

#include "engine/base/Log.h"
#include "engine/loop/Time.h"

namespace dezaz::meta {

bool RowTapGuard::IsAllowedToClickAgain() {
    constexpr double secondsBetweenTaps = 3;
    const DateTime now = Time::UtcNow();
    const double passed = (now - lastClickedRowTick_).TotalSeconds();
    // A refused tap leaves the stored time alone: of taps at 0, 2 and 4 seconds the second is
    // refused and the third passes.
    if (passed < secondsBetweenTaps) {
        Log::Info("not allowed to click again => {} - {} = {}", now, lastClickedRowTick_, passed);
        return false;
    }
    lastClickedRowTick_ = now;
    return true;
}

}  // namespace dezaz::meta
