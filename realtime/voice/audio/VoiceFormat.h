#pragma once

#include "engine/audio/AudioClip.h"

namespace dezaz::realtime {

inline constexpr AudioFormat voiceFormat{24000, 1};
// Voice travels in frames of this length.
inline constexpr double voiceFrameSeconds = 0.02;
inline constexpr int voiceFrameSamples = 480;

// Scales the samples, clipping what grows too loud.
void Amplify(AudioSamples& samples, float gain);

}  // namespace dezaz::realtime
