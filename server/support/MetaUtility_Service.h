#pragma once

#include "engine/base/Object.h"
#include "foundation/locator/Service.h"
#include "server/support/ServerClock.h"

namespace dezaz::server {

// Remaining times and their texts, in seconds. They go by the device's clock; the service's own ServerClock is
// separate from Utility's.
class MetaUtility_Service final : public Object, public foundation::Service, public ServerClock, public UnixTime {
public:
    void SetServerTime(std::int64_t serverTimeUtc);

    static std::int64_t GetRemainedTime(std::int64_t endTime);
    static std::int64_t GetRemainedTime(DateTime endTime) { return GetRemainedTime(GetUtcTime(endTime)); }
    static float GetRemainedTimeFloat(std::int64_t endTime) { return static_cast<float>(GetRemainedTime(endTime)); }
    static DateTime GetRemainedTimeDateTime(std::int64_t expireTime) {
        return GetDateTime(GetRemainedTime(expireTime));
    }

    // "1:02:05"
    static std::string GetTimeInStringFormat(std::int64_t remainedTime);
    static std::string GetRemainedTimeInStringFormat(std::int64_t endTime);
    // The two largest units in words. Unless isRemainedTime, the amount is an end time.
    static std::string GetRemainedTimeInPersianFormat(std::int64_t timeAmount, bool isRemainedTime);

    static int GetRemainedDay(std::int64_t remainedTime) { return static_cast<int>(remainedTime) / 86400; }
    static int GetRemainedHour(std::int64_t remainedTime) { return static_cast<int>(remainedTime % 86400 / 3600); }
    static int GetRemainedMinute(std::int64_t remainedTime) { return static_cast<int>(remainedTime) % 3600 / 60; }
    static int GetRemainedSecond(std::int64_t remainedTime) { return static_cast<int>(remainedTime) % 60; }

    static int ConvertBoolToInt(bool state) { return state ? 1 : 0; }
    static bool IsCharTrue(char ch) { return ch == '1'; }
};

}  // namespace dezaz::server
