/*
 * Reads the microphone on each update, cuts the sound into voice frames and sends those that hold
 * speech through echo processing, gain and encoding to frameEncoded. The wish to record and the
 * open device are kept apart: isRecording_ holds the first and microphone_ the second, so a pause
 * or a failed opening loses only the device. Each frame also has a place on the sample scale of
 * the EchoReference, which unsentPlace_ follows.
 */
#include "realtime/voice/audio/Recorder.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/host/Launch.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "realtime/voice/audio/AudioProcessing.h"

namespace dezaz::realtime {
namespace {

constexpr int quietestSpeech = 200;
// Half a second, so that soft endings and the gaps between words go out too.
constexpr int framesAfterSpeech = 25;
// Devices deliver in bursts. The echo canceller needs an unbroken count, so only a larger slip corrects it.
constexpr int toleratedSlipSamples = 4 * voiceFrameSamples;

bool HoldsSpeech(const AudioSamples& frame) {
    return std::any_of(frame.begin(), frame.end(), [](int sample) { return std::abs(sample) >= quietestSpeech; });
}

// A client without a window has no sound devices; it hums, so that the others can tell when it may speak.
const LaunchStep toneSourceStep(LaunchPhase::BeforeFirstScene, [](Launch& launch) {
    if (!launch.isHeadless) return;
    AudioSamples tone(voiceFormat.sampleRate);
    for (size_t index = 0; index < tone.size(); ++index) {
        // A peak of 8000 lies far above quietestSpeech, so the hum passes for speech in Transmit.
        tone[index] = static_cast<std::int16_t>(8000 * std::sin(2. * pi * 440 * index / voiceFormat.sampleRate));
    }
    Microphone::Simulate(AudioClip(std::move(tone), voiceFormat));
});

}  // namespace

REFLECT(Recorder, Base(Component), stopRecordingWhenPaused)

void Recorder::StartRecording() {
    if (!std::exchange(isRecording_, true)) OpenMicrophone();
}

void Recorder::StopRecording() {
    isRecording_ = false;
    microphone_.reset();
}

void Recorder::RestartRecording() {
    StopRecording();
    StartRecording();
}

void Recorder::OnApplicationPause(bool paused) {
    isSuspended_ = paused && stopRecordingWhenPaused;
    if (isSuspended_) microphone_.reset();
    // This also tries again for a device that could not be opened earlier.
    if (RequiresRestart()) OpenMicrophone();
}

void Recorder::OpenMicrophone() {
    if (isSuspended_) return;
    unsent_.clear();
    auto opened = Microphone::Open(voiceFormat);
    if (!opened) return Log::Warning("[Voice] {}; listening only.", opened.Message());
    microphone_ = std::move(*opened);
}

void Recorder::Update() {
    if (!microphone_) return;
    const AudioSamples heard = microphone_->Read();
    // The device has been read by now, so sound from before transmission is thrown away and not
    // sent late.
    if (!transmitEnabled) return unsent_.clear();
    unsent_.insert(unsent_.end(), heard.begin(), heard.end());

    // The place of the oldest unsent sample: with 700 waiting, it lies 700 before the present. A
    // slip of up to 1920 samples, or 80 ms, is left alone.
    const std::int64_t placeByClock = EchoReference::PlaceOf(Time::RealNow()) - std::ssize(unsent_);
    if (std::abs(placeByClock - unsentPlace_) > toleratedSlipSamples) unsentPlace_ = placeByClock;
    for (; std::ssize(unsent_) >= voiceFrameSamples; unsentPlace_ += voiceFrameSamples) {
        AudioSamples frame(unsent_.begin(), unsent_.begin() + voiceFrameSamples);
        unsent_.erase(unsent_.begin(), unsent_.begin() + voiceFrameSamples);
        Transmit(std::move(frame));
    }
}

void Recorder::Transmit(AudioSamples frame) {
    if (auto* processing = GetObject().GetComponent<AudioProcessing>()) {
        processing->Process(frame, echoReference ? echoReference->FrameAt(unsentPlace_) : AudioSamples(frame.size()));
    }
    Amplify(frame, gain);
    // A loud frame sets 25 and goes out. The quiet ones after it count 24, 23 and so on, so 24 of
    // them follow before 0 stops the sending.
    framesUntilSilence_ = HoldsSpeech(frame) ? framesAfterSpeech : std::max(framesUntilSilence_ - 1, 0);
    if (framesUntilSilence_ > 0) frameEncoded.Emit(encoder_.Encode(frame));
}

}  // namespace dezaz::realtime
