#include "realtime/link/GameplaySessionService.h"

#include "engine/base/Log.h"
#include "foundation/app/LayerTables.h"
#include "foundation/app/NotBuiltYet.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::realtime {
namespace {

namespace installers = foundation::layer_tables;

void RunSessionInstaller(std::string_view name) {
    const auto installer = foundation::InstallerRegistration::Create(name);
    installer ? installer->Install() : foundation::ExpectNotBuiltYet(name);
}

}  // namespace

void InstallGameplaySessionServices(ClassicVoice voice) {
    // The start-up installs some of them too, and those would be found first.
    RemoveGameplaySessionServices();
    for (const std::string_view name : installers::gameplaySession) RunSessionInstaller(name);
    if (voice == ClassicVoice::TokenAndChannel) RunSessionInstaller(installers::tokenAndChannelVoice);
    if (voice == ClassicVoice::RoomAndSpeaker) RunSessionInstaller(installers::roomAndSpeakerVoice);
    RunSessionInstaller(installers::microphone);
}

void RemoveGameplaySessionServices() {
    while (auto* service = foundation::ServiceLocator::TryFind<GameplaySessionService>()) {
        RunLoggingFailure([service] { service->KillSession(); });
        foundation::ServiceLocator::UnRegister(AsObject(service));
    }
}

}  // namespace dezaz::realtime
