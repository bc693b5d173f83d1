/*
 * Runs the connection, the room and the microphone of the voice chat. Initialize must come first,
 * as it makes the objects that the rest works on, and Dispose empties those references again. A
 * join ends a stay in another room, then waits a limited time for the answer and reports the
 * outcome through events. The microphone records with transmission off until EnableMicrophone
 * turns it on, and a pause of the application only suspends that wish.
 */
#include "realtime/voice/PhotonVoiceChatImpl.h"

#include "data/store/DataFields.h"
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Instantiate.h"
#include "realtime/voice/audio/AudioProcessing.h"

namespace dezaz::realtime {
namespace {

constexpr int roomJoinMilliseconds = 30000;
constexpr int roomLeaveMilliseconds = 3000;
constexpr int roomLeavePollMilliseconds = 100;

void RetireRecorder(Recorder& recorder) {
    recorder.transmitEnabled = false;
    recorder.StopRecording();
    recorder.SetEnabled(false);
}

}  // namespace

REFLECT(PhotonVoiceChatImpl, Base(Component), desiredPrefab, Optional(speakerPrefab), useSpatialAudio,
        spatialMinDistance, spatialMaxDistance, speakingStatePollInterval)

Task<> PhotonVoiceChatImpl::Initialize() {
    photonPrefab = Instantiate(desiredPrefab, this);
    voiceConnection = photonPrefab->GetComponent<VoiceConnection>();
    connectAndJoin = photonPrefab->GetComponent<ConnectAndJoin>();
    // The template may lack a recorder, since EnsureSingleRecorder adds one. The other two
    // components are used without a check and must be there.
    recorder = photonPrefab->GetComponent<Recorder>();
    ApplyVoiceConnectionSettings();
    if (!voiceConnection->speakerPrefab) voiceConnection->speakerPrefab = speakerPrefab;
    ListenToService();
    EnsureSingleRecorder();
    co_return;
}

void PhotonVoiceChatImpl::ApplyVoiceConnectionSettings() {
    const std::string& address = data::Field<data::PhotonVoiceUrl>().value;
    const int port = data::Field<data::PhotonVoicePort>().value;
    Expect(!IsBlank(address) && port >= 1, "The provided Server address and port is Null or Invalid.");
    connectAndJoin->SetServer(address, port);
    // Join and LeaveCurrentRoomBeforeJoin keep their own time limits.
    voiceConnection->Link().patienceMilliseconds = 0;
    Log::Info("[PhotonVoiceChatImpl]: server: {}", address);
    Log::Info("[PhotonVoiceChatImpl]: port: {}", port);
}

// Most handlers are connected under this object, so that Dispose can take off its own. The one for
// entering members only writes to the log and needs no owner.
void PhotonVoiceChatImpl::ListenToService() {
    VoiceLink& link = voiceConnection->Link();
    voiceConnection->speakerLinked.Connect(this, &PhotonVoiceChatImpl::HandleSpeakerLinked);
    link.connected.Connect(this, [this] {
        Log::Info("[PhotonVoiceChat] Connected to the master server.");
        OnConnectedToVoiceChat.Emit();
    });
    link.disconnected.Connect(this, [this](VoiceDisconnectCause cause) {
        Log::Info("[PhotonVoiceChat] Disconnected: {}", NameOf(cause));
        OnDisconnectedToVoiceChat.Emit();
    });
    link.memberEntered.Connect([](const VoiceMember& member) {
        Log::Info("[PhotonVoiceChat] {} entered the room as actor {}.", member.userId, member.actorNumber);
    });
    link.memberLeft.Connect(this, [this](const VoiceMember& member) {
        Log::Info("[PhotonVoiceChat] {} left the room.", member.userId);
        RemoveSpeakerForUser(member.userId);
    });
    link.roomLeft.Connect(this, [this] {
        Log::Info("[PhotonVoiceChat] Left the room.");
        ForgetSpeakers();
    });
}

Task<bool> PhotonVoiceChatImpl::Join(std::string logicalId, std::string roomId) {
    // This also turns the microphone off, even when the room turns out to be the current one, so
    // it has to be enabled again after a join.
    EnsureSingleRecorder();
    wasMicEnabledBeforePause = false;
    const std::string roomName = Trim(roomId);
    if (roomName.empty()) {
        Log::Error("Room ID null or empty");
        co_return false;
    }
    if (!voiceConnection) {
        Log::Error("[PhotonVoiceChat] Join failed: the voice client is not initialised");
        co_return false;
    }
    // No join event is sent in this case, as FinishJoin is not reached.
    if (voiceConnection->Link().RoomName() == roomName) co_return true;
    if (InRoom()) co_await LeaveCurrentRoomBeforeJoin(roomName);

    const Task<VoiceAnswer> joining = connectAndJoin->JoinOrCreateRoom(logicalId, roomName);
    if (co_await EndsWithin(roomJoinMilliseconds, joining)) co_return FinishJoin(joining.Get());
    if (voiceConnection) voiceConnection->Link().Disconnect();
    Log::Warning("[PhotonVoiceChat] Join timeout after {0} ms for room '{1}'.", roomJoinMilliseconds, roomName);
    co_return FinishJoin({VoiceAnswer::timedOut, "Timeout"});
}

// Runs after a wait, in which Dispose may have emptied connectAndJoin; then no event is sent. A
// failure leaves the id of the last successful join in place.
bool PhotonVoiceChatImpl::FinishJoin(const VoiceAnswer& answer) {
    if (!connectAndJoin) return false;
    if (!answer) {
        Log::Error("[PhotonVoiceChat] Join failed with code {}: {}", answer.code, answer.message);
        OnJoinRoomFailedVoiceChat.Emit();
        return false;
    }
    id_ = connectAndJoin->UserId();
    Log::Info("[PhotonVoiceChat] Joined the room as {}.", id_);
    OnUserJoinedRoom.Emit();
    return true;
}

Task<> PhotonVoiceChatImpl::LeaveCurrentRoomBeforeJoin(std::string nextRoomName) {
    const std::string current = voiceConnection->Link().RoomName();
    Log::Info("[PhotonVoiceChat] Leaving current voice room '{}' before joining '{}'.", current, nextRoomName);
    voiceConnection->Link().Leave();
    // Mutes belong to one room: the next one starts with nobody muted or deafened.
    mutes_ = deafness_ = {};
    // With 3000 ms and a look every 100 ms this makes about 30 looks, after which the join goes
    // ahead even if the old room still holds.
    const double deadline = Time::RealNow() + roomLeaveMilliseconds / 1000.0;
    while (InRoom() && Time::RealNow() < deadline) co_await RealDelay(roomLeavePollMilliseconds);
    ForgetSpeakers();
    if (InRoom())
        Log::Warning("[PhotonVoiceChat] Still in room '{}' while trying to join '{}'.", current, nextRoomName);
}

// Drops the whole connection, unlike the change of rooms in a join, which only leaves the room.
void PhotonVoiceChatImpl::Leave() {
    // Also outside a room: a microphone left on would go live in a room that is still being joined.
    StopTransmitting();
    wasMicEnabledBeforePause = false;
    if (!InRoom()) return Log::Info("[PhotonInterface]: Leave skipped because voice client is not in a room.");
    if (recorder) recorder->StopRecording();
    mutes_ = deafness_ = {};
    voiceConnection->Link().Disconnect();
}

// The two handlers go before the link is cut, so that a shutdown on purpose is not reported as a
// lost connection. The object itself goes last, once the references are empty.
void PhotonVoiceChatImpl::Dispose() {
    isMicEnabled = false;
    if (recorder) RetireRecorder(*recorder);
    if (voiceConnection) {
        VoiceLink& link = voiceConnection->Link();
        link.disconnected.Disconnect(this);
        link.roomLeft.Disconnect(this);
        link.Disconnect();
    }
    speakersByActor.clear();
    speakingStateByUser.clear();
    photonPrefab = nullptr;
    voiceConnection = nullptr;
    connectAndJoin = nullptr;
    recorder = nullptr;
    GetObject().Destroy();
}

// A turn may begin or end while the application is in the background: the latest wish counts at the resume.
void PhotonVoiceChatImpl::EnableMicrophone() {
    Log::Info("try to open recorder");
    if (!recorder) EnsureSingleRecorder();
    if (!recorder) return;
    EnsureRecorderRecording();
    isMicEnabled = true;
    // While paused, transmission stays off and the resume turns it on. In the foreground the flag
    // becomes false and transmission starts at once.
    wasMicEnabledBeforePause = applicationPaused;
    recorder->transmitEnabled = !applicationPaused;
}

void PhotonVoiceChatImpl::DisableMicrophone() {
    Log::Info("try to close recorder");
    StopTransmitting();
    wasMicEnabledBeforePause = false;
}

void PhotonVoiceChatImpl::StopTransmitting() {
    isMicEnabled = false;
    if (recorder) recorder->transmitEnabled = false;
}

void PhotonVoiceChatImpl::PreConnectCleanupRecorders() {
    for (Recorder* other : Scene::FindAll<Recorder>(Inactive::Include)) {
        if (other != recorder.Get()) RetireRecorder(*other);
    }
}

// The own recorder must exist before the cleanup, which spares only that one. Recording starts
// here, but transmission stays off until EnableMicrophone. Without the template's object, before
// Initialize or after Dispose, nothing happens.
void PhotonVoiceChatImpl::EnsureSingleRecorder() {
    if (!photonPrefab) return;
    if (!recorder) recorder = &photonPrefab->EnsureComponent<Recorder>();
    PreConnectCleanupRecorders();
    recorder->stopRecordingWhenPaused = true;
    StopTransmitting();
    recorder->GetObject().EnsureComponent<AudioProcessing>().Configure(
        {.echoCancellation = true, .noiseSuppression = true, .automaticGainControl = true, .compressionGain = 9});
    EnsureRecorderRecording();
}

// Enables the recorder first, because RetireRecorder leaves a recorder disabled as well as
// stopped.
void PhotonVoiceChatImpl::EnsureRecorderRecording() {
    recorder->SetEnabled(true);
    if (voiceConnection) voiceConnection->SetPrimaryRecorder(recorder.Get());
    recorder->RequiresRestart() ? recorder->RestartRecording() : recorder->StartRecording();
}

void PhotonVoiceChatImpl::HandleApplicationPauseState(bool paused) {
    // Pause and focus notices both come here. Without this check a second resume would run
    // EnsureSingleRecorder again, which turns the microphone off, and the flag that turns it on
    // would already be used up.
    if (std::exchange(applicationPaused, paused) == paused) return;
    if (paused) {
        wasMicEnabledBeforePause = isMicEnabled;
        if (recorder) recorder->transmitEnabled = false;
        return;
    }
    EnsureSingleRecorder();
    // EnsureSingleRecorder has just cleared isMicEnabled, so the wish from before the pause has to
    // come from the separate flag.
    if (std::exchange(wasMicEnabledBeforePause, false)) EnableMicrophone();
}

}  // namespace dezaz::realtime
