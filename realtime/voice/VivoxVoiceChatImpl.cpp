/*
 * Carries the voice chat over one client, whose login and channel states answer whether the player
 * is connected or in a room. Initialize must come first; Join then drops the old channel, logs in
 * if needed, connects and leaves the microphone off. Answers from the client pass through
 * ThrowUnlessAccepted, and Join turns the resulting exceptions into a log line and false. Dispose,
 * called directly or through the disconnect event, cancels what is still waiting and shuts the
 * client down.
 */
#include "realtime/voice/VivoxVoiceChatImpl.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "realtime/voice/DisconnectedFromGameCommand.h"
#include "realtime/voice/VoiceChatUtilities.h"

namespace dezaz::realtime {

Task<> VivoxVoiceChatImpl::Initialize() {
    client = std::make_unique<ChannelVoiceClient>();
    if (!DevicePermissionsUtilities::ConfirmMicrophoneByUser()) {
        Log::Warning("[VivoxVoiceChat] Microphone permission not granted.");
        co_return;
    }
    // From here on a DisconnectedFromGameCommand ends the chat through OnEvent, until Dispose
    // unregisters it.
    foundation::Events().Register(this);
    client->Initialize();
    client->loginStateChanged.Connect(
        [](LoginState state) { Log::Info("[VivoxVoiceChat] Login state: {0}", NameOf(state)); });
    client->channelStateChanged.Connect(this, &VivoxVoiceChatImpl::OnChannelStateChanged);
    Log::Info("client has initialized!");
}

void VivoxVoiceChatImpl::OnChannelStateChanged(ChannelState state) {
    Log::Info("[VivoxVoiceChat] Channel state: {0}", NameOf(state));
    Log::Info("[VivoxVoiceChat] Audio state: {0}", NameOf(state));
    // Applies to every Connected state, not only to the one that Join waits for.
    if (state == ChannelState::Connected) DisableMicrophone();
}

// The name is taken by value because the coroutine can outlive the caller's string. It counts only
// if the client is logged out.
Task<> VivoxVoiceChatImpl::EnsureAuthenticated(std::string name) {
    if (IsConnected()) co_return;
    Expect(client, "The voice client is not initialised");
    // A login that is under way decides the account, and the channel tokens must name that one.
    if (client->GetLoginState() == LoginState::LoggedOut) settings_ = VivoxClientSettings::FromStore(std::move(name));
    ThrowUnlessAccepted(co_await client->Login(settings_->GetServer(), Id(), settings_->LoginToken()));
}

Task<bool> VivoxVoiceChatImpl::Join(std::string logicalId, std::string roomId) {
    if (IsBlank(roomId)) {
        Log::Warning("[VivoxVoiceChat] RoomId is null or empty.");
        co_return false;
    }
    try {
        // First, because a channel that is being recovered takes its login with it.
        if (client) client->DisconnectChannel();
        co_await EnsureAuthenticated(logicalId);
        // Set before connecting, so that a Leave during the attempt, or after a failed one, still
        // disconnects the channel.
        hasChannel_ = true;
        ThrowUnlessAccepted(
            co_await client->ConnectChannel(settings_->ChannelId(roomId), settings_->ConnectToken(roomId)));
        // The request can be accepted and the channel be gone again by now. The room id is stored
        // only for a channel that is really connected.
        if (!InRoom()) co_return false;
        VivoxPrefs::SetVivoxRoomId(roomId);
        DisableMicrophone();
        co_return true;
    } catch (const Cancelled&) {
        Log::Warning("[VivoxVoiceChat] Join canceled.");
    } catch (const std::exception& failure) {
        Log::Error("[VivoxVoiceChat] Join failed: {0}", failure.what());
    }
    co_return false;
}

void VivoxVoiceChatImpl::ThrowUnlessAccepted(const VoiceAnswer& answer) const {
    // Tested before the answer, so that even an accepted one counts as cancelled once Dispose has
    // run.
    lifetimeCts.Token().ThrowIfCancelled();
    if (answer.code == VoiceAnswer::withdrawn) throw Cancelled();
    Expect(answer, "{} ({})", answer.message, answer.code);
}

void VivoxVoiceChatImpl::Leave() {
    // Clearing the flag makes a second call harmless: the factory calls Leave and then Dispose,
    // which calls Leave again. A set flag also implies that the client exists, since Join sets it
    // only after the login.
    if (!std::exchange(hasChannel_, false)) return;
    client->DisconnectChannel();
    VivoxPrefs::RemoveVivoxRoomId();
}

void VivoxVoiceChatImpl::Dispose() {
    // Comes first, so that a Join still waiting for the client ends as cancelled instead of going
    // on.
    lifetimeCts.Cancel();
    if (!client) return;
    Leave();
    client->Uninitialize();
    foundation::Events().UnRegister(this);
}

void VivoxVoiceChatImpl::EnableMicrophone() {
    if (!client) return;
    client->SetInput({.volumeAdjustment = 0, .muted = false});
    isMicEnabled = true;
}

// Both the volume and the mute are set, and EnableMicrophone has to undo both. The flag follows
// only when there is a client to switch.
void VivoxVoiceChatImpl::DisableMicrophone() {
    if (!client) return;
    client->SetInput({.volumeAdjustment = -50, .muted = true});
    isMicEnabled = false;
}

void VivoxVoiceChatImpl::Deafen() {
    if (!InRoom()) return Log::Warning("[VivoxVoiceChat] Cannot deafen - not in room.");
    client->SetLocalMuteOfAll(true);
    Log::Info("[VivoxVoiceChat] You are now deafened (all participants muted).");
}

void VivoxVoiceChatImpl::UnDeafen() {
    if (!InRoom()) return Log::Warning("[VivoxVoiceChat] Cannot undeafen - not in room.");
    client->SetLocalMuteOfAll(false);
    Log::Info("[VivoxVoiceChat] You are now undeafened (all participants unmuted).");
}

void VivoxVoiceChatImpl::UnDeafenSpecificPlayer(int logicalId) {
    const auto voiceId = TryGetVoiceChatId(mapLogicalVoices, logicalId);
    if (!voiceId) return Log::Warning("[VivoxVoiceChat] Speaker {0} not found to undeafen.", logicalId);
    if (IsBlank(*voiceId)) return Log::Warning("[VivoxVoiceChat] Cannot undeafen player - invalid voiceChatId.");
    if (!InRoom()) return Log::Warning("[VivoxVoiceChat] Cannot undeafen - not in room.");
    client->SetLocalMute(*voiceId, false);
    // The unmute has already been sent; this check decides only what is logged.
    if (!client->HasParticipant(*voiceId)) {
        return Log::Warning("[VivoxVoiceChat] Cannot undeafen - participant {} not found.", *voiceId);
    }
    Log::Info("[VivoxVoiceChat] Player {} undeafened (unmuted locally).", *voiceId);
}

void VivoxVoiceChatImpl::SetMutePlayerLocally(int logicalId) {
    SetLocalMute(logicalId, true);
}

void VivoxVoiceChatImpl::SetUnMutePlayerLocally(int logicalId) {
    SetLocalMute(logicalId, false);
}

void VivoxVoiceChatImpl::SetMutedLocally(const std::string& logicalId, bool muted) {
    // Derives the account from the logical id through temporary settings, so settings_, which
    // holds this player's own account, stays untouched.
    if (InRoom()) client->SetLocalMute(VivoxClientSettings::FromStore(logicalId).AccountId(), muted);
}

// The voice id that a client gives the game server is a random one. What names him in the room is the account that
// he has made from his logical id.
void VivoxVoiceChatImpl::SetLocalMute(int logicalId, bool muted) {
    if (!InRoom()) return;
    // For player 7 this mutes the account made from "7", and the next line also mutes the voice id
    // that the map lists for 7, if there is one.
    SetMutedLocally(ToText(logicalId), muted);
    if (const auto voiceId = TryGetVoiceChatId(mapLogicalVoices, logicalId)) client->SetLocalMute(*voiceId, muted);
}

std::optional<std::string> VivoxVoiceChatImpl::TryGetVoiceChatId(const std::vector<PlayerVoiceChatDto>& list,
                                                                 int logicalId) {
    // The first entry for a player wins. No entry gives nullopt, while an entry with a blank voice
    // id is returned as it is, so callers must tell the two apart.
    for (const PlayerVoiceChatDto& player : list) {
        if (player.playerId == logicalId) return player.voiceChatId;
    }
    return std::nullopt;
}

void VivoxVoiceChatImpl::OnEvent(const foundation::GameEvent& event, Object*) {
    if (!event.Is<DisconnectedFromGameCommand>()) return;
    // The microphone and the deafening come before Dispose, because Deafen needs the channel that
    // Dispose leaves.
    DisableMicrophone();
    Deafen();
    Dispose();
}

}  // namespace dezaz::realtime
