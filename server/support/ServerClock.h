#pragma once

#include "engine/base/DateTime.h"

namespace dezaz::server {

// The device's clock, corrected by the time that a server last told. Times in whole numbers are Unix seconds.
// Utility has the one that the whole client shares; MetaUtility_Service has another.
class ServerClock {
public:
    void SetServerTime(std::int64_t serverTimeUtc);

    // Device minus server. The seconds are -1 until a server time is set.
    TimeSpan GetTimeDiffrenceTimeSpan() const { return serverClientTimeSpan; }
    std::int64_t GetServerTimeDifferenceInSeconds() const { return serverClientTimeDiffrenceInSecond; }

    // The present by the server's clock.
    DateTime GetDateTimeUtc() const;
    // A server's time as the device's clock shows that moment.
    DateTime GetDateTimeUtc(std::int64_t utc) const;
    // A server's time of day as the device's local clock shows it.
    TimeSpan GetDateTimeNow(TimeSpan time) const { return time + serverClientTimeDifference; }
    // Positive for a moment in the past.
    float GetSecondDiff(DateTime utcNow) const;

private:
    TimeSpan Correction() const;

    TimeSpan serverClientTimeSpan;
    std::int64_t serverClientTimeDiffrenceInSecond = -1;
    TimeSpan serverClientTimeDifference;
};

// Conversions that need no server time.
struct UnixTime {
    static DateTime GetDateTime(std::int64_t utcTime);
    // By the device's clock, uncorrected.
    static std::int64_t GetCurrentUnixTime();
    static std::int64_t GetLocalCurrentUnixTime();
    static std::int64_t ConvertTimeToUnixTime(DateTime time);
    static std::int64_t GetUtcTime(DateTime expirationTimeUTC) { return ConvertTimeToUnixTime(expirationTimeUTC); }
    // "2:05"; hours are dropped.
    static std::string GetTimeInStringFormatMinuteAndSeconds(std::int64_t remainedTime);
};

}  // namespace dezaz::server
