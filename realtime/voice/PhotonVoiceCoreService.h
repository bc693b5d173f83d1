#pragma once

#include "realtime/voice/IVoiceChatService.h"
#include "realtime/voice/client/RoomVoiceController.h"

namespace dezaz::realtime {

// The root of a classic match's voice template.
struct PhotonVoiceObject final : Component {
    Ref<RoomVoiceController> voiceUI;
};

// A classic match's voice on the room-and-speaker service. When the service cannot be had, the caller goes on all
// the same and the match is played without voice.
class PhotonVoiceCoreService : public Object, public IVoiceChatService {
public:
    static constexpr int maxRetryAttempt = 3;

    ~PhotonVoiceCoreService() override { PhotonVoiceCoreService::KillSession(); }

    void JoinRoom(const std::string& roomId, bool joinDeaf, Action onJoinComplete) override;
    void CreateRoom(Callback<const std::string&> onCreateRoomComplete) override;
    void Authenticate(Action onSuccess) override;
    void LeaveRoom() override;
    void RejoinRoom(Action onCompoleteRejoin) override;
    void ActivateUserTalkAbility() override;
    void DeactivateUserTalkAbility() override;
    void Deafen() override;
    void Undeafen() override;
    void KillSession() override;
    bool SetMutePlayerLocally(bool state) override;
    void ForceDisableMic() override;
    // Not supported: they fail.
    void GiveAccessToSpeak(bool state) override;
    void AdjustOutputVolume(int value) override;
    void Logout() override;

private:
    virtual const char* TemplateName() const { return "ClassicVoiceObject"; }
    // Shared by all objects of the class, and reset only by a join that succeeds.
    virtual int& RetryAttemptCounter() const;

    void EnsureController();
    Task<> AwaitAuthentication(Action onSuccess);
    Task<> JoinWithRetries(std::string roomId, Action onJoinComplete);

    Ref<RoomVoiceController> photonControllerGameObject;
};

class LegacyPhotonVoiceCoreService final : public PhotonVoiceCoreService {
private:
    const char* TemplateName() const override { return "LegacyClassicVoiceObject"; }
    int& RetryAttemptCounter() const override;
};

}  // namespace dezaz::realtime
