#pragma once

#include <vector>

#include "engine/audio/AudioClip.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"

namespace dezaz {

class Voice;

enum class AudioRoute {
    // Mixed by the frame clock and thrown away, so sounds last as long as they would aloud. The default.
    Silent,
    // The system's default device. Like Silent while there is none.
    Speakers,
    // Mixed by the frame clock and kept for TakeRecording.
    Recorded,
};

// The mixer that all voices play through. The device is opened for the first sound.
class AudioOutput final : public Object {
public:
    static constexpr AudioFormat recordingFormat{48000, 2};

    static AudioOutput& Get();
    ~AudioOutput() override;

    AudioRoute Route() const { return route_; }
    void SetRoute(AudioRoute route);
    // Moves to the device that is now the system's default. What plays goes on where it was.
    void Reopen();
    // The names of the system's output devices, its default first. Slow; one thread at a time may call it.
    static std::vector<std::string> ListDevices();

    // Scales every voice; from 0 to 1.
    float Volume() const { return volume_; }
    void SetVolume(float volume);

    // Where spatial sources are heard from, in world coordinates.
    Vec2 listenerPosition;

    // What was mixed since the last call.
    AudioSamples TakeRecording() { return std::exchange(recording_, {}); }

    // The frame loop calls it, with unscaled time.
    void Advance(float seconds);

private:
    friend class Voice;
    struct Device;

    void Add(Voice* voice);
    void Open();
    void Close();
    void Mix(float seconds);

    AudioRoute route_ = AudioRoute::Silent;
    float volume_ = 1;
    std::shared_ptr<Device> device_;
    std::vector<Voice*> voices_;
    double unmixedFrames_ = 0;
    AudioSamples recording_;
    AudioSamples discarded_;
};

}  // namespace dezaz
