/*
 * Declares the store of configurations by type and version: an interface, and an implementation on
 * the device's key-value storage. An entry is found only under the exact version it was written
 * with.
 */
#pragma once

#include "data/services/cache/FeatureConfigType.h"
#include "engine/json/JsonNode.h"

namespace dezaz::data {

// Where each version of a configuration is kept.
class CacheHandler {
public:
    // Virtual because the version container owns its handler through a pointer to this interface.
    virtual ~CacheHandler() = default;

    virtual void CacheData(FeatureConfigType featureConfigType, int version, const JsonNode& data) = 0;
    // Null when nothing readable is stored.
    virtual JsonNode GetData(FeatureConfigType featureConfigType, int version) const = 0;
    // True does not promise that GetData succeeds, since the stored text may still be unreadable.
    virtual bool IsFeatureConfigCached(FeatureConfigType featureConfigType, int version) const = 0;
};

class CacheHandlerImplementation final : public CacheHandler {
public:
    void CacheData(FeatureConfigType featureConfigType, int version, const JsonNode& data) override;
    JsonNode GetData(FeatureConfigType featureConfigType, int version) const override;
    bool IsFeatureConfigCached(FeatureConfigType featureConfigType, int version) const override;

    static std::string GetCacheKey(FeatureConfigType featureConfigType, int version);
};

}  // namespace dezaz::data
