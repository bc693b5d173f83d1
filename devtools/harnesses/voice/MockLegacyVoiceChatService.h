/*
 * Declares a voice service whose whole state is public, so that a test can read the effect of a
 * call straight from the fields. The plain on and off calls are written in place and share one
 * helper, while those with callbacks or several effects are in the source file.
 */
#pragma once

#include "realtime/voice/IVoiceChatService.h"

namespace dezaz::devtools {

// A classic match's voice without a server or a device. It keeps what it was asked, and calls back at once.
class MockLegacyVoiceChatService final : public Object, public realtime::IVoiceChatService {
public:
    void JoinRoom(const std::string& roomId, bool joinDeaf, Action onJoinComplete) override;
    void CreateRoom(Callback<const std::string&> onCreateRoomComplete) override;
    void Authenticate(Action onSuccess) override;
    void LeaveRoom() override;
    void RejoinRoom(Action onCompoleteRejoin) override;
    void GiveAccessToSpeak(bool state) override;
    void ActivateUserTalkAbility() override { Note(HasTalkAbility, true, "ActivateUserTalkAbility"); }
    void Deafen() override { Note(IsDeafened, true, "Deafen"); }
    void Undeafen() override { Note(IsDeafened, false, "Undeafen"); }
    void DeactivateUserTalkAbility() override { Note(HasTalkAbility, false, "DeactivateUserTalkAbility"); }
    void AdjustOutputVolume(int value) override;
    void Logout() override;
    void KillSession() override;
    bool SetMutePlayerLocally(bool state) override;
    void ForceDisableMic() override { Note(IsMicForcedDisabled, true, "ForceDisableMic"); }

    // Empty for none.
    std::string CurrentRoomId;
    // IsLoggedOut and IsSessionKilled are only ever set. Signing in again does not clear them, so
    // they tell that it has happened, not that it is still so.
    bool IsAuthenticated = false, IsLoggedOut = false, IsSessionKilled = false;
    bool IsInRoom = false, LastJoinDeaf = false, IsDeafened = false;
    bool HasTalkAbility = false, IsMutedLocally = false, IsMicForcedDisabled = false;
    // Calls to AdjustOutputVolume keep it from 0 to 100.
    int OutputVolume = 100;
    // These count calls, not successes: a rejoin without a room counts too. Creating a room does
    // not count as joining one.
    int JoinRoomCallCount = 0, CreateRoomCallCount = 0, AuthenticateCallCount = 0, LeaveRoomCallCount = 0,
        RejoinRoomCallCount = 0;

private:
    // Sets the given flag and logs the operation. It raises no count.
    static void Note(bool& state, bool value, const char* operation);
};

}  // namespace dezaz::devtools
