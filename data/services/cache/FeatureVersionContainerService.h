#pragma once

#include <optional>

#include "data/services/cache/FeatureConfigType.h"
#include "engine/reflect/Json.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

// Keeps the server's configurations on the device until their version changes. A feature asks for GetCurrent and,
// when there is none, sends its request and hands the result to CacheFeatureConfig.
class FeatureVersionContainerService : public foundation::Service {
public:
    // The versions that the server reported at this start. Without them nothing is cached or taken from the cache.
    virtual void Initialize(FeatureVersions featureConfigVersions) = 0;
    virtual bool IsCachedFeatureConfigDeprecated(FeatureConfigType featureConfigType) const = 0;
    virtual void ResetCachedVersions() = 0;

    template <class T>
    void CacheFeatureConfig(FeatureConfigType featureConfigType, const T& data) {
        Store(featureConfigType, ToJson(data));
    }

    // None when the stored object is missing or is no T.
    template <class T>
    std::optional<T> GetLastCachedFeatureConfigData(FeatureConfigType featureConfigType) const {
        const JsonNode stored = Retrieve(featureConfigType);
        Result<T> data = FromJson<T>(stored);
        return data && !stored.IsNull() ? std::optional<T>(std::move(*data)) : std::nullopt;
    }

    // None when the configuration must be fetched.
    template <class T>
    std::optional<T> GetCurrent(FeatureConfigType featureConfigType) const {
        if (IsCachedFeatureConfigDeprecated(featureConfigType)) return std::nullopt;
        return GetLastCachedFeatureConfigData<T>(featureConfigType);
    }

private:
    virtual void Store(FeatureConfigType featureConfigType, const JsonNode& data) = 0;
    virtual JsonNode Retrieve(FeatureConfigType featureConfigType) const = 0;
};

// The one in the service locator.
FeatureVersionContainerService& FeatureConfigs();

}  // namespace dezaz::data
