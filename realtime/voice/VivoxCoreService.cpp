/*
 * Logs in to the voice service, joins a channel and repeats failed attempts until they succeed or
 * are called off. JoinRoom and CreateRoom pass through Authenticate, which runs its callback at
 * once when a login exists and otherwise queues it for KeepLoggingIn; the callback then leads to
 * EnterChannel. vivoxStatus is what these steps share, and the talk and volume methods change the
 * client only while it is JoinedRoom. The client settings must be there before the first
 * Authenticate. isKilled_ is final: both coroutines test it when the client has answered.
 */
#include "realtime/voice/VivoxCoreService.h"

#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "realtime/voice/VoiceChatUtilities.h"

namespace dezaz::realtime {
namespace {

// Login attempts are spaced by this too, not only channel joins.
constexpr int channelRetryMilliseconds = 2000;
// The lower end of the range that AdjustOutputVolume checks. In prevVol it also marks that the
// output was last set for a deaf player.
constexpr int silentAdjustment = -50;

class VivoxCoreService_ServiceInstaller final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override {
        Log::Info("[VivoxCoreService]: The match uses the token-and-channel voice service");
        // The settings are given at registration because Authenticate stops without them.
        RegisterService(std::make_shared<VivoxCoreService>())
            .SetClientSettings(
                VivoxClientSettings::FromStore(VoiceChatUtilities::GenerateRandomUsernameForVoiceChat()));
    }
};

REGISTER_INSTALLER(VivoxCoreService_ServiceInstaller)

}  // namespace

VivoxCoreService::VivoxCoreService() {
    client.Initialize();
    client.loginStateChanged.Connect(this, &VivoxCoreService::OnLoginStateChanged);
    client.channelStateChanged.Connect([](ChannelState state) {
        Log::Info("[VivoxCoreService]: Channel {}", NameOf(state));
        Log::Info("[VivoxCoreService]: Audio channel {}", NameOf(state));
    });
}

// A logout overrides even JoinedRoom, so the room methods stop acting and the next Authenticate
// logs in again.
void VivoxCoreService::OnLoginStateChanged(LoginState state) {
    if (state == LoginState::LoggingIn) Log::Info("[VivoxCoreService]: Logging In");
    if (state == LoginState::LoggedIn) Log::Info("[VivoxCoreService]: Logged In  {}", clientSettings->AccountId());
    if (state == LoginState::LoggedOut && !isKilled_) vivoxStatus = VivoxStatus::NotAuthenticated;
}

void VivoxCoreService::Authenticate(Action onSuccess) {
    if (!DevicePermissionsUtilities::ConfirmMicrophoneByUser()) {
        return Log::Warning("[VivoxCoreService]: Microphone access not granted");
    }
    if (!clientSettings) return Log::Warning("[VivoxCoreService]: The client settings are empty");
    // The callback is dropped here, so a JoinRoom while already in a room changes nothing.
    if (IsInRoom() || isKilled_) return;
    if (vivoxStatus != VivoxStatus::NotAuthenticated) {
        // A finished login leaves ReadyToConfirmAuthentication, and the first call after it turns
        // that into Authenticated. Either value means that no new login is needed.
        vivoxStatus = VivoxStatus::Authenticated;
        return Call(onSuccess);
    }
    waitingForLogin_.push_back(std::move(onSuccess));
    // One login loop serves all waiting callers; a second call during a login only adds its
    // callback to the queue.
    if (login_.IsDone()) login_ = KeepLoggingIn();
}

Task<> VivoxCoreService::KeepLoggingIn() {
    while (!isKilled_) {
        Log::Info("User Authenticated");
        const VoiceAnswer answer = co_await client.Login(clientSettings->GetServer(), clientSettings->AccountId(),
                                                         clientSettings->LoginToken());
        // KillSession may have run during the login, and then neither the status nor the callbacks
        // may be touched.
        if (isKilled_) co_return;
        if (answer) {
            Log::Info("Login Complete");
            vivoxStatus = VivoxStatus::ReadyToConfirmAuthentication;
        } else {
            Log::Info("Login Failed");
            Log::Error("[VivoxCoreService]: {}", answer.message);
        }
        // The queue is emptied before the callbacks run, because they can add to it. After a
        // failed login, the callback of CreateRoom calls JoinRoom, which finds NotAuthenticated
        // and queues a new entry for the next attempt. Each callback is wrapped on its own, so
        // that one failure does not hold up the others.
        for (const Action& waiting : std::exchange(waitingForLogin_, {})) RunLoggingFailure([&] { Call(waiting); });
        if (answer) co_return;
        co_await RealDelay(channelRetryMilliseconds);
    }
}

void VivoxCoreService::CreateRoom(Callback<const std::string&> onCreateRoomComplete) {
    // The match waits for the host's room, and the others can talk in it without him.
    if (!DevicePermissionsUtilities::ConfirmMicrophoneByUser()) {
        Log::Warning("[VivoxCoreService]: Microphone access not granted");
        return Call(onCreateRoomComplete, VoiceChatUtilities::GenerateRandomRoomIDForVoiceChat());
    }
    Authenticate([this, onCreateRoomComplete] {
        const std::string roomId = VoiceChatUtilities::GenerateRandomRoomIDForVoiceChat();
        // The join is only started here. The caller gets the id on the next line without waiting
        // for the channel.
        JoinRoom(roomId, false, {});
        Call(onCreateRoomComplete, roomId);
    });
}

