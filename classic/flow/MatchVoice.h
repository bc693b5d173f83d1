#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/base/Ref.h"

namespace dezaz::realtime {
class IVoiceChatService;
}

namespace dezaz::classic {

class GameModel;

// Who is heard and who hears, on one client. Without a voice service the match goes on in silence.
class MatchVoice {
public:
    // Stands for the room in a match that has none.
    static constexpr std::string_view noRoom = "roomId";

    explicit MatchVoice(GameModel& model);

    bool IsAvailable() const { return static_cast<bool>(voiceSystem); }
    void CreateRoom(Callback<const std::string&> onCreateRoomComplete);
    void SetupVoiceChat(const std::string& roomId);

    void SetTalkAbilityActive(bool state);
    void ActivateTalkAbility();
    void DeactivateTalkAbility();
    void MakeEveryoneHear();
    void MakeEveryoneDeaf();
    void ResetVoiceSystemToNormal() { DeactivateTalkAbility(); }
    // The dezaz team talks among itself while everybody else is deaf.
    void CheckOtherVoiceAtNight();
    void ActivateVoiceWhen(const std::function<bool(int seat)>& predicate);

    // Kept for the snapshot of a returning player.
    std::string voiceChatRoomId;

private:
    GameModel& gameModel;
    Ref<realtime::IVoiceChatService> voiceSystem;
};

}  // namespace dezaz::classic
