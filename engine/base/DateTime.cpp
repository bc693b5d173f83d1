/*
 * Converts moments between ticks, Unix time, calendar fields and ISO 8601 text. The calendar work
 * is done by std::chrono in days since 1970, and unixEpoch shifts between that origin and year 1,
 * where ticks start. Parse reads the text through IsoReader, checks the fields and only then
 * builds the moment with FromCivil; ToIso goes the other way through ToCivil. Divisions of ticks
 * round down, so that moments before 1970 or before year 1 still split into a day and a time
 * within it.
 */
#include "engine/base/DateTime.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>

namespace dezaz {
namespace {

constexpr std::int64_t second = TimeSpan::ticksPerSecond;
// From year 1 to 1970 there are 719,162 days of 86,400 seconds.
constexpr std::int64_t unixEpoch = 62'135'596'800 * second;
// In ticks this is about 3.2e18, so even two such lengths add up within the 9.2e18 of a 64-bit
// integer.
constexpr double longestSeconds = 10'000 * 366 * 86400.0;

// Rounds down for a positive divisor, where plain division rounds towards zero: -1 / 86400 gives
// -1, not 0.
std::int64_t FloorDivide(std::int64_t value, std::int64_t divisor) {
    return value / divisor - (value % divisor < 0);
}

std::chrono::year_month_day DateOf(const CivilTime& time) {
    return std::chrono::year(time.year) / time.month / time.day;
}

// Consumes the text from the front. A failed read may have taken some digits already, so the
// caller has to give up then.
class IsoReader {
public:
    explicit IsoReader(std::string_view text) : rest_(text) {}

    bool AtEnd() const { return rest_.empty(); }

    bool Skip(std::string_view anyOf) {
        if (AtEnd() || anyOf.find(rest_.front()) == anyOf.npos) return false;
        rest_.remove_prefix(1);
        return true;
    }

    // Takes exactly this many digits and leaves further ones unread.
    bool Number(int digits, int& value) {
        for (value = 0; digits > 0; --digits) {
            const char digit = AtEnd() ? ' ' : rest_.front();
            if (!Skip("0123456789")) return false;
            value = value * 10 + (digit - '0');
        }
        return true;
    }

    std::int64_t FractionTicks() {
        std::int64_t ticks = 0, weight = second;
        // The first digit weighs 1,000,000 ticks, so "25" gives 2,500,000. From the eighth digit
        // on the weight is 0: such digits are consumed but add nothing.
        for (int digit; Number(1, digit);) ticks += digit * (weight /= 10);
        return ticks;
    }

    std::optional<TimeSpan> Offset() {
        if (AtEnd() || Skip("Zz")) return TimeSpan{};
        const int sign = rest_.front() == '-' ? -1 : 1;
        int hours = 0, minutes = 0;
        if (!Skip("+-") || !Number(2, hours)) return std::nullopt;
        // Accepts "+03", "+0330" and "+03:30". After a colon, or if anything else follows the
        // hours, two digits of minutes are required.
        if ((Skip(":") || !AtEnd()) && !Number(2, minutes)) return std::nullopt;
        if (hours > 23 || minutes > 59) return std::nullopt;
        return TimeSpan::FromMinutes(sign * (hours * 60 + minutes));
    }

private:
    std::string_view rest_;
};

std::string IsoWithoutZone(DateTime moment) {
    const CivilTime time = moment.ToCivil();
    const auto fraction = static_cast<int>(moment.ticks - FloorDivide(moment.ticks, second) * second);
    char buffer[64];
    std::snprintf(buffer, sizeof buffer, "%04d-%02d-%02dT%02d:%02d:%02d.%07d", time.year, time.month, time.day,
                  time.hour, time.minute, time.second, fraction);
    std::string text = buffer;
    // Without a fraction the point goes too; otherwise only the trailing zeros do, so ".2500000"
    // becomes ".25".
    text.erase(fraction == 0 ? text.rfind('.') : text.find_last_not_of('0') + 1);
    return text;
}

}  // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
    if (std::isnan(seconds)) return {};
    double whole = 0;
    // Whole seconds are multiplied as integers, because a double cannot hold every tick count of a
    // date this far from year 1; only the fraction is rounded.
    const double fraction = std::modf(std::clamp(seconds, -longestSeconds, longestSeconds), &whole);
    return {static_cast<std::int64_t>(whole) * ticksPerSecond + std::llround(fraction * ticksPerSecond)};
}

DateTime DateTime::FromUnixSeconds(double seconds) {
    return DateTime{unixEpoch}.AddSeconds(seconds);
}

DateTime DateTime::FromCivil(const CivilTime& utc) {
    const double days = std::chrono::sys_days(DateOf(utc)).time_since_epoch().count();
    return FromUnixSeconds(days * 86400 + utc.hour * 3600 + utc.minute * 60 + utc.second);
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    IsoReader in(text);
    CivilTime time;
    std::int64_t fraction = 0;
    if (!in.Number(4, time.year) || !in.Skip("-") || !in.Number(2, time.month) || !in.Skip("-") ||
        !in.Number(2, time.day)) {
        return std::nullopt;
    }
    if (in.Skip("Tt ")) {
        if (!in.Number(2, time.hour) || !in.Skip(":") || !in.Number(2, time.minute)) return std::nullopt;
        if (in.Skip(":") && !in.Number(2, time.second)) return std::nullopt;
        if (in.Skip(".")) fraction = in.FractionTicks();
    }
    const auto offset = in.Offset();
    // The date must be checked before FromCivil, which converts its fields without checking them.
    const bool inRange = time.year > 0 && DateOf(time).ok() && time.hour < 24 && time.minute < 60 && time.second < 60;
    if (!offset || !in.AtEnd() || !inRange) return std::nullopt;
    // The text shows local time, so the offset is taken off: 13:30+03:30 is 10:00 UTC.
    return FromCivil(time) + TimeSpan{fraction} - *offset;
}

std::int64_t DateTime::ToUnixSeconds() const {
    return FloorDivide(ticks - unixEpoch, second);
}
std::int64_t DateTime::ToUnixMilliseconds() const {
    return FloorDivide(ticks - unixEpoch, second / 1000);
}

CivilTime DateTime::ToCivil() const {
    // One second before 1970 is day -1 with 86,399 seconds left, which reads 23:59:59.
    const std::int64_t days = FloorDivide(ToUnixSeconds(), 86400);
    const auto seconds = static_cast<int>(ToUnixSeconds() - days * 86400);
    const std::chrono::year_month_day date{std::chrono::sys_days(std::chrono::days(days))};
    return {.year = static_cast<int>(date.year()),
            .month = static_cast<int>(static_cast<unsigned>(date.month())),
            .day = static_cast<int>(static_cast<unsigned>(date.day())),
            .hour = seconds / 3600,
            .minute = seconds / 60 % 60,
            .second = seconds % 60};
}

std::string DateTime::ToIso() const {
    return IsoWithoutZone(*this) + "Z";
}

std::string DateTime::ToIso(TimeSpan offset) const {
    const auto minutes = static_cast<int>(std::abs(offset.TotalMinutes()));
    char zone[32];
    // The sign is written apart from the hours, since half an hour west, "-00:30", has no negative
    // hour to carry it.
    std::snprintf(zone, sizeof zone, "%c%02d:%02d", offset.ticks < 0 ? '-' : '+', minutes / 60, minutes % 60);
    return IsoWithoutZone(*this + offset) + zone;
}

}  // namespace dezaz
