/*
 * Switches this player's microphone and applies his local mutes through the voice service. The
 * service is looked up on construction and, while it is missing, again at each ChangeState. Mutes
 * pass through ApplyMute, and the stored list changes only after the service has confirmed the new
 * state.
 */
#include "classic/model/MicrophoneManager.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::classic {

PLAIN_INSTALLER(MicrophoneManager_ServiceInstaller, MicrophoneManager)

MicrophoneManager::MicrophoneManager() {
    mutedPlayersModel.LoadData();
    FindVoiceSystem();
}

void MicrophoneManager::FindVoiceSystem() {
    voiceSystem = foundation::ServiceLocator::TryFind<realtime::IVoiceChatService>();
    if (!voiceSystem) Log::Warning("could not find voice service");
}

bool MicrophoneManager::ChangeState() {
    state = !state;
    if (!voiceSystem) {
        Log::Info("voice service not found in Microphone Manager");
        Log::Info("trying to register voice service");
        FindVoiceSystem();
    }
    if (voiceSystem) state ? voiceSystem->ActivateUserTalkAbility() : voiceSystem->DeactivateUserTalkAbility();
    return state;
}

bool MicrophoneManager::ChangeMutePlayerState(int playerId) {
    const bool requested = !mutedPlayersModel.IsPlayerMute(playerId);
    const std::optional<bool> inForce = ApplyMute(playerId, requested);
    // An empty result equals neither true nor false, so a failed call leaves the stored list
    // alone. For a seat that is muted, requested is false, and the list changes only if the
    // service answers false.
    if (inForce == requested) mutedPlayersModel.ChangePlayerMuteState(playerId);
    return inForce.value_or(false);
}

bool MicrophoneManager::CheckMutePlayerState(int speakerId) {
    return ApplyMute(speakerId, mutedPlayersModel.IsPlayerMute(speakerId)).value_or(false);
}

std::optional<bool> MicrophoneManager::ApplyMute(int playerId, bool muted) {
    if (!voiceSystem) {
        Log::Error("Voice system is not initialized.");
        return std::nullopt;
    }
    try {
        // The service gets no player id; the id serves only the log.
        return voiceSystem->SetMutePlayerLocally(muted);
    } catch (const Error& error) {
        Log::Error("Failed to change mute state for player {0}: {1}", playerId, error.what());
        return std::nullopt;
    }
}

}  // namespace dezaz::classic
