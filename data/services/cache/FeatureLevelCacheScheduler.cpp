/*
 * Keeps texts in the preferences together with a deadline and tells on reading whether that
 * deadline is still ahead. Both scheduling methods build a record with an absolute deadline and
 * pass it to WriteCachePersistentData. The cache key is used as the preference key without a
 * prefix, so it must differ from the other keys kept there.
 */
#include "data/services/cache/FeatureLevelCacheScheduler.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Json.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

REFLECT(CachedFeatureData, cacheKey, deadline, data)
PLAIN_INSTALLER(FeatureLevelCacheScheduler_ServiceInstaller, FeatureLevelCacheScheduler)

void FeatureLevelCacheScheduler::ScheduleCacheUntilADeadline(DateTime deadline, std::string cacheKey, std::string data,
                                                             bool) {
    WriteCachePersistentData({std::move(cacheKey), deadline, std::move(data)});
}

void FeatureLevelCacheScheduler::ScheduleCacheWithATimespan(TimeSpan timespan, std::string cacheKey, std::string data,
                                                            bool) {
    // The span becomes a fixed moment here: 90 minutes scheduled at 10:00 UTC expire at 11:30 UTC,
    // whenever the record is read.
    WriteCachePersistentData({std::move(cacheKey), Time::UtcNow() + timespan, std::move(data)});
}

void FeatureLevelCacheScheduler::WriteCachePersistentData(const CachedFeatureData& record) {
    if (Device::Preferences().HasKey(record.cacheKey)) {
        Log::Info("[FeatureLevelCacheScheduler]: Data with this cache key already exists. Will overwrite.");
    }
    JsonNode json = ToJson(record);
    // Replaces the deadline that ToJson wrote with ISO text made with the device's offset from
    // UTC.
    json.Set("deadline", record.deadline.ToIso(Time::LocalOffset()));
    Device::Preferences().SetString(record.cacheKey, json.Dump());
}

std::pair<bool, std::string> FeatureLevelCacheScheduler::ShouldUseCachedDataAndIfYesIncludeDataInResponse(
    std::string_view cacheKey) const {
    const auto record = FromJsonText<CachedFeatureData>(Device::Preferences().GetString(cacheKey));
    // A record read exactly at its deadline has already expired. A missing or unreadable record
    // takes the path below.
    if (record) return {record->deadline > Time::UtcNow(), record->data};
    Log::Info("[FeatureLevelCacheScheduler]: This data hasn't been cached before.");
    return {false, ""};
}

}  // namespace dezaz::data
