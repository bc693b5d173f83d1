/*
 * Joins, leaves and mutes in a lobby's voice room through a voice chat borrowed from the scene's
 * factory. JoinRoom shares one running join per room and Enter does the work; Release gives the
 * chat back and raises session_, by which a waiting Enter learns that it is outdated. The wishes
 * for microphone and mutes are kept here and passed on once there is a chat to take them.
 */
#include "rooms/app/RoomVoiceChatService.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/scene/Scene.h"
#include "realtime/voice/VoiceChatUnityFactory.h"

namespace dezaz::rooms {

Task<bool> RoomVoiceChatService::JoinRoom(std::string playerUuid, std::string roomId) {
    if (IsBlank(playerUuid) || IsBlank(roomId)) {
        Log::Warning("[RoomBasedVoiceChat] Join skipped: no player or no room.");
        co_return false;
    }
    const bool isUnderWayOrIn = voiceChat_ && (!joining_.IsDone() || voiceChat_->InRoom());
    // Asking again for the same room, in any letter case, awaits the join already there; another
    // room or a lost connection starts a new one.
    if (!isUnderWayOrIn || !EqualsIgnoringCase(roomId_, roomId)) joining_ = Enter(playerUuid, roomId);
    co_return co_await joining_;
}

Task<bool> RoomVoiceChatService::Enter(std::string playerUuid, std::string roomId) {
    using realtime::VoiceChatUnityFactory;
    Release();
    // Copied after Release has raised it. If a join holds 1 and a second raises it to 2, the first
    // returns false at its next check and leaves the new chat alone.
    const int session = session_;
    if (!factory_) factory_ = Scene::Find<VoiceChatUnityFactory>(Inactive::Include);
    if (!factory_)
        factory_ = &SceneObject::Create("RoomBasedVoiceChatUnityFactory").AddComponent<VoiceChatUnityFactory>();
    voiceChat_ = factory_->GetVoiceChat();
    if (!voiceChat_) co_return false;
    roomId_ = roomId;
    voiceChat_->OnPlayerSpeakingChanged.Connect(this, [this](const std::string& speaker, bool isSpeaking) {
        OnPlayerSpeakingChanged.Emit(speaker, isSpeaking);
    });

    co_await voiceChat_->Initialize();
    if (session != session_ || !voiceChat_) co_return false;
    const bool isIn = co_await voiceChat_->Join(playerUuid, roomId);
    if (session != session_ || !voiceChat_) co_return false;
    Log::Info("[RoomBasedVoiceChat] Join result={}", isIn);
    // A failed join also drops the wish for the microphone.
    SetMicrophone(isIn && wantsMicrophoneEnabled_);
    // The set outlives a room, so each new chat has to be told again.
    for (const std::string& muted : mutedPlayers_) voiceChat_->SetMutedLocally(muted, true);
    co_return isIn;
}

void RoomVoiceChatService::LeaveRoom() {
    // With the chat gone, the next call only lowers the wish and announces the change.
    Release();
    SetMicrophone(false);
}

void RoomVoiceChatService::Release() {
    ++session_;
    roomId_.clear();
    const Ref<realtime::VoiceChat> leaving = std::exchange(voiceChat_, {});
    if (!leaving) return;
    leaving->OnPlayerSpeakingChanged.Disconnect(this);
    if (factory_) factory_->ReleaseVoiceChat(leaving.Get());
}

void RoomVoiceChatService::SetMicrophone(bool isEnabled) {
    // Outside a room only the wish is stored, and listeners hear of it only if it differs.
    if (voiceChat_ && voiceChat_->InRoom())
        isEnabled ? voiceChat_->EnableMicrophone() : voiceChat_->DisableMicrophone();
    if (std::exchange(wantsMicrophoneEnabled_, isEnabled) != isEnabled) OnStateChanged.Emit();
}

void RoomVoiceChatService::SetMuted(const std::string& logicalId, bool isMuted) {
    // Hex digits and hyphens in either letter case pass: "A1-f0" does, "room-7" stops at the r.
    const bool isId = !logicalId.empty() && ToLower(logicalId).find_first_not_of("0123456789abcdef-") == logicalId.npos;
    if (!isId) return Log::Warning("[RoomBasedVoiceChat] Invalid logical id: {}", Log::OneLine(logicalId));
    if (voiceChat_) voiceChat_->SetMutedLocally(logicalId, isMuted);
    isMuted ? void(mutedPlayers_.insert(logicalId)) : void(mutedPlayers_.erase(logicalId));
    OnStateChanged.Emit();
}

}  // namespace dezaz::rooms
