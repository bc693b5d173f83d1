/*
 * Owns the OpenAL device and connects the voices to it. A change of route closes the device,
 * detaching the voices, and opens another one that attaches them again. On the speakers the device
 * plays by itself; otherwise a loopback device is mixed by hand as frames advance, into a
 * recording or a buffer that is overwritten.
 */
#include "engine/audio/AudioOutput.h"

#include "engine/audio/OpenAl.h"
#include "engine/audio/Voice.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/host/Launch.h"
#include "engine/loop/Engine.h"
#include "engine/loop/Time.h"

namespace dezaz {
namespace {

// Nobody hears it, so it is the cheapest that the mixer offers.
constexpr AudioFormat silentFormat{8000, 1};

// Speakers get the silent format too, for the case that no device could be opened and a loopback
// one stands in.
AudioFormat MixFormatOf(AudioRoute route) {
    return route == AudioRoute::Recorded ? AudioOutput::recordingFormat : silentFormat;
}

const FrameStep mixStep(FramePhase::Input, [] { AudioOutput::Get().Advance(Time::RealDelta()); });

const LaunchStep speakersStep(LaunchPhase::BeforeFirstScene, [](Launch& launch) {
    if (!launch.isHeadless) AudioOutput::Get().SetRoute(AudioRoute::Speakers);
});

}  // namespace

struct AudioOutput::Device {
    ALCdevice* handle;
    ALCcontext* context;
    bool isLoopback;

    // Null when there is no handle, or it cannot play.
    static std::shared_ptr<Device> Start(ALCdevice* handle, const ALCint* loopbackFormat = nullptr) {
        if (!handle) return nullptr;
        // The object owns the handle from here on, so a failure below still closes it through the
        // destructor.
        auto device =
            std::make_shared<Device>(handle, alcCreateContext(handle, loopbackFormat), loopbackFormat != nullptr);
        return device->context && alcMakeContextCurrent(device->context) ? device : nullptr;
    }

    static std::shared_ptr<Device> StartLoopback(AudioFormat format) {
        const ALCint layout = format.channels == 2 ? ALC_STEREO_SOFT : ALC_MONO_SOFT;
        // OpenAL reads names and values in pairs until the 0.
        const ALCint attributes[] = {ALC_FREQUENCY,
                                     format.sampleRate,
                                     ALC_FORMAT_CHANNELS_SOFT,
                                     layout,
                                     ALC_FORMAT_TYPE_SOFT,
                                     ALC_SHORT_SOFT,
                                     0};
        return Start(alcLoopbackOpenDeviceSOFT(nullptr), attributes);
    }

    // The order matters: a context must not be current when it is destroyed, and it must be gone
    // before its device is closed.
    ~Device() {
        alcMakeContextCurrent(nullptr);
        if (context) alcDestroyContext(context);
        alcCloseDevice(handle);
    }

    bool IsConnected() const {
        // Starts as true so that a query which writes nothing does not look like a lost device.
        ALCint connected = ALC_TRUE;
        alcGetIntegerv(handle, ALC_CONNECTED, 1, &connected);
        return connected;
    }
};

AudioOutput& AudioOutput::Get() {
    return Global<AudioOutput>();
}

AudioOutput::~AudioOutput() {
    Close();
}

void AudioOutput::SetRoute(AudioRoute route) {
    if (std::exchange(route_, route) != route) Reopen();
}

void AudioOutput::Reopen() {
    Close();
    // With no voices the device stays closed until Add needs it.
    if (!voices_.empty()) Open();
}

std::vector<std::string> AudioOutput::ListDevices() {
    std::vector<std::string> names;
    // The names follow each other, each with its terminator; an empty one ends the list.
    const char* name = alcGetString(nullptr, ALC_ALL_DEVICES_SPECIFIER);
    while (name && *name) name += names.emplace_back(name).size() + 1;
    return names;
}

void AudioOutput::SetVolume(float volume) {
    volume_ = Clamp01(volume);
    if (device_) alListenerf(AL_GAIN, volume_);
}

// Speakers need only a check that the device is still connected. A loopback device renders only on
// request, and a recording goes on without voices so that its silences are kept. Until a first
// sound has opened the device, nothing is mixed.
void AudioOutput::Advance(float seconds) {
    if (!device_) return;
    if (!device_->isLoopback) {
        if (!device_->IsConnected()) Reopen();
    } else if (route_ == AudioRoute::Recorded || !voices_.empty()) {
        Mix(seconds);
    }
}

void AudioOutput::Add(Voice* voice) {
    // Opening comes before the voice is listed, so Open attaches only the earlier voices and not
    // this one.
    if (!device_) Open();
    voices_.push_back(voice);
}

void AudioOutput::Open() {
    if (route_ == AudioRoute::Speakers) {
        device_ = Device::Start(alcOpenDevice(nullptr));
        if (!device_) Log::Warning("[Audio] There is no sound device; going on without sound.");
    }
    if (!device_) device_ = Device::StartLoopback(MixFormatOf(route_));
    Expect(device_, "The audio mixer could not be started");
    // OpenAL's own fading by distance is off because AudioSource works it into the gain.
    alDistanceModel(AL_NONE);
    alListenerf(AL_GAIN, volume_);
    for (Voice* voice : voices_) voice->Attach();
}

void AudioOutput::Close() {
    // Voices must let go while the device they were attached to still exists.
    for (Voice* voice : voices_) voice->Detach();
    device_.reset();
}

void AudioOutput::Mix(float seconds) {
    const AudioFormat format = MixFormatOf(route_);
    // The fraction of a frame is carried over, or the sound would slowly fall behind the clock. A
    // step of 1/128 second at 8000 Hz makes 62.5 frames: 62 are mixed now, and 63 after the next
    // such step.
    unmixedFrames_ += static_cast<double>(seconds) * format.sampleRate;
    const int frames = static_cast<int>(unmixedFrames_);
    unmixedFrames_ -= frames;
    if (frames <= 0) return;
    // A recording grows at its end, while the discarded samples are written over from the start.
    const size_t start = route_ == AudioRoute::Recorded ? recording_.size() : 0;
    AudioSamples& target = route_ == AudioRoute::Recorded ? recording_ : discarded_;
    target.resize(start + static_cast<size_t>(frames) * format.channels);
    alcRenderSamplesSOFT(device_->handle, target.data() + start, frames);
}

}  // namespace dezaz
