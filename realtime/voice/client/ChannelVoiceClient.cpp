/*
 * Runs login, channel and sound levels over one VoiceConnection, which Initialize makes and
 * Uninitialize destroys. Login and ConnectChannel ask through the link and move the two states
 * when the answer comes. channelId_ is the channel now wished for, and a caller whose wish was
 * replaced while waiting is told that it was withdrawn. A connection lost inside a channel starts
 * Recover, which repeats the saved greeting and join. Output level and mutes are kept here and
 * laid on the speakers again when either changes or a speaker is linked.
 */
#include "realtime/voice/client/ChannelVoiceClient.h"

#include <algorithm>
#include <cmath>

#include "engine/templates/Instantiate.h"
#include "realtime/voice/client/VoiceProtocol.h"

namespace dezaz::realtime {
namespace {

constexpr double channelRecoveryPause = 2;
constexpr int fullAdjustment = 50;

// The scale spans twenty decibels to either side.
float GainOf(VoiceDeviceLevel level) {
    if (level.muted || level.volumeAdjustment <= -fullAdjustment) return 0;
    // 0 gives a gain of 1, 25 about 3.16, -25 about 0.32, and 50 or more gives 10.
    return std::pow(10.f, static_cast<float>(std::min(level.volumeAdjustment, fullAdjustment)) / fullAdjustment);
}

}  // namespace

std::string NameOf(LoginState state) {
    // Indexed by the value of the state, so the order must follow the enum.
    constexpr const char* names[] = {"LoggedOut", "LoggingIn", "LoggedIn"};
    return names[static_cast<int>(state)];
}

std::string NameOf(ChannelState state) {
    constexpr const char* names[] = {"Disconnected", "Connecting", "Connected"};
    return names[static_cast<int>(state)];
}

ChannelVoiceClient::~ChannelVoiceClient() {
    // The owner is being destroyed too, and must hear nothing more.
    loginStateChanged.DisconnectAll();
    channelStateChanged.DisconnectAll();
    Uninitialize();
}

void ChannelVoiceClient::Initialize() {
    // A second call starts afresh instead of leaving the first connection behind.
    Uninitialize();
    connection_ = Instantiate<VoiceConnection>(Template::Find("ChannelVoiceConnection"));
    connection_->GetObject().KeepAcrossScenes();
    connection_->SetPrimaryRecorder(connection_->GetObject().GetComponent<Recorder>());
    connection_->speakerLinked.Connect(this, [this](Speaker*) { ApplyOutput(); });
    Link().disconnected.Connect(this, [this](VoiceDisconnectCause) { OnDisconnected(); });
}

void ChannelVoiceClient::Uninitialize() {
    if (!connection_) return;
    // Logging out needs the link, and LoggedOut arrives through the disconnected handler, so that
    // handler is removed only afterwards.
    Logout();
    SetInput({.muted = true});
    Link().disconnected.Disconnect(this);
    std::exchange(connection_, {})->GetObject().Destroy();
}

Task<VoiceAnswer> ChannelVoiceClient::Login(std::string server, std::string accountId, std::string token) {
    VoiceLink& link = Link();
    if (loginState_ == LoginState::LoggedIn) co_return VoiceAnswer{};
    server_ = std::move(server);
    greeting_ = {{"op", voice_protocol::login}, {"account", accountId}, {"token", token}};
    SetState(LoginState::LoggingIn);
    const VoiceAnswer answer = co_await link.Connect(server_, greeting_);
    if (!answer) co_return answer;
    // The link may have dropped again since the answer was given; OnDisconnected has then set the
    // state already.
    if (loginState_ == LoginState::LoggedOut) co_return VoiceAnswer{VoiceAnswer::disconnected, "Logged out"};
    SetState(LoginState::LoggedIn);
    co_return answer;
}

Task<VoiceAnswer> ChannelVoiceClient::ConnectChannel(std::string channelId, std::string token) {
    VoiceLink& link = Link();
    if (channelId != channelId_) DisconnectChannel();
    if (channelState_ == ChannelState::Connected) co_return VoiceAnswer{};
    channelId_ = channelId;
    channelToken_ = std::move(token);
    SetState(ChannelState::Connecting);
    VoiceAnswer answer = co_await link.Join(channelId, channelToken_);
    // A newer call owns the state by now, so it is left alone. The test comes before Link(), which
    // fails once Uninitialize has taken the connection away.
    if (channelId != channelId_ || answer.code == VoiceAnswer::withdrawn) {
        co_return VoiceAnswer{VoiceAnswer::withdrawn, "Withdrawn"};
    }
    if (answer && !Link().InRoom()) answer = {VoiceAnswer::disconnected, "Disconnected"};
    SetState(answer ? ChannelState::Connected : ChannelState::Disconnected);
    co_return answer;
}

void ChannelVoiceClient::DisconnectChannel() {
    if (channelId_.empty()) return;
    // Cleared before anything is sent, so that a ConnectChannel still waiting finds its channel
    // gone.
    channelId_.clear();
    mutes_ = {};
    SetState(ChannelState::Disconnected);
    if (!connection_) return;
    if (!recovery_.IsRunning()) return Link().Leave();
    // The login went with the connection; only the wish for the channel kept it alive.
    recovery_.Stop();
    Link().Disconnect();
    SetState(LoginState::LoggedOut);
}

void ChannelVoiceClient::Logout() {
    // The channel has to go first: were it still Connected, OnDisconnected would take the logout
    // for a break and start recovery.
    DisconnectChannel();
    if (connection_) Link().Disconnect();
}

void ChannelVoiceClient::SetInput(VoiceDeviceLevel level) {
    if (!connection_) return;
    Recorder& recorder = *connection_->PrimaryRecorder();
    recorder.gain = GainOf(level);
    recorder.transmitEnabled = !level.muted;
    if (level.muted) return recorder.StopRecording();
    recorder.SetEnabled(true);
    // Does nothing while recording is on, so a mere change of volume does not reopen the device.
    recorder.StartRecording();
}

void ChannelVoiceClient::SetOutput(VoiceDeviceLevel level) {
    // Kept even without a connection, for the speakers that are linked later.
    output_ = level;
    ApplyOutput();
}

void ChannelVoiceClient::SetLocalMute(const std::string& accountId, bool muted) {
    mutes_.Set(accountId, muted);
    ApplyOutput();
}

void ChannelVoiceClient::SetLocalMuteOfAll(bool muted) {
    mutes_.SetAll(muted);
    ApplyOutput();
}

bool ChannelVoiceClient::HasParticipant(const std::string& accountId) const {
    if (!connection_) return false;
    const std::vector<Speaker*> speakers = connection_->Speakers();
    return std::any_of(speakers.begin(), speakers.end(), [&](Speaker* one) { return one->UserId() == accountId; });
}

VoiceLink& ChannelVoiceClient::Link() const {
    Expect(connection_, "The voice client is not initialised");
    return connection_->Link();
}

void ChannelVoiceClient::SetState(LoginState state) {
    if (std::exchange(loginState_, state) != state) loginStateChanged.Emit(state);
}

void ChannelVoiceClient::SetState(ChannelState state) {
    if (std::exchange(channelState_, state) != state) channelStateChanged.Emit(state);
}

void ChannelVoiceClient::OnDisconnected() {
    if (channelState_ != ChannelState::Connected) return SetState(LoginState::LoggedOut);
    // A failed attempt inside Recover closes the link and leads here again, so a routine that is
    // running must not be started twice.
    if (connection_ && !recovery_.IsRunning()) recovery_ = connection_->StartRoutine(Recover());
}

Routine ChannelVoiceClient::Recover() {
    // Goes on without a limit until the room is back or DisconnectChannel stops it. The pause
    // comes before the first attempt too.
    while (!Link().InRoom()) {
        co_await RealSeconds(channelRecoveryPause);
        if (co_await Link().Connect(server_, greeting_)) co_await Link().Join(channelId_, channelToken_);
    }
}

void ChannelVoiceClient::ApplyOutput() {
    if (!connection_) return;
    for (Speaker* speaker : connection_->Speakers()) {
        speaker->gain = GainOf(output_);
        speaker->SetMuted(speaker->gain == 0 || mutes_.Mutes(speaker->UserId()));
    }
}

}  // namespace dezaz::realtime
