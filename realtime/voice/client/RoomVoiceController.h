#pragma once

#include "engine/reflect/Reflected.h"
#include "realtime/voice/client/ConnectAndJoin.h"

namespace dezaz::realtime {

// A classic match's handle on the room-and-speaker service: one room, in which everybody or nobody is heard. When
// the room is lost it goes back in by itself.
class RoomVoiceController final : public Component {
    REFLECTED(RoomVoiceController)

public:
    void SetServer(const std::string& address, int port) { joiner_->SetServer(address, port); }
    Task<VoiceAnswer> Authenticate() { return joiner_->Connect(userId_); }
    Task<VoiceAnswer> JoinRoom(std::string roomName);
    void LeaveChannel();

    void SetTalking(bool talking);
    void SetSpeakersSilenced(bool silenced);
    Recorder& PrimaryRecorder() const { return *recorder_; }

private:
    void OnCreated() override;
    Routine Recover();

    Ref<VoiceConnection> connection_;
    Ref<ConnectAndJoin> joiner_;
    Ref<Recorder> recorder_;
    std::string userId_;
    std::string roomName_;
    RoutineHandle recovery_;
    bool isSilenced_ = false;
};

}  // namespace dezaz::realtime
