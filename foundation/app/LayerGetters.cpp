// Apart from LayerManagers.cpp, which builds the layers without knowing any feature's header.
#include "data/analytics/InternetConnectionChecker.h"
#include "data/analytics/notifications/OfflineNotificationHandler.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/sound/AudioManager.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataManager.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/LayerManagers.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/platform/SettingsManager.h"
#include "foundation/platform/ads/AdvertisementHandler.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::foundation {

// Asks the locator for the same type as Events() does, so both lead to the same bus.
EventManager& GlobalManager::GetEventManager() {
    return ServiceLocator::Find<EventManager>();
}

// Nothing is cached here or in the getters below: each call looks the service up by its type and
// gives what is registered at that moment.
data::DataManager& GlobalManager::GetDataManager() {
    return ServiceLocator::Find<data::DataManager>();
}

// The type asked for is the key, so the service must be registered as a UserAccountManager to be
// found here.
server::UserAccountManager& LayerOneManager::GetUserAccountManager() {
    return ServiceLocator::Find<server::UserAccountManager>();
}

AdvertisementHandler& LayerOneManager::GetAdvertisementHandler() {
    return ServiceLocator::Find<AdvertisementHandler>();
}

// Hands out a reference, so callers have no null to test for; they must not delete what they get.
data::LoadingOverlay& LayerOneManager::GetLoadingOverlay() {
    return ServiceLocator::Find<data::LoadingOverlay>();
}

data::AudioManager& LayerOneManager::GetAudioManager() {
    return ServiceLocator::Find<data::AudioManager>();
}

// Needs the layer's services to be registered already, as a getter creates nothing itself.
data::InternetConnectionChecker& LayerOneManager::GetInternetConnectionChecker() {
    return ServiceLocator::Find<data::InternetConnectionChecker>();
}

data::OfflineNotificationHandler& LayerOneManager::GetOfflineNotificationHandler() {
    return ServiceLocator::Find<data::OfflineNotificationHandler>();
}

SettingsManager& LayerOneManager::GetSettingsManager() {
    return ServiceLocator::Find<SettingsManager>();
}

// The class before the colons only groups the getters: this lookup goes to the same locator as
// those of the other layers.
data::ApplicationMetaDataContainer& LayerTwoManager::GetApplicationMetaDataContainer() {
    return ServiceLocator::Find<data::ApplicationMetaDataContainer>();
}

}  // namespace dezaz::foundation
