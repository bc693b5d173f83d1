#pragma once

#include "engine/async/Tasks.h"
#include "realtime/voice/IVoiceChatService.h"
#include "realtime/voice/VivoxClientSettings.h"
#include "realtime/voice/client/ChannelVoiceClient.h"

namespace dezaz::realtime {

enum class VivoxStatus { NotAuthenticated, Authenticated, ReadyToConfirmAuthentication, JoinedRoom };

// A classic match's voice on the token-and-channel service. A caller goes on after the first attempt, however it
// ended, so that the match never waits for the service; failed logins and joins are repeated in the background.
class VivoxCoreService final : public Object, public IVoiceChatService {
public:
    VivoxCoreService();
    void SetClientSettings(VivoxClientSettings settings) { clientSettings = std::move(settings); }
    VivoxStatus Status() const { return vivoxStatus; }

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
    void AdjustOutputVolume(int value) override;
    void Logout() override;
    void GiveAccessToSpeak(bool) override {}
    // Not supported: it fails.
    void ForceDisableMic() override;

private:
    bool IsInRoom() const { return vivoxStatus == VivoxStatus::JoinedRoom; }
    void OnLoginStateChanged(LoginState state);
    Task<> KeepLoggingIn();
    Task<> EnterChannel(std::string roomId, Action onJoinComplete);

    VivoxStatus vivoxStatus = VivoxStatus::NotAuthenticated;
    ChannelVoiceClient client;
    std::optional<VivoxClientSettings> clientSettings;
    int prevVol = 0;

    Task<> login_;
    std::vector<Action> waitingForLogin_;
    // Cancelled by whatever makes the latest join obsolete.
    CancellationSource join_;
    // Kept outside a room too: a player who gets in during the night must not hear it.
    bool isDeaf_ = false;
    bool isKilled_ = false;
};

}  // namespace dezaz::realtime
