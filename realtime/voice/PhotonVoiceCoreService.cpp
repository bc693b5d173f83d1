/*
 * Runs a classic match's voice through one controller, made from a template on first need. Joining
 * and authenticating wait for the service and then go on to the caller's callback, whether voice
 * could be had or not. KillSession may empty the controller during such a wait, so a check follows
 * each one, and the callback is then left out. Leaving, talking and deafening do nothing without a
 * controller.
 */
#include "realtime/voice/PhotonVoiceCoreService.h"

#include "data/store/DataFields.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "realtime/voice/VoiceChatUtilities.h"

namespace dezaz::realtime {
namespace {

// The type parameter is only a tag: it gives each service class a global counter of its own.
template <class Service>
struct RoomJoinRetries {
    int retryAttemptCounter = 0;
};

[[noreturn]] void FailUnsupportedByRooms(std::string_view operation) {
    Fail("{} is not implemented by the room-and-speaker voice service", operation);
}

}  // namespace

REFLECT(PhotonVoiceObject, Base(Component), voiceUI)
PLAIN_INSTALLER(PhotonVoiceCoreService_ServiceInstaller, PhotonVoiceCoreService)

int& PhotonVoiceCoreService::RetryAttemptCounter() const {
    return Global<RoomJoinRetries<PhotonVoiceCoreService>>().retryAttemptCounter;
}

int& LegacyPhotonVoiceCoreService::RetryAttemptCounter() const {
    return Global<RoomJoinRetries<LegacyPhotonVoiceCoreService>>().retryAttemptCounter;
}

// Must run before anything that uses the controller without a check. A second call keeps the
// existing one.
void PhotonVoiceCoreService::EnsureController() {
    if (photonControllerGameObject) return;
    const std::string& server = data::Field<data::PhotonVoiceUrl>().value;
    const int port = data::Field<data::PhotonVoicePort>().value;
    photonControllerGameObject = Instantiate<PhotonVoiceObject>(Template::Find(TemplateName()))->voiceUI;
    photonControllerGameObject->SetServer(server, port);
    Log::Info("[PhotonVoiceCoreService]: server: {}, port: {}", server, port);
}

void PhotonVoiceCoreService::Authenticate(Action onSuccess) {
    // An existing controller is enough: the service is not asked again.
    if (photonControllerGameObject) return Call(onSuccess);
    EnsureController();
    AwaitAuthentication(std::move(onSuccess));
}

Task<> PhotonVoiceCoreService::AwaitAuthentication(Action onSuccess) {
    const VoiceAnswer answer = co_await photonControllerGameObject->Authenticate();
    if (!photonControllerGameObject) co_return;
    if (!answer) Log::Error("[PhotonVoiceCoreService]: Could not connect: {}", answer.message);
    Call(onSuccess);
}

void PhotonVoiceCoreService::CreateRoom(Callback<const std::string&> onCreateRoomComplete) {
    const std::string roomId = VoiceChatUtilities::GenerateRandomRoomIDForVoiceChat();
    // The id is handed on even when the join was given up. It is captured by value, because the
    // join may end after this method has returned.
    JoinRoom(roomId, false, [roomId, onCreateRoomComplete] { Call(onCreateRoomComplete, roomId); });
}

// An empty id gets a warning and no callback. The controller must exist before Deafen, which would
// otherwise do nothing and leave the player hearing the room.
void PhotonVoiceCoreService::JoinRoom(const std::string& roomId, bool joinDeaf, Action onJoinComplete) {
    if (roomId.empty()) return Log::Warning("Room id is not set");
    EnsureController();
    // Before the join, or whoever returns at night would hear the dezaz until the morning.
    if (joinDeaf) Deafen();
    JoinWithRetries(roomId, std::move(onJoinComplete));
}

// Takes the id by value, as the caller's string may be gone after the first wait.
Task<> PhotonVoiceCoreService::JoinWithRetries(std::string roomId, Action onJoinComplete) {
    for (;; ++RetryAttemptCounter()) {
        const VoiceAnswer answer = co_await photonControllerGameObject->JoinRoom(roomId);
        if (!photonControllerGameObject) co_return;
        if (answer) {
            // The player enters the room with talking off, until ActivateUserTalkAbility.
            DeactivateUserTalkAbility();
            RetryAttemptCounter() = 0;
            break;
        }
        // From a counter of 0, three failures raise it to 3 and the fourth ends the loop. The
        // counter then stays at 3, so later joins get one attempt each until one succeeds. A
        // withdrawn join is not tried again.
        if (answer.code == VoiceAnswer::withdrawn || RetryAttemptCounter() == maxRetryAttempt) {
            Log::Warning("[PhotonVoiceCoreService]: {}; going on without voice", answer.message);
            break;
        }
        Log::Info("[PhotonVoiceCoreService]: {}; attempting the join again", answer.message);
    }
    Call(onJoinComplete);
}

void PhotonVoiceCoreService::LeaveRoom() {
    if (!photonControllerGameObject) return;
    photonControllerGameObject->PrimaryRecorder().StopRecording();
    photonControllerGameObject->LeaveChannel();
}

void PhotonVoiceCoreService::RejoinRoom(Action) {
    if (photonControllerGameObject) photonControllerGameObject->PrimaryRecorder().StartRecording();
}

// A match without a voice room calls these four all the same.
void PhotonVoiceCoreService::ActivateUserTalkAbility() {
    if (photonControllerGameObject) photonControllerGameObject->SetTalking(true);
}

void PhotonVoiceCoreService::DeactivateUserTalkAbility() {
    if (photonControllerGameObject) photonControllerGameObject->SetTalking(false);
}

void PhotonVoiceCoreService::Deafen() {
    if (photonControllerGameObject) photonControllerGameObject->SetSpeakersSilenced(true);
}

void PhotonVoiceCoreService::Undeafen() {
    if (photonControllerGameObject) photonControllerGameObject->SetSpeakersSilenced(false);
}

// Works on all speakers at once and returns the state asked for. Without a controller nothing
// changes and the opposite comes back: true gives false.
bool PhotonVoiceCoreService::SetMutePlayerLocally(bool state) {
    Log::Info(state ? "go to Deafen" : "go to Undeafen");
    if (!photonControllerGameObject) {
        Log::Error("error in change mute locally state : there is no voice client");
        return !state;
    }
    state ? Deafen() : Undeafen();
    return state;
}

void PhotonVoiceCoreService::KillSession() {
    if (!photonControllerGameObject) return;
    LeaveRoom();
    // LeaveRoom still needed the controller. The member is emptied before the object is destroyed,
    // so a join still waiting finds no controller when it resumes.
    std::exchange(photonControllerGameObject, {})->GetObject().Destroy();
}

// Also stops the recorder, which RejoinRoom starts again.
void PhotonVoiceCoreService::ForceDisableMic() {
    DeactivateUserTalkAbility();
    if (photonControllerGameObject) photonControllerGameObject->PrimaryRecorder().StopRecording();
}

void PhotonVoiceCoreService::GiveAccessToSpeak(bool) {
    FailUnsupportedByRooms("GiveAccessToSpeak");
}

void PhotonVoiceCoreService::AdjustOutputVolume(int) {
    FailUnsupportedByRooms("AdjustOutputVolume");
}

void PhotonVoiceCoreService::Logout() {
    FailUnsupportedByRooms("Logout");
}

}  // namespace dezaz::realtime
