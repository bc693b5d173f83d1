/*
 * Declares a voice chat that keeps one client, the settings of its account and a list of further
 * voice ids. The queries read the client's current state instead of copies, and treat a missing
 * client as not connected and not in a room.
 */
#pragma once

#include "engine/async/Tasks.h"
#include "foundation/app/EventManager.h"
#include "realtime/voice/VivoxClientSettings.h"
#include "realtime/voice/VoiceChat.h"
#include "realtime/voice/client/ChannelVoiceClient.h"

namespace dezaz::realtime {

// The voice chat on the token-and-channel service. It cannot be used again after Dispose.
class VivoxVoiceChatImpl final : public Component, public VoiceChat, public foundation::EventListener {
public:
    // Remains the same after a failed login or a disconnect, because settings_ is replaced but
    // never cleared.
    std::string Id() const override { return settings_ ? settings_->AccountId() : std::string(); }
    bool IsConnected() const override { return client && client->GetLoginState() == LoginState::LoggedIn; }
    bool InRoom() const override { return client && client->GetChannelState() == ChannelState::Connected; }
    bool IsMicrophoneEnabled() const override { return isMicEnabled; }
    // Replaces the whole list, so players missing from the new one lose their mapped voice id.
    void SetMap(std::vector<PlayerVoiceChatDto> map) override { mapLogicalVoices = std::move(map); }

    Task<> Initialize() override;
    Task<bool> Join(std::string logicalId, std::string roomId) override;
    void Leave() override;
    void EnableMicrophone() override;
    void DisableMicrophone() override;
    void Deafen() override;
    void UnDeafen() override;
    void UnDeafenSpecificPlayer(int logicalId) override;
    void SetMutePlayerLocally(int logicalId) override;
    void SetUnMutePlayerLocally(int logicalId) override;
    void SetMutedLocally(const std::string& logicalId, bool muted) override;
    void Dispose() override;

    // While it is logged in, the account stays the same whatever the name.
    Task<> EnsureAuthenticated(std::string name);
    static std::optional<std::string> TryGetVoiceChatId(const std::vector<PlayerVoiceChatDto>& list, int logicalId);

private:
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;
    void OnChannelStateChanged(ChannelState state);
    void ThrowUnlessAccepted(const VoiceAnswer& answer) const;
    void SetLocalMute(int logicalId, bool muted);

    bool isMicEnabled = false;
    std::vector<PlayerVoiceChatDto> mapLogicalVoices;
    // Null until Initialize. Dispose shuts it down but keeps the object.
    std::unique_ptr<ChannelVoiceClient> client;
    // Cancelled by Dispose and never renewed, so a later Join cannot succeed.
    CancellationSource lifetimeCts;
    // Those of the latest login.
    std::optional<VivoxClientSettings> settings_;
    // True from just before a connection attempt until Leave, so also after a failed attempt.
    bool hasChannel_ = false;
};

}  // namespace dezaz::realtime
