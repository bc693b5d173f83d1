/*
 * Measures how far the device's clock is from a server's time and converts moments between the
 * two. SetServerTime stores the difference in several forms, which the reading methods then apply;
 * UnixTime holds the conversions beneath them.
 */
#include "server/support/ServerClock.h"

#include "engine/base/Strings.h"
#include "engine/loop/Time.h"

namespace dezaz::server {

void ServerClock::SetServerTime(std::int64_t serverTimeUtc) {
    const DateTime serverTime = UnixTime::GetDateTime(serverTimeUtc);
    // With the device at 1000 and the server at 940 the span is 60. GetDateTimeUtc() subtracts it
    // to get server time, and the overload taking a time adds it, turning 940 back into 1000.
    serverClientTimeSpan = Time::UtcNow() - serverTime;
    serverClientTimeDiffrenceInSecond = UnixTime::GetCurrentUnixTime() - UnixTime::ConvertTimeToUnixTime(serverTime);
    serverClientTimeDifference = serverClientTimeSpan + Time::LocalOffset();
}

DateTime ServerClock::GetDateTimeUtc() const {
    return Time::UtcNow() - Correction();
}

DateTime ServerClock::GetDateTimeUtc(std::int64_t utc) const {
    return UnixTime::GetDateTime(utc) + Correction();
}

float ServerClock::GetSecondDiff(DateTime utcNow) const {
    return static_cast<float>((GetDateTimeUtc() - utcNow).TotalSeconds());
}

// A measured difference of exactly -1 second counts as none, which is close enough.
TimeSpan ServerClock::Correction() const {
    // The initial value is also -1, so an unset clock gets no correction.
    return serverClientTimeDiffrenceInSecond == -1 ? TimeSpan() : serverClientTimeSpan;
}

DateTime UnixTime::GetDateTime(std::int64_t utcTime) {
    return DateTime::FromUnixSeconds(static_cast<double>(utcTime));
}

std::int64_t UnixTime::GetCurrentUnixTime() {
    return ConvertTimeToUnixTime(Time::UtcNow());
}

std::int64_t UnixTime::GetLocalCurrentUnixTime() {
    // Local wall time counted as though it were UTC, so it must not be mixed with results of
    // GetCurrentUnixTime.
    return ConvertTimeToUnixTime(Time::UtcNow() + Time::LocalOffset());
}

std::int64_t UnixTime::ConvertTimeToUnixTime(DateTime time) {
    return (time - GetDateTime(0)).ticks / TimeSpan::ticksPerSecond;
}

std::string UnixTime::GetTimeInStringFormatMinuteAndSeconds(std::int64_t remainedTime) {
    const int time = static_cast<int>(remainedTime);
    return Format("{}:{}", time % 3600 / 60, Padded(time % 60));
}

}  // namespace dezaz::server
