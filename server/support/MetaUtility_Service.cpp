/*
 * Computes how long remains until an end time, puts such amounts into words or digits, and
 * registers the service that offers this. The amount is the end time minus the present, so it
 * turns negative once the end has passed. The text functions split it by integer division, and the
 * difference stored by SetServerTime plays no part in them.
 */
#include "server/support/MetaUtility_Service.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::server {

void MetaUtility_Service::SetServerTime(std::int64_t serverTimeUtc) {
    ServerClock::SetServerTime(serverTimeUtc);
    // Comes after the call above because it reads the difference just stored.
    Log::Info("ServerClientTimeDifference: {0}", GetServerTimeDifferenceInSeconds());
}

std::int64_t MetaUtility_Service::GetRemainedTime(std::int64_t endTime) {
    // By way of a DateTime, which cuts a server's absurd number to one that cannot overflow.
    return GetUtcTime(GetDateTime(endTime)) - GetCurrentUnixTime();
}

std::string MetaUtility_Service::GetTimeInStringFormat(std::int64_t remainedTime) {
    // Hours are not carried into days: 90000 seconds start with 25, not with a day.
    return Format("{}:{}:{}", static_cast<int>(remainedTime) / 3600, Padded(GetRemainedMinute(remainedTime)),
                  Padded(GetRemainedSecond(remainedTime)));
}

std::string MetaUtility_Service::GetRemainedTimeInStringFormat(std::int64_t endTime) {
    return GetTimeInStringFormat(GetRemainedTime(endTime));
}

std::string MetaUtility_Service::GetRemainedTimeInPersianFormat(std::int64_t timeAmount, bool isRemainedTime) {
    const std::int64_t time = isRemainedTime ? timeAmount : GetRemainedTime(timeAmount);
    // Ordered from largest to smallest, because the loop below takes the first unit above zero and
    // its neighbour. 93784 seconds give 1 day and 2 hours; 86580 give only 1 day, since the hours
    // are 0 and the 3 minutes are not looked at.
    const std::pair<int, const char*> units[] = {{GetRemainedDay(time), " روز"},
                                                 {GetRemainedHour(time), " ساعت"},
                                                 {GetRemainedMinute(time), " دقیقه"},
                                                 {GetRemainedSecond(time), " ثانیه"}};
    const auto text = [&](size_t unit) { return ToText(units[unit].first) + units[unit].second; };
    const size_t seconds = std::size(units) - 1;
    // Stops before the seconds, so that unit + 1 stays inside the table. Seconds alone are the
    // fallback, which also gives an amount of 0 a text.
    for (size_t unit = 0; unit < seconds; ++unit) {
        if (units[unit].first > 0) return units[unit + 1].first > 0 ? text(unit) + " و " + text(unit + 1) : text(unit);
    }
    return text(seconds);
}

class MetaUtility_ServiceInstaller final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override {
        RegisterService(std::make_shared<MetaUtility_Service>());
        Log::Info("[ServiceInstallers]: Installed service: [MetaUtility_ServiceInstaller]");
    }
};
REGISTER_INSTALLER(MetaUtility_ServiceInstaller)

}  // namespace dezaz::server
