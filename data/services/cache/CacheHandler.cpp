/*
 * Stores configurations as JSON text, one entry for each type and version. Writing, reading and
 * checking all take the storage from StorageOf and the key from GetCacheKey; if one of them went
 * another way, it would miss the others' entries.
 */
#include "data/services/cache/CacheHandler.h"

#include "engine/device/Device.h"

namespace dezaz::data {
namespace {

// The common configuration holds the voice service's signing key.
KeyValueStore& StorageOf(FeatureConfigType type) {
    return type == FeatureConfigType::CommonConfig ? Device::ProtectedStorage() : Device::Preferences();
}

}  // namespace

std::string CacheHandlerImplementation::GetCacheKey(FeatureConfigType featureConfigType, int version) {
    // CommonConfig in version 3 is kept under "CommonConfig/versionId=3".
    return Format("{}/versionId={}", EnumName(featureConfigType), version);
}

void CacheHandlerImplementation::CacheData(FeatureConfigType featureConfigType, int version, const JsonNode& data) {
    StorageOf(featureConfigType).SetString(GetCacheKey(featureConfigType, version), data.Dump());
}

JsonNode CacheHandlerImplementation::GetData(FeatureConfigType featureConfigType, int version) const {
    const std::string text = StorageOf(featureConfigType).GetString(GetCacheKey(featureConfigType, version));
    // Missing text and text that is not JSON both end as a null node.
    return JsonNode::Parse(text).ValueOr(nullptr);
}

bool CacheHandlerImplementation::IsFeatureConfigCached(FeatureConfigType featureConfigType, int version) const {
    // Looks only for stored text and does not parse it.
    return !StorageOf(featureConfigType).GetString(GetCacheKey(featureConfigType, version)).empty();
}

}  // namespace dezaz::data