void VivoxCoreService::JoinRoom(const std::string& roomId, bool joinDeaf, Action onJoinComplete) {
    if (roomId.empty()) return Log::Warning("Room id is not set");
    // Noted now, so that a morning that comes before the join has ended still undoes it.
    if (joinDeaf && onJoinComplete && !IsInRoom()) isDeaf_ = true;
    // The id is captured by value, since the callback may run long after the caller's string is
    // gone.
    Authenticate([this, roomId, onJoinComplete] { EnterChannel(roomId, onJoinComplete); });
}

Task<> VivoxCoreService::EnterChannel(std::string roomId, Action onJoinComplete) {
    // A new join calls off the retry of the one before. The token comes from the fresh source, so
    // a later join, LeaveRoom, Logout or KillSession ends the wait at the bottom.
    std::exchange(join_, {}).Cancel();
    const CancellationToken isObsolete = join_.Token();
    Log::Info("[VivoxCoreService]: User Joining room");
    // Stored before the connection is tried, so RejoinRoom finds the room even if this attempt
    // fails.
    VivoxPrefs::SetVivoxRoomId(roomId);
    const VoiceAnswer answer =
        co_await client.ConnectChannel(clientSettings->ChannelId(roomId), clientSettings->ConnectToken(roomId));
    if (isKilled_) co_return;
    if (answer) {
        // Must precede the calls below, which do nothing outside a room.
        vivoxStatus = VivoxStatus::JoinedRoom;
        DeactivateUserTalkAbility();
        if (isDeaf_) {
            Deafen();
            // isDeaf_ outlives a failed attempt, so a retry still enters deaf although it passes
            // false for joinDeaf.
            Log::Info("Joined Room Deaf");
        } else if (prevVol == silentAdjustment) {
            // The morning came while the player was between two rooms.
            Undeafen();
        }
    } else {
        Log::Error("[VivoxCoreService]: The connection failed and is retried: {}", answer.message);
    }
    RunLoggingFailure([&] { Call(onJoinComplete); });
    if (answer) co_return;
    co_await RealDelay(channelRetryMilliseconds, isObsolete);
    // The callback has already run after the first attempt, so the retry carries an empty one.
    JoinRoom(roomId, false, {});
}

void VivoxCoreService::LeaveRoom() {
    // Comes before the room check, because a failed join may be waiting for its retry while the
    // player is in no room.
    join_.Cancel();
    if (!IsInRoom()) return;
    Log::Info("[VivoxCoreService]: User left room");
    // The login is kept, so the next join goes straight to the channel.
    vivoxStatus = VivoxStatus::Authenticated;
    VivoxPrefs::RemoveVivoxRoomId();
    client.SetInput({.muted = true});
    client.DisconnectChannel();
}

void VivoxCoreService::RejoinRoom(Action onCompoleteRejoin) {
    const std::string roomId = VivoxPrefs::GetVivoxRoomId();
    Log::Info("[VivoxCoreService]: Rejoining room {}", roomId);
    // After LeaveRoom the stored id is gone, and JoinRoom then only logs a warning. The callback
    // runs in either case, without waiting for the join.
    JoinRoom(roomId, false, {});
    Call(onCompoleteRejoin);
}

void VivoxCoreService::ActivateUserTalkAbility() {
    if (!IsInRoom()) return;
    client.SetInput({.volumeAdjustment = 0, .muted = false});
    Log::Info("[VivoxCoreService]: User Voice is enabled");
}

void VivoxCoreService::DeactivateUserTalkAbility() {
    if (!IsInRoom()) return;
    client.SetInput({.volumeAdjustment = silentAdjustment, .muted = true});
    Log::Info("[VivoxCoreService]: User Voice is disabled");
}

void VivoxCoreService::Deafen() {
    isDeaf_ = true;
    AdjustOutputVolume(silentAdjustment);
    Log::Info("citizens are deaf");
}

void VivoxCoreService::Undeafen() {
    isDeaf_ = false;
    // It also ends the player's own mute, which was for a speaker whose turn is over.
    if (IsInRoom()) client.SetOutput({});
    AdjustOutputVolume(1);
    Log::Info("citizens can hear");
}

void VivoxCoreService::AdjustOutputVolume(int value) {
    if (value < -50 || value > 50) Log::Info("volume out of range");
    if (!IsInRoom()) return;
    Log::Info("[VivoxCoreService]: Adjusting volume");
    prevVol = value;
    // Passing the current mute back keeps a volume change from ending it.
    client.SetOutput({.volumeAdjustment = prevVol, .muted = client.Output().muted});
}

bool VivoxCoreService::SetMutePlayerLocally(bool state) {
    if (!IsInRoom()) return true;
    // prevVol is left alone, so the next join does not take the player's own mute for deafness.
    client.SetOutput({.volumeAdjustment = state ? silentAdjustment : 0, .muted = state});
    return state;
}

void VivoxCoreService::Logout() {
    join_.Cancel();
    // vivoxStatus is not changed here; it falls back when the client reports LoggedOut.
    client.SetInput({.muted = true});
    client.Logout();
}

// Outside a room too, or a join that is under way would go on after the match.
void VivoxCoreService::KillSession() {
    // Set before the client shuts down, so that a logout reported on the way no longer changes the
    // status.
    isKilled_ = true;
    join_.Cancel();
    waitingForLogin_.clear();
    client.Uninitialize();
}

void VivoxCoreService::ForceDisableMic() {
    Fail("ForceDisableMic is not implemented by the token-and-channel voice service");
}

}  // namespace dezaz::realtime
