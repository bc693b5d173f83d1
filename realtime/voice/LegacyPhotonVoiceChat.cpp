/*
 * Puts a task interface over a voice service that answers through callbacks. Initialize subscribes
 * to game events, and Join remembers the room so that VoiceTimeout can leave and enter it again.
 * The disconnect event silences both directions and then ends the session through Dispose.
 */
#include "realtime/voice/LegacyPhotonVoiceChat.h"

#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/crypto/SecureRandom.h"
#include "realtime/voice/DisconnectedFromGameCommand.h"
#include "realtime/voice/client/ConnectAndJoin.h"

namespace dezaz::realtime {

Task<> LegacyPhotonVoiceChat::Initialize() {
    foundation::Events().Register(this);
    co_return;
}

Task<bool> LegacyPhotonVoiceChat::Join(std::string, std::string room) {
    Global<VoiceTimeoutNotice>().callback = Bind(this, &LegacyPhotonVoiceChat::VoiceTimeout);
    // Stored before the wait, so a time-out during joining already finds the room.
    roomId = room;
    // Suspends until the service calls back, which resolves the promise; if it never does, Join
    // does not finish.
    co_await Answer([&](Promise<> joined) { voiceChatService->JoinRoom(room, false, [joined] { joined.Resolve(); }); });
    // A fresh uuid makes the id differ between two joins of the same room.
    id_ = room + "_" + NewUuid();
    DisableMicrophone();
    co_return true;
}

Task<> LegacyPhotonVoiceChat::VoiceTimeout() {
    Log::Info("voice chat timeout so try to rejoin to {}", roomId);
    Leave();
    if (IsBlank(roomId)) {
        Log::Error("{} is not valid", roomId);
        co_return;
    }
    co_await Join({}, roomId);
    isMute ? DisableMicrophone() : EnableMicrophone();
    isDeafened ? Deafen() : UnDeafen();
}

void LegacyPhotonVoiceChat::EnableMicrophone() {
    voiceChatService->ActivateUserTalkAbility();
    isMute = false;
}

void LegacyPhotonVoiceChat::DisableMicrophone() {
    isMute = true;
    voiceChatService->DeactivateUserTalkAbility();
}

void LegacyPhotonVoiceChat::Deafen() {
    voiceChatService->Deafen();
    isDeafened = true;
}

void LegacyPhotonVoiceChat::UnDeafen() {
    isDeafened = false;
    voiceChatService->Undeafen();
}

void LegacyPhotonVoiceChat::Dispose() {
    // The time-out callback stays installed; without a room it cannot take the player back into this one.
    roomId.clear();
    foundation::Events().UnRegister(this);
    voiceChatService->KillSession();
}

void LegacyPhotonVoiceChat::OnEvent(const foundation::GameEvent& event, Object*) {
    if (!event.Is<DisconnectedFromGameCommand>()) return;
    // The microphone and sound are turned off first because Dispose kills the session these calls
    // go to.
    DisableMicrophone();
    Deafen();
    Dispose();
}

}  // namespace dezaz::realtime
