/*
 * Swaps the services that belong to one classic match. Removal drains the locator of whatever is
 * registered as a GameplaySessionService. Installation runs that removal first, then the session
 * installer, at most one voice installer and the microphone's.
 */
#include "realtime/link/GameplaySessionService.h"

#include "engine/base/Log.h"
#include "foundation/app/LayerManagers.h"
#include "foundation/app/LayerTables.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::realtime {

void InstallGameplaySessionServices(ClassicVoice voice) {
    namespace installers = foundation::layer_tables;
    using foundation::BaseLayerManager;
    // The start-up installs some of them too, and those would be found first.
    RemoveGameplaySessionServices();
    BaseLayerManager::Install(installers::gameplaySession);
    if (voice == ClassicVoice::TokenAndChannel) BaseLayerManager::Install(installers::tokenAndChannelVoice);
    if (voice == ClassicVoice::RoomAndSpeaker) BaseLayerManager::Install(installers::roomAndSpeakerVoice);
    BaseLayerManager::Install(installers::microphone);
}

void RemoveGameplaySessionServices() {
    // Each pass has to unregister what it found, because the loop ends only when TryFind returns
    // null. KillSession comes first, while the service is still registered.
    while (auto* service = foundation::ServiceLocator::TryFind<GameplaySessionService>()) {
        RunLoggingFailure([service] { service->KillSession(); });
        foundation::ServiceLocator::UnRegister(AsObject(service));
    }
}

}  // namespace dezaz::realtime
