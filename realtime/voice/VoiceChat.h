#pragma once

#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "engine/base/Signal.h"
#include "realtime/voice/PlayerVoiceChatDto.h"

namespace dezaz::realtime {

enum class VoiceChatType { Vivox = 0, Photon = 1 };

// The voice chat of a server-run match and of a room's lobby, whichever service carries it. Every player enters a
// room with the microphone off. Mutes are local: they change only what this player hears.
class VoiceChat {
public:
    virtual ~VoiceChat() = default;

    // Empty before the first login or join.
    virtual std::string Id() const = 0;
    virtual bool IsConnected() const = 0;
    virtual bool InRoom() const = 0;

    // Once, before Join.
    virtual Task<> Initialize() = 0;
    virtual Task<bool> Join(std::string logicalId, std::string roomId) = 0;
    virtual void Leave() = 0;
    // For the token-and-channel service: further accounts that the players may speak under.
    virtual void SetMap(std::vector<PlayerVoiceChatDto> map) = 0;

    virtual void EnableMicrophone() = 0;
    virtual void DisableMicrophone() = 0;
    virtual bool IsMicrophoneEnabled() const = 0;

    virtual void Deafen() = 0;
    virtual void UnDeafen() = 0;
    virtual void UnDeafenSpecificPlayer(int logicalId) = 0;
    virtual void SetMutePlayerLocally(int logicalId) = 0;
    virtual void SetUnMutePlayerLocally(int logicalId) = 0;
    // For a room's lobby, whose members join under their uuids.
    virtual void SetMutedLocally(const std::string& /*logicalId*/, bool /*muted*/) {}

    virtual void Dispose() = 0;

    // Only the room-and-speaker implementation raises these.
    Signal<> OnUserJoinedRoom;
    Signal<> OnJoinRoomFailedVoiceChat;
    Signal<> OnDisconnectedToVoiceChat;
    Signal<> OnConnectedToVoiceChat;
    // The user id, and whether he speaks.
    Signal<const std::string&, bool> OnPlayerSpeakingChanged;
};

}  // namespace dezaz::realtime
