#pragma once

#include <optional>

#include "classic/model/MutePlayerLocallyModel.h"
#include "engine/base/Ref.h"
#include "realtime/voice/IVoiceChatService.h"

namespace dezaz::classic {

// This player's microphone switch and local mutes. One player speaks at a time, so a mute silences all output for as
// long as that player has the turn.
class MicrophoneManager final : public Object, public realtime::GameplaySessionService {
public:
    MicrophoneManager();

    // Returns the new state. The switch flips in a match without voice too.
    bool ChangeState();
    bool GetState() const { return state; }
    // Does not tell the voice service.
    void SetState(bool newState) { state = newState; }

    // Both return the mute state now in force.
    bool ChangeMutePlayerState(int playerId);
    bool CheckMutePlayerState(int speakerId);

private:
    void FindVoiceSystem();
    // Nothing when the voice service could not be asked.
    std::optional<bool> ApplyMute(int playerId, bool muted);

    bool state = true;
    Ref<realtime::IVoiceChatService> voiceSystem;
    MutePlayerLocallyModel mutedPlayersModel;
};

}  // namespace dezaz::classic
