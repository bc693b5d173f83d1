/*
 * Records from an OpenAL capture device or, when a clip was given to Simulate, makes up the
 * samples from that clip and the real clock. Both kinds hand over what has gathered since the last
 * Read and hold about one second, so callers must read regularly.
 */
#include "engine/audio/Microphone.h"

#include <algorithm>

#include "engine/audio/AudioOutput.h"
#include "engine/audio/OpenAl.h"
#include "engine/base/Global.h"
#include "engine/loop/Time.h"

namespace dezaz {
namespace {

struct MicrophoneSimulation {
    AudioClip clip;
};

class DeviceMicrophone final : public Microphone {
public:
    DeviceMicrophone(ALCdevice* device, AudioFormat format) : device_(device), format_(format) {
        alcCaptureStart(device_);
    }
    DeviceMicrophone(const DeviceMicrophone&) = delete;
    ~DeviceMicrophone() override { alcCaptureCloseDevice(device_); }

    AudioSamples Read() override {
        ALCint frames = 0;
        // Asks how many frames are waiting and then takes exactly that many, so the call does not
        // wait for more.
        alcGetIntegerv(device_, ALC_CAPTURE_SAMPLES, 1, &frames);
        AudioSamples samples(static_cast<size_t>(frames) * format_.channels);
        if (frames > 0) alcCaptureSamples(device_, samples.data(), frames);
        return samples;
    }

private:
    ALCdevice* device_;
    AudioFormat format_;
};

class SimulatedMicrophone final : public Microphone {
public:
    SimulatedMicrophone(const AudioClip& clip, AudioFormat format)
        : sound_(clip.Samples()), soundFormat_(clip.GetFormat()), format_(format) {}

    AudioSamples Read() override {
        const auto end = static_cast<std::int64_t>((Time::RealNow() - openedAt_) * format_.sampleRate);
        // Skips what a real device would have lost. If the first Read comes 3 seconds after
        // opening at 48000 Hz, end is 144000 and reading starts at 96000, which leaves one second.
        nextFrame_ = std::max(nextFrame_, end - bufferSeconds * format_.sampleRate);
        AudioSamples samples((end - nextFrame_) * format_.channels);
        for (auto sample = samples.begin(); sample != samples.end(); ++nextFrame_) {
            // Takes the nearest earlier frame, without smoothing: frame 3 at 48000 Hz is frame 3 *
            // 24000 / 48000 = 1 of a clip at 24000 Hz.
            const std::int64_t soundFrame = nextFrame_ * soundFormat_.sampleRate / format_.sampleRate;
            // Only the clip's first channel is heard, and it is copied to each recorded channel.
            // The remainder makes the clip start over; the sample count is a multiple of the
            // channels, so the index stays on the first one.
            sample =
                std::fill_n(sample, format_.channels, (*sound_)[soundFrame * soundFormat_.channels % sound_->size()]);
        }
        return samples;
    }

private:
    std::shared_ptr<const AudioSamples> sound_;
    AudioFormat soundFormat_;
    AudioFormat format_;
    double openedAt_ = Time::RealNow();
    std::int64_t nextFrame_ = 0;
};

}  // namespace

Result<std::unique_ptr<Microphone>> Microphone::Open(AudioFormat format) {
    Expect(format.IsValid(), "{} channels at {} Hz cannot be recorded", format.channels, format.sampleRate);
    // A simulation goes before the route, so it works without speakers. A clip of no length counts
    // as none.
    if (const AudioClip& clip = Global<MicrophoneSimulation>().clip; clip.Length() > 0) {
        return std::unique_ptr<Microphone>(std::make_unique<SimulatedMicrophone>(clip, format));
    }
    ALCdevice* device = nullptr;
    if (AudioOutput::Get().Route() == AudioRoute::Speakers) {
        // OpenAL takes the size of its buffer in frames, not in samples or bytes.
        device =
            alcCaptureOpenDevice(nullptr, format.sampleRate, OpenAlFormat(format), bufferSeconds * format.sampleRate);
    }
    if (!device) return Failure{"There is no microphone"};
    return std::unique_ptr<Microphone>(std::make_unique<DeviceMicrophone>(device, format));
}

void Microphone::Simulate(AudioClip clip) {
    Global<MicrophoneSimulation>().clip = std::move(clip);
}

}  // namespace dezaz
