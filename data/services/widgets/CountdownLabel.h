#pragma once

#include "engine/base/DateTime.h"
#include "engine/reflect/Enum.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}

namespace dezaz::data {

enum class TimeLeftFormat {
    Clock,         // 02:03:04, and from a day on 1:02:03:04
    HoursClock,    // 26:03:04
    MinutesClock,  // 03:04
    LargestUnit,   // 2 ساعت
    TwoUnits,      // 2 ساعت و 3 دقیقه
    Seconds,       // 184
};
REFLECT_ENUM(TimeLeftFormat, Clock, HoursClock, MinutesClock, LargestUnit, TwoUnits, Seconds)

// In Persian digits. Less than nothing reads as nothing.
std::string TimeLeftText(std::int64_t seconds, TimeLeftFormat format);

// Shows on its object's label what is left until a moment of the server's clock. It stays right over pauses; while it
// is inactive it waits, and tells of an end that has passed when it is shown again.
//
//   <Countdown name="timeLeft" style="number" format="MinutesClock" pattern="{} مانده"/>
class CountdownLabel final : public Component {
public:
    // Replaces a count that is running. The text is right at once; onEnded comes once, in a later frame.
    void CountTo(DateTime end, Action onEnded = {});
    void CountFor(double seconds, Action onEnded = {});
    void Stop();
    bool IsCounting() const { return isCounting_; }

    TimeLeftFormat format = TimeLeftFormat::Clock;
    std::string pattern = "{}";
    // For a text that no format gives; it gets the whole seconds, rounded up.
    std::function<std::string(std::int64_t seconds)> formatter;

private:
    REFLECTED(CountdownLabel)

    void Update() override;
    void ShowTimeLeft();

    DateTime end_;
    Action onEnded_;
    std::int64_t shownSeconds_ = -1;
    bool isCounting_ = false;
};

}  // namespace dezaz::data
