#pragma once

#include <algorithm>
#include <cmath>

#include "engine/audio/AudioOutput.h"
#include "engine/base/Math.h"
#include "engine/loop/Engine.h"

namespace dezaz {

inline AudioClip Tone(float seconds, float hertz = 440) {
    const AudioFormat format{8000, 1};
    AudioSamples samples(std::lround(seconds * format.sampleRate));
    for (size_t index = 0; index < samples.size(); ++index) {
        samples[index] = static_cast<std::int16_t>(8000 * std::sin(2. * pi * hertz * index / format.sampleRate));
    }
    return AudioClip(std::move(samples), format, "tone");
}

// The loudest sample of each side, from 0 to 1.
struct Loudness {
    float left = 0, right = 0;

    float Peak() const { return std::max(left, right); }
    // The mixer dithers, so silence is not quite zero.
    bool IsSilent() const { return Peak() < 0.0002f; }
};

// Runs the engine and measures what comes out, after two frames in which changes of volume settle.
inline Loudness Listen(Engine& engine, double seconds = 0.1) {
    AudioOutput& output = AudioOutput::Get();
    output.SetRoute(AudioRoute::Recorded);
    engine.Step();
    engine.Step();
    output.TakeRecording();
    engine.RunFor(seconds);
    const AudioSamples samples = output.TakeRecording();
    Loudness loudness;
    for (size_t index = 0; index < samples.size(); ++index) {
        float& side = index % 2 == 0 ? loudness.left : loudness.right;
        side = std::max(side, std::abs(samples[index]) / 32768.f);
    }
    return loudness;
}

}  // namespace dezaz
