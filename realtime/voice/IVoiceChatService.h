#pragma once

#include <string>

#include "engine/base/Action.h"
#include "realtime/link/GameplaySessionService.h"

namespace dezaz::realtime {

// The voice chat of a classic match, whichever service carries it.
class IVoiceChatService : public GameplaySessionService {
public:
    // These two log in first where that is needed. CreateRoom also joins the room it makes.
    virtual void JoinRoom(const std::string& roomId, bool joinDeaf, Action onJoinComplete) = 0;
    virtual void CreateRoom(Callback<const std::string&> onCreateRoomComplete) = 0;
    virtual void Authenticate(Action onSuccess) = 0;
    virtual void LeaveRoom() = 0;
    virtual void RejoinRoom(Action onCompoleteRejoin) = 0;
    virtual void GiveAccessToSpeak(bool state) = 0;

    virtual void ActivateUserTalkAbility() = 0;
    virtual void Deafen() = 0;
    virtual void Undeafen() = 0;
    virtual void DeactivateUserTalkAbility() = 0;
    // From -50 to 50.
    virtual void AdjustOutputVolume(int value) = 0;

    virtual void Logout() = 0;
    void KillSession() override = 0;
    // Returns the state now in force.
    virtual bool SetMutePlayerLocally(bool state) = 0;
    virtual void ForceDisableMic() = 0;
};

}  // namespace dezaz::realtime
