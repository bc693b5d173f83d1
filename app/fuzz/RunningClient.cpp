/*
 * Brings a whole client up to its main menu and then steps it on behalf of the targets. The device
 * and the backend's address are set before the first scene loads. The scripted connection goes in
 * only after the menu has come, so the backend itself answers the sign-up.
 */
#include "app/fuzz/RunningClient.h"

#include "data/services/sound/AudioManager.h"
#include "engine/device/RecordingDevice.h"
#include "engine/net/http/HttpClient.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/NamedGuest.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "server/request/ServerConnectionConfigurer.h"

namespace dezaz {

RunningClient::RunningClient() {
    DevicePlatform::Install(std::make_unique<RecordingDevice>());
    standIns_.emplace();
    server::ServerConnectionConfigurer::OverrideUrl(GetBackend().Address());
    Scene::Load("Intro");
    engine_.Step();
    foundation::SignUpNamedGuest("نیلوفر");
    Expect(engine_.RunUntil([] { return Scene::Name() == "Meta"; }, 60), "The main menu did not come");
    Settle(1);
    connection_ = &ScriptedConnection::Install();
    // A tune takes longer to decode than most inputs to run.
    foundation::ServiceLocator::Find<data::AudioManager>().PauseMusic();
}

void RunningClient::Settle(float seconds) {
    // A scripted answer arrives in a step and does not count as pending. The second half lets
    // requests that were sent in reply to the first be answered too.
    for (int half = 0; half < 2; ++half) {
        engine_.Step(seconds / 2);
        engine_.RunUntil([] { return HttpClient::PendingCount() == 0; }, 5);
    }
    if (foundation::Popups().GetOpenPopupCount() == 0) return;
    foundation::Popups().CloseAllPopups();
    engine_.Step();
}

}  // namespace dezaz
