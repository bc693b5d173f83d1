#pragma once

#include "realtime/voice/client/MuteList.h"
#include "realtime/voice/client/VoiceConnection.h"

namespace dezaz::realtime {

enum class LoginState { LoggedOut, LoggingIn, LoggedIn };
enum class ChannelState { Disconnected, Connecting, Connected };
std::string NameOf(LoginState state);
std::string NameOf(ChannelState state);

// The microphone or the loudspeaker, as the voice chat uses it.
struct VoiceDeviceLevel {
    // From -50, which is silence, to 50.
    int volumeAdjustment = 0;
    bool muted = false;
};

// The client of the token-and-channel service: one login and at most one channel, which carries audio only. When the
// connection breaks inside a channel it comes back by itself, and the two states stay as they are meanwhile.
class ChannelVoiceClient final : public Object {
public:
    ~ChannelVoiceClient() override;

    void Initialize();
    void Uninitialize();

    // These fail on a client that is not initialised.
    Task<VoiceAnswer> Login(std::string server, std::string accountId, std::string token);
    Task<VoiceAnswer> ConnectChannel(std::string channelId, std::string token);
    void DisconnectChannel();
    void Logout();

    LoginState GetLoginState() const { return loginState_; }
    ChannelState GetChannelState() const { return channelState_; }

    // The microphone begins muted, and is open only while it is not.
    void SetInput(VoiceDeviceLevel level);
    VoiceDeviceLevel Output() const { return output_; }
    void SetOutput(VoiceDeviceLevel level);

    // These last until the channel is left, and reach those who enter later too.
    void SetLocalMute(const std::string& accountId, bool muted);
    void SetLocalMuteOfAll(bool muted);
    bool HasParticipant(const std::string& accountId) const;

    Signal<LoginState> loginStateChanged;
    Signal<ChannelState> channelStateChanged;

private:
    VoiceLink& Link() const;
    void SetState(LoginState state);
    void SetState(ChannelState state);
    void OnDisconnected();
    Routine Recover();
    void ApplyOutput();

    Ref<VoiceConnection> connection_;
    LoginState loginState_ = LoginState::LoggedOut;
    ChannelState channelState_ = ChannelState::Disconnected;
    std::string server_;
    JsonNode greeting_;
    std::string channelId_;
    std::string channelToken_;
    RoutineHandle recovery_;
    VoiceDeviceLevel output_;
    MuteList mutes_;
};

}  // namespace dezaz::realtime
