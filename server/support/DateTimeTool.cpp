#include "server/support/DateTimeTool.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "server/support/PersianDate.h"

namespace dezaz::server::DateTimeTool {
namespace {

constexpr const char* dayOfWeek[] = {"یک شنبه", "دو شنبه", "سه شنبه", "چهار شنبه", "پنج شنبه", "جمعه", "شنبه"};
constexpr const char* englishDayOfWeek[] = {"Sunday",   "Monday", "Tuesday", "Wednesday",
                                            "Thursday", "Friday", "Saturday"};

// Sunday is 0; the first day that a DateTime can hold was a Monday.
size_t WeekdayOf(DateTime date) {
    return static_cast<size_t>(date.ticks / TimeSpan::FromDays(1).ticks + 1) % 7;
}

DateTime LocalNow() {
    return Time::UtcNow() + Time::LocalOffset();
}

std::string DayText(DateTime dateTime) {
    if (IsYesterday(dateTime)) return "امروز";
    if (IsDayBeforeYesterday(dateTime)) return "دیروز";
    if (IsAfterLastWeek(dateTime)) return dayOfWeek[WeekdayOf(dateTime)];
    const PersianDate date = PersianDate::Of(dateTime);
    return Format("{0}/{1}/{2}", date.year, date.month, date.day);
}

}  // namespace

std::string ConvertForChatListDate(DateTime dateTime) {
    const double elapsedDays = (Time::UtcNow() - dateTime).TotalDays();
    const CivilTime civil = dateTime.ToCivil();
    if (elapsedDays < 1) return Format("{}:{}", AdjustHourMin(civil.hour), AdjustHourMin(civil.minute));
    if (elapsedDays >= 7) return Format("{}/{}/{}", civil.year, AdjustHourMin(civil.month), AdjustHourMin(civil.day));
    const char* weekday = englishDayOfWeek[WeekdayOf(dateTime)];
    Log::Info("day of week{}", weekday);
    return weekday;
}

std::pair<std::string, std::string> ConvertDateForChatMessage(DateTime dateTime) {
    const CivilTime civil = dateTime.ToCivil();
    return {DayText(dateTime), Format("{} : {}", AdjustHourMin(civil.hour), AdjustHourMin(civil.minute))};
}

std::string AdjustHourMin(int time) {
    return Padded(time);
}

bool IsYesterday(DateTime date) {
    return PersianDate::Of(date) == PersianDate::Of(LocalNow());
}

bool IsDayBeforeYesterday(DateTime date) {
    PersianDate next = PersianDate::Of(date);
    ++next.day;
    return next == PersianDate::Of(LocalNow());
}

bool IsAfterLastWeek(DateTime date) {
    return date >= LocalNow() - TimeSpan::FromDays(7);
}

}  // namespace dezaz::server::DateTimeTool
