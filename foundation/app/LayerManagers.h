#pragma once

#include <span>
#include <string_view>

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz {
class Template;
}

namespace dezaz::data {
class ApplicationMetaDataContainer;
class AudioManager;
class DataManager;
class InternetConnectionChecker;
class LoadingOverlay;
class OfflineNotificationHandler;
}  // namespace dezaz::data

namespace dezaz::meta {
class PackageClaimerService;
}

namespace dezaz::server {
class UserAccountManager;
}

namespace dezaz::shop {
class AdManager;
}

namespace dezaz::foundation {

class AdvertisementHandler;
class EventManager;
class SettingsManager;
struct LayerManagerConfig;
struct UnityConfigurationMaster;
enum class InstallerType;

// A layer installs its services while it is constructed; LayerTables.h says which. A failing installer stops the
// set-up. The static getters are short for ServiceLocator::Find, and fail as it does.
class BaseLayerManager : public Object, public Service {
public:
    // Copies a template to where it survives scene changes.
    using Instantiator = Callback<const Template&>;

    static void Install(std::span<const std::string_view> installers);
    static void Install(std::string_view installer, std::shared_ptr<const Object> configuration = nullptr);

protected:
    // Creates the scene objects of the list, and runs the installer for each entry of the given type.
    static void InstallFeatures(const LayerManagerConfig& config, const Instantiator& instantiatorMethod,
                                InstallerType type, std::string_view installer);
};

class CoreLayerManager final : public BaseLayerManager {
public:
    CoreLayerManager(const LayerManagerConfig& config, const Instantiator& instantiatorMethod);
};

class GlobalManager final : public BaseLayerManager {
public:
    GlobalManager();

    static EventManager& GetEventManager();
    static data::DataManager& GetDataManager();
};

class LayerOneManager final : public BaseLayerManager {
public:
    LayerOneManager(const LayerManagerConfig& config, const Instantiator& instantiatorMethod);

    static server::UserAccountManager& GetUserAccountManager();
    static AdvertisementHandler& GetAdvertisementHandler();
    static shop::AdManager& GetAdManager();
    static data::LoadingOverlay& GetLoadingOverlay();
    static meta::PackageClaimerService& GetPackageClaimer();
    static data::AudioManager& GetAudioManager();
    static data::InternetConnectionChecker& GetInternetConnectionChecker();
    static data::OfflineNotificationHandler& GetOfflineNotificationHandler();
    static SettingsManager& GetSettingsManager();
};

class LayerTwoManager final : public BaseLayerManager {
public:
    explicit LayerTwoManager(const UnityConfigurationMaster& configurationMaster);

    static data::ApplicationMetaDataContainer& GetApplicationMetaDataContainer();
};

class LayerThreeManager final : public BaseLayerManager {
public:
    LayerThreeManager();
};

}  // namespace dezaz::foundation
