/*
 * Tests the text that a number of seconds becomes in each format, and a running countdown whose
 * clock jumps ahead.
 */
#include "data/services/widgets/CountdownLabel.h"

#include "engine/base/Strings.h"
#include "engine/host/testing/ScreenTest.h"
#include "engine/loop/Time.h"

namespace dezaz::data {
namespace {

using CountdownLabelTest = ScreenTest;

TEST_F(CountdownLabelTest, WritesEachFormat) {
    using enum TimeLeftFormat;
    // 93784 seconds are 86400 + 2 * 3600 + 3 * 60 + 4, so one day and 02:03:04, or 26 hours
    // without a day part.
    const std::tuple<int, TimeLeftFormat, const char*> cases[] = {
        {-5, Clock, "00:00:00"},       {93784, Clock, "1:02:03:04"},        {93784, HoursClock, "26:03:04"},
        {3725, MinutesClock, "62:05"}, {93784, TwoUnits, "1 روز و 2 ساعت"}, {86405, TwoUnits, "1 روز"},
        {119, LargestUnit, "1 دقیقه"}, {0, LargestUnit, "0 ثانیه"},
    };
    for (const auto& [seconds, format, text] : cases) EXPECT_EQ(ToAsciiDigits(TimeLeftText(seconds, format)), text);
}

TEST_F(CountdownLabelTest, FollowsTheClockOverAPauseAndEndsOnce) {
    Show(R"(<Countdown name="left" format="MinutesClock" pattern="{} مانده"/>)");
    int ends = 0;
    Get<CountdownLabel>("left").CountFor(90, [&] { ++ends; });
    // The jump stands for a pause: 90 - 80 leaves 10 seconds to show.
    Time::SetUtcNow(Time::UtcNow().AddSeconds(80));
    RunFor(0.5);
    EXPECT_TRUE(IsShown("۰۰:۱۰ مانده"));
    // Runs past the end, where the callback must not come twice.
    RunFor(12);
    EXPECT_EQ(ends, 1);
}

}  // namespace
}  // namespace dezaz::data
