/*
 * Decides whether a stored configuration still matches the version the server named, and stores or
 * reads it under that version. The server's versions live in memory, the versions of what was
 * cached in one preference entry, and the documents themselves in the CacheHandler. Initialize has
 * to come first: until then each type counts as deprecated, nothing is stored and reads give null.
 */
#include "data/services/cache/FeatureVersionContainerService.h"

#include "data/services/cache/CacheHandler.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

class FeatureVersionContainerServiceImplementation final : public Object, public FeatureVersionContainerService {
public:
    // Replaces the whole set, so a type absent from the new one has no version any more.
    void Initialize(FeatureVersions versions) override { featureConfigVersions = std::move(versions); }

    bool IsCachedFeatureConfigDeprecated(FeatureConfigType type) const override {
        const std::optional<int> version = ServerVersionOf(type);
        if (!version) return true;
        const FeatureVersions cached = CachedVersions();
        // The recorded version must equal the server's and the document must be there. With 5 from
        // the server, a recorded 4 is deprecated, and so is a recorded 5 whose text is gone. A
        // lower version from the server also counts as a change.
        return !cached.contains(type) || cached.at(type) != *version ||
               !cacheHandler->IsFeatureConfigCached(type, *version);
    }

    // Removes only the table of versions. The documents stay in storage, but count as deprecated
    // until they are stored again.
    void ResetCachedVersions() override { Device::Preferences().DeleteKey(CACHED_FEATURE_CONFIG_VERSIONS_KEY); }

private:
    static constexpr std::string_view CACHED_FEATURE_CONFIG_VERSIONS_KEY = "CachedFeatureConfigVersions";
    static constexpr std::string_view logTag = "<color=cyan>[CacheHandler]</color>";

    void Store(FeatureConfigType type, const JsonNode& data) override {
        const std::optional<int> version = ServerVersionOf(type);
        // The document is written before its version is recorded, so a failed write leaves the
        // table unchanged and does not pass for a cached configuration.
        if (!version || !RunLoggingFailure([&] { cacheHandler->CacheData(type, *version, data); })) return;
        // The table is read again and changed in one place, which keeps the versions of the other
        // types.
        FeatureVersions cached = CachedVersions();
        cached[type] = *version;
        Device::Preferences().SetString(CACHED_FEATURE_CONFIG_VERSIONS_KEY, ToJson(cached).Dump());
        Log::Trace("{} Data with identifier {} has been cached.", logTag, EnumName(type));
    }

    JsonNode Retrieve(FeatureConfigType type) const override {
        // Reads under the server's version without consulting the table; GetCurrent makes that
        // check beforehand.
        const std::optional<int> version = ServerVersionOf(type);
        if (!version) return nullptr;
        Log::Trace("{} Data with identifier {} Retrieved.", logTag, EnumName(type));
        return cacheHandler->GetData(type, *version);
    }

    std::optional<int> ServerVersionOf(FeatureConfigType type) const {
        if (featureConfigVersions.contains(type)) return featureConfigVersions.at(type);
        Log::Warning("{} The server has named no version of {}.", logTag, EnumName(type));
        return std::nullopt;
    }

    static FeatureVersions CachedVersions() {
        const std::string text = Device::Preferences().GetString(CACHED_FEATURE_CONFIG_VERSIONS_KEY);
        if (text.empty()) return {};
        const auto versions = FromJsonText<FeatureVersions>(text);
        if (!versions) Log::Error("{} The cached versions cannot be read: {}", logTag, versions.Message());
        // An unreadable table counts as empty, so configurations are fetched again and the next
        // Store writes a fresh table.
        return versions.ValueOr({});
    }

    FeatureVersions featureConfigVersions;
    std::unique_ptr<CacheHandler> cacheHandler = std::make_unique<CacheHandlerImplementation>();
};

PLAIN_INSTALLER(FeatureVersionContainerServiceInstaller, FeatureVersionContainerServiceImplementation)

FeatureVersionContainerService& FeatureConfigs() {
    return foundation::ServiceLocator::Find<FeatureVersionContainerService>();
}

}  // namespace dezaz::data
