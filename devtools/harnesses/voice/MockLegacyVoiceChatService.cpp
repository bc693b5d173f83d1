/*
 * Answers voice calls by setting public fields and writing a log line, without any waiting. Calls
 * that take a callback run it last and before they return, so the callback already sees the new
 * state. Leaving a room or killing the session clears the room but keeps the sign-in, and the call
 * counts only ever go up.
 */
#include "devtools/harnesses/voice/MockLegacyVoiceChatService.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/crypto/SecureRandom.h"

namespace dezaz::devtools {
namespace {

// The space before the details is written only if there are any, so a plain call ends in "called."
// with nothing after it.
void LogVoiceCall(const char* operation, const std::string& details = {}) {
    Log::Info("[MockVoiceChatService] {} called.{}{}", operation, details.empty() ? "" : " ", details);
}

const char* TrueOrFalse(bool value) {
    return value ? "True" : "False";
}

}  // namespace

void MockLegacyVoiceChatService::Note(bool& state, bool value, const char* operation) {
    state = value;
    LogVoiceCall(operation);
}

void MockLegacyVoiceChatService::JoinRoom(const std::string& roomId, bool joinDeaf, Action onJoinComplete) {
    ++JoinRoomCallCount;
    CurrentRoomId = roomId;
    IsInRoom = true;
    // Both start equal, but LastJoinDeaf keeps the request when Undeafen, LeaveRoom or KillSession
    // later clears IsDeafened.
    IsDeafened = LastJoinDeaf = joinDeaf;
    LogVoiceCall("JoinRoom", Format("roomId={0}, joinDeaf={1}", roomId, TrueOrFalse(joinDeaf)));
    Call(onJoinComplete);
}

void MockLegacyVoiceChatService::CreateRoom(Callback<const std::string&> onCreateRoomComplete) {
    ++CreateRoomCallCount;
    // The callback gets this local copy. If it leaves the room, CurrentRoomId is emptied, but the
    // id it was handed stays whole.
    const std::string roomId = CurrentRoomId = ReplaceAll(NewUuid(), "-", "");
    IsInRoom = true;
    LogVoiceCall("CreateRoom", "Generated roomId=" + roomId);
    Call(onCreateRoomComplete, roomId);
}

void MockLegacyVoiceChatService::Authenticate(Action onSuccess) {
    ++AuthenticateCallCount;
    IsAuthenticated = true;
    LogVoiceCall("Authenticate", "Marking as authenticated.");
    Call(onSuccess);
}

void MockLegacyVoiceChatService::LeaveRoom() {
    ++LeaveRoomCallCount;
    IsInRoom = IsDeafened = HasTalkAbility = false;
    // The exchange empties CurrentRoomId and hands its old value to the log in one step.
    LogVoiceCall("LeaveRoom", "Leaving room " + std::exchange(CurrentRoomId, {}));
}

void MockLegacyVoiceChatService::RejoinRoom(Action onCompoleteRejoin) {
    ++RejoinRoomCallCount;
    // Without a remembered room the state stays as it is, but the callback below still runs, so a
    // caller that waits for it is not left hanging.
    if (CurrentRoomId.empty()) {
        Log::Warning("[MockVoiceChatService] RejoinRoom called but CurrentRoomId is null/empty.");
    } else {
        IsInRoom = true;
        LogVoiceCall("RejoinRoom", "Rejoined room " + CurrentRoomId);
    }
    Call(onCompoleteRejoin);
}

void MockLegacyVoiceChatService::GiveAccessToSpeak(bool state) {
    HasTalkAbility = state;
    LogVoiceCall("GiveAccessToSpeak", Format("state={0}", TrueOrFalse(state)));
}

void MockLegacyVoiceChatService::AdjustOutputVolume(int value) {
    // Values outside the range are moved to its nearest end, so 150 becomes 100, and the log shows
    // the clamped value.
    OutputVolume = std::clamp(value, 0, 100);
    LogVoiceCall("AdjustOutputVolume", Format("volume={0}", OutputVolume));
}

void MockLegacyVoiceChatService::Logout() {
    IsAuthenticated = false;
    Note(IsLoggedOut, true, "Logout");
}

void MockLegacyVoiceChatService::KillSession() {
    // The volume, the sign-in, LastJoinDeaf and the counts are not reset here.
    IsDeafened = HasTalkAbility = IsMutedLocally = IsMicForcedDisabled = IsInRoom = false;
    IsSessionKilled = true;
    CurrentRoomId.clear();
    LogVoiceCall("KillSession", "All states reset.");
}

bool MockLegacyVoiceChatService::SetMutePlayerLocally(bool state) {
    LogVoiceCall("SetMutePlayerLocally", Format("state={0}", TrueOrFalse(state)));
    // Returns the new state, not whether it has changed.
    return IsMutedLocally = state;
}

}  // namespace dezaz::devtools
