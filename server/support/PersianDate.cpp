#include "server/support/PersianDate.h"

namespace dezaz::server {

PersianDate PersianDate::Of(DateTime clockReading) {
    // Counted from the first day of the year 1; a cycle of 33 years has 12,053 days, 8 of them leap days.
    constexpr std::int64_t daysBeforeYear1 = 226'894;
    constexpr int daysInLongMonths = 6 * 31;
    const std::int64_t days = clockReading.ticks / TimeSpan::FromDays(1).ticks - daysBeforeYear1;
    if (days < 0) return {};

    const int year = static_cast<int>(1 + (33 * days + 3) / 12'053);
    const int dayOfYear = static_cast<int>(days - (365 * (year - 1) + (8 * year + 21) / 33));
    if (dayOfYear < daysInLongMonths) return {year, 1 + dayOfYear / 31, 1 + dayOfYear % 31};
    return {year, 7 + (dayOfYear - daysInLongMonths) / 30, 1 + (dayOfYear - daysInLongMonths) % 30};
}

}  // namespace dezaz::server
