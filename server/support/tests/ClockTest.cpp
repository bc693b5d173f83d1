/*
 * Pins down how the client tells time: correction by the server's clock, the wording of remaining
 * times, the Persian calendar and the day names in chat. The tests set the engine's own time and
 * offset first, so that their results don't depend on the hour at which they run. Utility shares
 * one static clock, while a MetaUtility_Service carries its own correction.
 */
#include "engine/loop/Time.h"
#include "engine/testing/EngineTest.h"
#include "server/support/DateTimeTool.h"
#include "server/support/MetaUtility_Service.h"
#include "server/support/PersianDate.h"
#include "server/support/Utility.h"

namespace dezaz::server {
namespace {

using ClockTest = EngineTest;

// Stops the test with an exception when the text is no date, since value() throws on an empty
// result.
DateTime At(const char* text) {
    return DateTime::Parse(text).value();
}

TEST_F(ClockTest, TheServersTimeCorrectsOnlyTheClockThatWasTold) {
    Time::SetUtcNow(Utility::GetDateTime(1'000'120));
    Time::SetLocalOffset(TimeSpan::FromHours(1));
    EXPECT_EQ(Utility::GetDateTimeUtc(), Time::UtcNow());
    // Until a server time is told, the difference reads -1 and the device's time counts as it is.
    EXPECT_EQ(Utility::GetServerTimeDifferenceInSeconds(), -1);

    Utility::SetServerTime(1'000'000);
    // Device minus server: 1'000'120 - 1'000'000 = 120, so a positive difference means that the
    // device runs ahead.
    EXPECT_EQ(Utility::GetServerTimeDifferenceInSeconds(), 120);
    EXPECT_EQ(Utility::GetDateTimeUtc(), Utility::GetDateTime(1'000'000));
    // A given moment has the difference added, 500 + 120 = 620, whereas the current time has it
    // taken away.
    EXPECT_EQ(Utility::GetDateTimeUtc(500), Utility::GetDateTime(620));
    // The hour of local offset and the difference together: 3600 + 120.
    EXPECT_EQ(Utility::GetDateTimeNow({}), TimeSpan::FromSeconds(3720));
    EXPECT_EQ(Utility::GetSecondDiff(Utility::GetDateTime(999'990)), 10);
    MetaUtility_Service other;
    EXPECT_EQ(other.GetDateTimeUtc(), Time::UtcNow());
    other.SetServerTime(1'000'100);
    EXPECT_EQ(other.GetServerTimeDifferenceInSeconds(), 20);
    EXPECT_EQ(Utility::GetServerTimeDifferenceInSeconds(), 120);
    // UnixTime's own functions ignore the correction: 1'000'120 + 3600 here, and 1'000'180 -
    // 1'000'120 = 60 seconds below.
    EXPECT_EQ(UnixTime::GetLocalCurrentUnixTime(), 1'003'720);
    EXPECT_EQ(MetaUtility_Service::GetRemainedTimeInStringFormat(1'000'180), "0:01:00");

    // The difference would be -1, the same value as for a clock that was told nothing, so the
    // device's time comes back uncorrected.
    Utility::SetServerTime(1'000'121);
    EXPECT_EQ(Utility::GetDateTimeUtc(), Time::UtcNow());
}

TEST_F(ClockTest, WritesRemainingTimes) {
    // Whole hours are dropped here: 3725 seconds are 1:02:05.
    EXPECT_EQ(Utility::GetTimeInStringFormatMinuteAndSeconds(3725), "2:05");
    EXPECT_EQ(MetaUtility_Service::GetTimeInStringFormat(3725), "1:02:05");
    EXPECT_EQ(MetaUtility_Service::GetTimeInStringFormat(59), "0:00:59");
    // At most two neighbouring units are written, and a zero second one is left out: 86460 is a
    // day and a minute, yet shows the day alone.
    const std::pair<int, const char*> cases[] = {
        {90061, "1 روز و 1 ساعت"},  {86460, "1 روز"}, {3600, "1 ساعت"}, {3660, "1 ساعت و 1 دقیقه"},
        {125, "2 دقیقه و 5 ثانیه"}, {45, "45 ثانیه"}, {0, "0 ثانیه"}};
    for (const auto& [seconds, text] : cases) {
        // With true the number is a duration, with false the Unix time at which it ends.
        EXPECT_EQ(MetaUtility_Service::GetRemainedTimeInPersianFormat(seconds, true), text);
        EXPECT_EQ(MetaUtility_Service::GetRemainedTimeInPersianFormat(Utility::GetCurrentUnixTime() + seconds, false),
                  text);
    }
}

TEST_F(ClockTest, KnowsThePersianCalendar) {
    // The last day of the year shows the leap years: 1399, 1403 and 1408 have a 30th, 1402 ends on
    // the 29th. From 1403 to 1408 the gap is five years, not four.
    const std::pair<const char*, PersianDate> cases[] = {
        {"1979-02-11", {1357, 11, 22}}, {"2021-03-20", {1399, 12, 30}}, {"2024-03-19", {1402, 12, 29}},
        {"2024-03-20", {1403, 1, 1}},   {"2024-09-22", {1403, 7, 1}},   {"2025-03-20", {1403, 12, 30}},
        {"2025-03-21", {1404, 1, 1}},   {"2030-03-20", {1408, 12, 30}}};
    for (const auto& [gregorian, persian] : cases) EXPECT_EQ(PersianDate::Of(At(gregorian)), persian) << gregorian;
}

TEST_F(ClockTest, NamesTheDaysOfChatMessages) {
    Time::SetLocalOffset({});
    Time::SetUtcNow(At("2025-03-22T12:00:00Z"));
    // Yesterday has a word of its own above a message, but in the chat list it already shows as a
    // weekday.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"2025-03-22T07:05:00Z", "امروز", "07:05"},
        {"2025-03-21T07:05:00Z", "دیروز", "Friday"},
        {"2025-03-20T07:05:00Z", "پنج شنبه", "Thursday"},
        {"2025-03-01T07:05:00Z", "1403/12/11", "2025/03/01"}};
    for (const auto& [moment, day, listText] : cases) {
        EXPECT_EQ(DateTimeTool::ConvertDateForChatMessage(At(moment)),
                  std::pair(std::string(day), std::string("07 : 05")));
        EXPECT_EQ(DateTimeTool::ConvertForChatListDate(At(moment)), listText);
    }
}

}  // namespace
}  // namespace dezaz::server
