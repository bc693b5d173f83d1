/*
 * Decodes one player's packets into the jitter buffer as they arrive, and on each update queues
 * the frames that are due on the AudioSource. Due frames are taken out even without a source, so
 * IsPlaying still tells of a voice that makes no sound here.
 */
#include "realtime/voice/audio/Speaker.h"

#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::realtime {
namespace {

constexpr double playingAfterLastFrame = 0.3;

}  // namespace

REFLECT(Speaker, Base(Component))

void Speaker::Link(std::string userId, std::shared_ptr<EchoReference> echoReference) {
    userId_ = std::move(userId);
    echoReference_ = std::move(echoReference);
}

void Speaker::Receive(std::string_view packet) {
    if (!isStarted_ || !IsActiveAndEnabled()) return;
    if (auto frame = decoder_.Decode(packet)) buffer_.Push(std::move(*frame), Time::RealNow());
}

void Speaker::StopPlayback() {
    isStarted_ = isStreaming_ = false;
    playingUntil_ = 0;
    buffer_ = {};
    if (AudioSource* source = Source()) source->Stop();
}

void Speaker::SetMuted(bool muted) {
    if (AudioSource* source = Source()) source->SetMuted(muted);
}

bool Speaker::IsPlaying() const {
    return Time::RealNow() < playingUntil_;
}

void Speaker::Update() {
    for (JitterBuffer::Frame& frame : buffer_.Take(Time::RealNow())) {
        playingUntil_ = Time::RealNow() + playingAfterLastFrame;
        AudioSource* source = Source();
        if (!source) continue;
        // The first frame after a stop or a disabling starts the stream anew, as both clear
        // isStreaming_.
        if (!std::exchange(isStreaming_, true)) source->PlayStream(voiceFormat);
        Amplify(frame.samples, gain);
        source->Queue(frame.samples);
        // What is not audible cannot come back through the microphone, so it must stay out of the
        // echo reference.
        if (source->IsMuted() || gain == 0) continue;
        heardSamples_ += voiceFrameSamples;
        if (echoReference_) echoReference_->Add(EchoReference::PlaceOf(frame.playsAt), frame.samples);
    }
}

}  // namespace dezaz::realtime
