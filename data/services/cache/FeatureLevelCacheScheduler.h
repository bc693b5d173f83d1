#pragma once

#include <utility>

#include "engine/base/DateTime.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

struct CachedFeatureData {
    std::string cacheKey;
    DateTime deadline;
    std::string data;
};

// Keeps a text, typically a reply, under a key of the preferences until a deadline on the device's clock.
class FeatureLevelCacheScheduler final : public Object, public foundation::Service {
public:
    // Every record is stored, whatever persistentCache says.
    void ScheduleCacheUntilADeadline(DateTime deadline, std::string cacheKey, std::string data,
                                     bool persistentCache = true);
    void ScheduleCacheWithATimespan(TimeSpan timespan, std::string cacheKey, std::string data,
                                    bool persistentCache = true);
    // The text comes also when it has expired.
    std::pair<bool, std::string> ShouldUseCachedDataAndIfYesIncludeDataInResponse(std::string_view cacheKey) const;

private:
    static void WriteCachePersistentData(const CachedFeatureData& record);
};

}  // namespace dezaz::data
