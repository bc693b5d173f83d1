/*
 * Turns the friendly lobby's events into what the player sees, from an object that outlives scene
 * changes. A started match plays a sound and, after a delay, moves on to the game scene; a lobby
 * error replaces the open popups with a message. It also watches scene loads, and prepares
 * stand-alone voice settings when the room-voice scene opens without a gameplay session.
 */
#include "classic/online/LobbyManager.h"

#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/loop/Application.h"
#include "engine/scene/Scene.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"
#include "realtime/link/FriendlyLobbyEvents.h"

namespace dezaz::classic {
namespace {

// How long the scene change waits after the sound has been started.
constexpr float matchFoundSoundSeconds = 1;
// The loopback address, so the voice server has to run on the same device as the game.
constexpr char developmentVoiceHost[] = "127.0.0.1";
constexpr int developmentVoicePort = 5055;

class LobbyManager_ServiceInstaller final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override {
        // The locator receives only the component's address, so the scene object has to stay alive
        // for as long as the service may be looked up.
        foundation::ServiceLocator::Register(&SceneObject::Create("LobbyManager").AddComponent<LobbyManager>());
    }
};

void ShowLobbyError(const char* title, const char* message) {
    // Has to come before the message is opened, or it would close that message too.
    foundation::Popups().CloseAllPopups();
    data::OpenMessagePopup().Setup(title, message);
}

// Lets a developer open the room-voice match scene without searching for a match. The values change in memory only,
// so the stored account and server survive the experiment.
void PrepareRoomVoiceScene() {
    Log::Info("[ OnSceneLoaded ]  start ");
    // These fields are assigned through value and not SetValue, and before the services are
    // installed, so whatever reads them during installation finds the local settings.
    data::Field<data::ID>().value = "0";
    data::Field<data::PhotonVoiceUrl>().value = developmentVoiceHost;
    data::Field<data::PhotonVoicePort>().value = developmentVoicePort;
    realtime::InstallGameplaySessionServices(realtime::ClassicVoice::RoomAndSpeaker);
    data::Overlay().StopShowingLoadingOverlay();
    Log::Info("[ OnSceneLoaded ]  finish ");
}

}  // namespace

REGISTER_INSTALLER(LobbyManager_ServiceInstaller)

void LobbyManager::OnCreated() {
    // Without this the object would go with the scene it was created in, and the service and its
    // event handling with it.
    GetObject().KeepAcrossScenes();
    Global<Application>().targetFrameRate = 60;
    Global<Application>().screenMaySleep = false;
    foundation::Events().Register(this);
    Scene::Loaded().Connect(this, &LobbyManager::OnSceneLoaded);
}

// Events of other kinds are ignored. Of the three lobby errors, only the connection problem takes
// the loading overlay down here.
void LobbyManager::OnEvent(const foundation::GameEvent& event, Object*) {
    namespace texts = data::DialogTexts;
    if (event.Is<realtime::OnStartMatch>()) {
        Log::Info("OnStartMatch Called");
        HandleLoadGameScene();
    } else if (event.Is<realtime::OnLobbyIsFull>()) {
        Log::Info("OnLobbyIsFull Called");
        ShowLobbyError(texts::title_LobbyIsFull, texts::message_LobbyIsFull);
    } else if (event.Is<realtime::OnLobbyNotFound>()) {
        Log::Info("onLobbyNotFound Called");
        ShowLobbyError(texts::title_LobbyNotFound, texts::message_LobbyNotFound);
    } else if (event.Is<realtime::OnLobbyConnectionProblem>()) {
        data::Overlay().StopShowingLoadingOverlay();
        Log::Info("OnLobbyConnectionProblem Called");
        ShowLobbyError(texts::title_LobbyConnectionProblem, texts::message_LobbyConnectionProblem);
    }
}

void LobbyManager::HandleLoadGameScene() {
    foundation::PlayUiSound(data::SoundType::MatchFound);
    // The delayed call captures nothing and looks the flow up again when it runs, so it acts on
    // the lobby as it is then and not as it was when the match started.
    foundation::Popups().DelayCall(matchFoundSoundSeconds, [] {
        // A lobby that was lost meanwhile leads to the menu, and from there back into the match.
        if (auto& flow = meta::FriendlyFlow(); flow.Lobby()) flow.ChangeSceneToGameScene();
    });
}

void LobbyManager::OnSceneLoaded(const std::string& name) const {
    Log::Info("c: {}", name);
    // A regular match has registered its data holder by the time its scene loads, and must keep
    // its real account and voice server. The name test relies on the scene being called exactly
    // like its enumerator.
    const bool hasSession = foundation::ServiceLocator::TryFind<DezazMetaGameplayDataHolder>();
    if (name == EnumName(foundation::Scenes::VeviVirezUrizudAdar) && !hasSession) PrepareRoomVoiceScene();
}

// Empties both stores completely, including entries written by other parts of the game, and cannot
// be undone. Values already held in memory are not reset here.
void LobbyManager::ClearCacheAll() {
    Device::Preferences().DeleteAll();
    Device::ProtectedStorage().DeleteAll();
}

}  // namespace dezaz::classic
