#pragma once

#include <set>

#include "rooms/domain/RoomPorts.h"

namespace dezaz::realtime {
class VoiceChat;
class VoiceChatUnityFactory;
}  // namespace dezaz::realtime

namespace dezaz::rooms {

// A lobby's voice, over the scene's voice chat. What the player wishes before he is in is applied once he is.
class RoomVoiceChatService final : public Object, public VoiceChatService {
public:
    Task<bool> JoinRoom(std::string playerUuid, std::string roomId) override;
    void LeaveRoom() override;
    bool IsMicrophoneEnabled() const override { return wantsMicrophoneEnabled_; }
    void EnableMicrophone() override { SetMicrophone(true); }
    void DisableMicrophone() override { SetMicrophone(false); }
    void MutePlayerLocally(const std::string& logicalId) override { SetMuted(logicalId, true); }
    void UnmutePlayerLocally(const std::string& logicalId) override { SetMuted(logicalId, false); }
    bool IsPlayerMutedLocally(const std::string& logicalId) const override { return mutedPlayers_.contains(logicalId); }

private:
    Task<bool> Enter(std::string playerUuid, std::string roomId);
    void Release();
    void SetMicrophone(bool isEnabled);
    void SetMuted(const std::string& logicalId, bool isMuted);

    Ref<realtime::VoiceChatUnityFactory> factory_;
    Ref<realtime::VoiceChat> voiceChat_;
    Task<bool> joining_;
    // Empty between rooms.
    std::string roomId_;
    // A leave and a later join both end a join that is under way.
    int session_ = 0;
    bool wantsMicrophoneEnabled_ = false;
    std::set<std::string> mutedPlayers_;
};

}  // namespace dezaz::rooms
