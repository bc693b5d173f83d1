/*
 * Turns a number of seconds into Persian text and keeps a label showing the time left until a
 * given moment. CountTo stores the end and writes the text at once; Update then recomputes the
 * rest from the server's clock instead of adding up frame times. ShowTimeLeft leaves the whole
 * seconds in shownSeconds_, from which Update learns that the end has come.
 */
#include "data/services/widgets/CountdownLabel.h"

#include <cmath>

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "server/support/Utility.h"

namespace dezaz::data {
namespace {

constexpr std::int64_t secondsOfMinute = 60, secondsOfHour = 3600, secondsOfDay = 86400;

// The hours come separately because Clock takes out whole days first and HoursClock does not:
// 93784 seconds give 1:02:03:04 in one and 26:03:04 in the other.
std::string ClockFace(std::int64_t hours, std::int64_t seconds) {
    return Format("{}:{}:{}", Padded(hours), Padded(seconds / secondsOfMinute % 60), Padded(seconds % 60));
}

std::string InUnits(std::int64_t seconds, int unitCount) {
    constexpr std::pair<std::int64_t, const char*> units[] = {
        {secondsOfDay, "روز"}, {secondsOfHour, "ساعت"}, {secondsOfMinute, "دقیقه"}, {1, "ثانیه"}};
    std::vector<std::string> pieces;
    for (const auto& [length, name] : units) {
        // Leading units of zero are skipped, but 0 seconds still give a piece for the seconds.
        if (seconds >= length || (length == 1 && pieces.empty()))
            pieces.push_back(Format("{} {}", seconds / length, name));
        seconds %= length;
        // From the first piece on, a zero unit uses up the count without being written. With two
        // units, 7384 seconds give 2 hours and 3 minutes, but 7205 give just 2 hours, not 2 hours
        // and 5 seconds.
        if (!pieces.empty() && --unitCount == 0) break;
    }
    return Join(pieces, " و ");
}

std::string InAsciiDigits(std::int64_t seconds, TimeLeftFormat format) {
    switch (format) {
        case TimeLeftFormat::Clock:
            return (seconds < secondsOfDay ? "" : Format("{}:", seconds / secondsOfDay)) +
                   ClockFace(seconds / secondsOfHour % 24, seconds);
        case TimeLeftFormat::HoursClock: return ClockFace(seconds / secondsOfHour, seconds);
        // Minutes do not wrap at an hour: 3784 seconds read 63:04.
        case TimeLeftFormat::MinutesClock: return Padded(seconds / secondsOfMinute) + ":" + Padded(seconds % 60);
        case TimeLeftFormat::LargestUnit: return InUnits(seconds, 1);
        case TimeLeftFormat::TwoUnits: return InUnits(seconds, 2);
        case TimeLeftFormat::Seconds: break;
    }
    return ToText(seconds);
}

}  // namespace

REFLECT(CountdownLabel, Base(Component), format, pattern)

std::string TimeLeftText(std::int64_t seconds, TimeLeftFormat format) {
    return ToPersianDigits(InAsciiDigits(std::max<std::int64_t>(seconds, 0), format));
}

void CountdownLabel::CountTo(DateTime end, Action onEnded) {
    end_ = end;
    onEnded_ = std::move(onEnded);
    // No count of seconds is -1, so the text is written even if the new count starts at the number
    // last shown.
    shownSeconds_ = -1;
    isCounting_ = true;
    ShowTimeLeft();
}

void CountdownLabel::CountFor(double seconds, Action onEnded) {
    CountTo(server::Utility::GetDateTimeUtc().AddSeconds(seconds), std::move(onEnded));
}

void CountdownLabel::Stop() {
    isCounting_ = false;
    onEnded_ = {};
}

void CountdownLabel::Update() {
    if (!isCounting_) return;
    ShowTimeLeft();
    if (shownSeconds_ > 0) return;
    // The count is ended and the callback moved out before the call, so the callback may start a
    // new count on this label without having it cleared afterwards.
    isCounting_ = false;
    Call(std::exchange(onEnded_, {}));
}

void CountdownLabel::ShowTimeLeft() {
    const double left = (end_ - server::Utility::GetDateTimeUtc()).TotalSeconds();
    // Rounded up, so 0.2 seconds still show as 1, and 0 appears only once the end is reached.
    const auto seconds = static_cast<std::int64_t>(std::ceil(std::max(left, 0.0)));
    // The label is touched only when the whole second changes, not in each frame.
    if (std::exchange(shownSeconds_, seconds) == seconds) return;
    const std::string text = formatter ? formatter(seconds) : TimeLeftText(seconds, format);
    Ref(GetObject().GetComponent<Label>())->SetText(Format(pattern, text));
}

}  // namespace dezaz::data
