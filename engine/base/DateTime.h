#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace dezaz {

// A length of time in ticks of 100 ns, the finest step that servers and peers write.
struct TimeSpan {
    static constexpr std::int64_t ticksPerSecond = 10'000'000;
    std::int64_t ticks = 0;

    // Lengths beyond ten thousand years are cut to that, so that sums of outside numbers cannot overflow.
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
    static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

    double TotalSeconds() const { return static_cast<double>(ticks) / ticksPerSecond; }
    double TotalMinutes() const { return TotalSeconds() / 60; }
    double TotalHours() const { return TotalSeconds() / 3600; }
    double TotalDays() const { return TotalSeconds() / 86400; }

    auto operator<=>(const TimeSpan&) const = default;
    TimeSpan operator-() const { return {-ticks}; }
    TimeSpan operator+(TimeSpan other) const { return {ticks + other.ticks}; }
    TimeSpan operator-(TimeSpan other) const { return {ticks - other.ticks}; }
};

// A Gregorian date with its time of day.
struct CivilTime {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
};

// A moment, counted from 0001-01-01T00:00:00Z, which is also the default and means "never".
// The present one comes from Time::UtcNow.
struct DateTime {
    std::int64_t ticks = 0;

    static DateTime FromUnixSeconds(double seconds);
    static DateTime FromCivil(const CivilTime& utc);
    // ISO 8601: a date, then optionally "T" or a blank, the time, a fraction and "Z" or an offset (none means UTC).
    static std::optional<DateTime> Parse(std::string_view text);

    std::int64_t ToUnixSeconds() const;
    std::int64_t ToUnixMilliseconds() const;
    CivilTime ToCivil() const;
    // "2026-01-01T10:00:00.25Z", with no more fraction digits than needed.
    std::string ToIso() const;
    // The same moment as a clock at that offset shows it: "2026-01-01T13:30:00.25+03:30".
    std::string ToIso(TimeSpan offset) const;

    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    auto operator<=>(const DateTime&) const = default;
    DateTime operator+(TimeSpan span) const { return {ticks + span.ticks}; }
    DateTime operator-(TimeSpan span) const { return {ticks - span.ticks}; }
    TimeSpan operator-(DateTime other) const { return {ticks - other.ticks}; }
};

inline std::string ToText(DateTime moment) {
    return moment.ToIso();
}

}  // namespace dezaz
