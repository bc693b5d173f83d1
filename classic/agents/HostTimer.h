#pragma once

#include <optional>
#include <vector>

#include "engine/base/Action.h"

namespace dezaz::classic {

// The countdowns of a match screen, for an agent that may have to lead the match: nothing but the host's timer ends
// a vote or a part of the night.
class HostTimer {
public:
    // The answers of the slowest player get this long to arrive.
    static constexpr float graceSeconds = 2;

    void SetTimeoutCallback(Action onTimeout) { onTimeout_ = std::move(onTimeout); }
    // Replaces the running countdown.
    void Start(float spentTime, float length);
    void Stop() { deadline_.reset(); }
    bool IsActive() const { return deadline_.has_value(); }
    // Runs beside the countdown, and cannot be stopped.
    void Wait(float seconds, Action onComplete);

    // Once a frame.
    void RunWhatIsDue();
    // Absent when nothing is running.
    std::optional<double> SecondsUntilDue() const;

private:
    struct PendingWait {
        double deadline;
        Action onComplete;
    };

    Action onTimeout_;
    std::optional<double> deadline_;
    std::vector<PendingWait> waits_;
};

}  // namespace dezaz::classic
