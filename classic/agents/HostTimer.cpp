/*
 * Keeps one replaceable countdown and a sorted list of one-shot waits, both as absolute times of
 * Time::RealNow, and calls their actions once RunWhatIsDue finds them past.
 */
#include "classic/agents/HostTimer.h"

#include <algorithm>

#include "engine/loop/Time.h"

namespace dezaz::classic {

void HostTimer::Start(float spentTime, float length) {
    // With a length of 30 and 10 already spent, it ends 22 seconds from now.
    deadline_ = Time::RealNow() + length - spentTime + graceSeconds;
}

void HostTimer::Wait(float seconds, Action onComplete) {
    const double deadline = Time::RealNow() + seconds;
    // Only a later deadline stops the search, so waits due at the same time run in the order they
    // were added.
    const auto later =
        std::find_if(waits_.begin(), waits_.end(), [&](const PendingWait& wait) { return wait.deadline > deadline; });
    waits_.insert(later, {deadline, std::move(onComplete)});
}

void HostTimer::RunWhatIsDue() {
    while (!waits_.empty() && waits_.front().deadline <= Time::RealNow()) {
        // The wait leaves the list before its action runs, because the action may call Wait and
        // change the vector.
        const Action onComplete = std::move(waits_.front().onComplete);
        waits_.erase(waits_.begin());
        Call(onComplete);
    }
    if (!deadline_ || *deadline_ > Time::RealNow()) return;
    // Cleared first, so that a countdown started by the callback survives.
    Stop();
    Call(onTimeout_);
}

std::optional<double> HostTimer::SecondsUntilDue() const {
    std::optional<double> next = deadline_;
    if (!waits_.empty() && (!next || waits_.front().deadline < *next)) next = waits_.front().deadline;
    if (next) *next -= Time::RealNow();
    return next;
}

}  // namespace dezaz::classic
