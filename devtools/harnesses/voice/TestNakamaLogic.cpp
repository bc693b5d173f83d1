/*
 * Prepares the classic match services for a test scene as soon as the component is created, and
 * stays alive when the scene changes. Boot fetches the servers, applies the realtime settings,
 * installs the services, sets up the voice and then emits onReady. If the servers cannot be
 * fetched, it stops and onReady does not come.
 */
#include "devtools/harnesses/TestServices.h"
#include "devtools/harnesses/voice/TestVoiceSettings.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"
#include "engine/templates/WidgetEvent.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/voice/VivoxCoreService.h"

namespace dezaz::devtools {

// Gives a test scene the services of a classic match, with the connection and the voice set up for the stand-ins.
class TestNakamaLogic final : public Component {
    REFLECTED(TestNakamaLogic)

    void OnCreated() override {
        GetObject().KeepAcrossScenes();
        TestServices::Install();
        Boot();
    }

    Task<> Boot() {
        if (!co_await TestServices::FetchServers()) co_return;
        TestServices::ApplyRealtimeSettings();
        Log::Info("its Android");
        realtime::InstallGameplaySessionServices(realtime::ClassicVoice::TokenAndChannel);
        // The order matters: the install above has to come first for the service to be found, and
        // TestVoiceSettings reads the server data that FetchServers has stored.
        foundation::ServiceLocator::Find<realtime::VivoxCoreService>().SetClientSettings(TestVoiceSettings());
        Log::Info("[TestNakamaLogic]: The voice service is set up");
        realtime::DevicePermissionsUtilities::ConfirmMicrophoneByUser();
        onReady.Emit();
    }

    Task<> ConnectToServer() {
        // Asks again every quarter of a real second, without a limit, until the connection stands.
        // If it already does, nothing is asked.
        while (!TestServices::Connection().IsConnected()) {
            TestServices::Connection().HandleNakamaActivityPrequesites({});
            co_await RealSeconds(0.25);
        }
    }

    WidgetEvent<> onReady;
};

REFLECT(TestNakamaLogic, onReady, Operation(ConnectToServer))

}  // namespace dezaz::devtools
