#pragma once

#include "foundation/app/EventManager.h"
#include "realtime/voice/IVoiceChatService.h"
#include "realtime/voice/VoiceChat.h"

namespace dezaz::realtime {

// The voice chat on top of a classic match's voice service, which knows no single players: muting one silences all.
// It joins its room again when the connection times out.
class LegacyPhotonVoiceChat final : public Object, public VoiceChat, public foundation::EventListener {
public:
    explicit LegacyPhotonVoiceChat(IVoiceChatService& service) : voiceChatService(&service) {}

    std::string Id() const override { return id_; }
    bool IsConnected() const override { return false; }
    bool InRoom() const override { return false; }
    bool IsMicrophoneEnabled() const override { return false; }

    Task<> Initialize() override;
    Task<bool> Join(std::string logicalId, std::string room) override;
    void Leave() override { voiceChatService->LeaveRoom(); }
    void SetMap(std::vector<PlayerVoiceChatDto>) override {}
    void EnableMicrophone() override;
    void DisableMicrophone() override;
    void Deafen() override;
    void UnDeafen() override;
    void UnDeafenSpecificPlayer(int) override { voiceChatService->Undeafen(); }
    void SetMutePlayerLocally(int) override { voiceChatService->Deafen(); }
    void SetUnMutePlayerLocally(int) override { voiceChatService->Undeafen(); }
    void Dispose() override;

    Task<> VoiceTimeout();

private:
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

    Ref<IVoiceChatService> voiceChatService;
    std::string roomId;
    bool isMute = false;
    bool isDeafened = false;
    std::string id_;
};

}  // namespace dezaz::realtime
