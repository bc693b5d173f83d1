/*
 * Joins one room under a user id made afresh for each controller, and goes back in when the link
 * reports an interruption. roomName_ is set only once a join has succeeded and is cleared on
 * leaving, so it tells whether there is a room to return to. OnCreated already uses connection_,
 * which must be set by then.
 */
#include "realtime/voice/client/RoomVoiceController.h"

#include "engine/crypto/SecureRandom.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::realtime {
namespace {

constexpr double roomRecoveryPause = 2;

}  // namespace

REFLECT(RoomVoiceController, Base(Component), connection_, joiner_, recorder_)

void RoomVoiceController::OnCreated() {
    userId_ = NewUuid();
    connection_->SetPrimaryRecorder(recorder_.Get());
    // Whoever enters later takes over the silence set before.
    connection_->speakerLinked.Connect(this, [this](Speaker* speaker) { speaker->SetMuted(isSilenced_); });
    connection_->Link().interrupted.Connect(this, [this] {
        if (!roomName_.empty() && !recovery_.IsRunning()) recovery_ = StartRoutine(Recover());
    });
}

Task<VoiceAnswer> RoomVoiceController::JoinRoom(std::string roomName) {
    recovery_.Stop();
    const VoiceAnswer answer = co_await joiner_->JoinOrCreateRoom(userId_, roomName);
    if (!answer) co_return answer;
    roomName_ = roomName;
    // Opens the device, but nothing is sent unless SetTalking has turned transmission on.
    recorder_->StartRecording();
    co_return answer;
}

void RoomVoiceController::LeaveChannel() {
    recovery_.Stop();
    roomName_.clear();
    connection_->Link().Disconnect();
}

void RoomVoiceController::SetTalking(bool talking) {
    recorder_->transmitEnabled = talking;
    if (!talking) return;
    recorder_->SetEnabled(true);
    // StartRecording alone would ignore a recorder that is on but has no device.
    if (!recorder_->IsRecording() || recorder_->RequiresRestart()) recorder_->RestartRecording();
}

void RoomVoiceController::SetSpeakersSilenced(bool silenced) {
    isSilenced_ = silenced;
    for (Speaker* speaker : connection_->Speakers()) speaker->SetMuted(silenced);
}

Routine RoomVoiceController::Recover() {
    while (!connection_->Link().InRoom()) {
        co_await RealSeconds(roomRecoveryPause);
        co_await joiner_->JoinOrCreateRoom(userId_, roomName_);
    }
}

}  // namespace dezaz::realtime
