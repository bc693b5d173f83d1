/*
 * Declares the decoding of sounds, from bytes or from a file, into samples with their format, and
 * a header read that yields a sample count instead.
 */
#pragma once

#include <cstddef>

#include "engine/audio/AudioClip.h"

namespace dezaz {

// Five minutes of stereo at 48 kHz.
inline constexpr std::size_t maximumSoundSamples = 5 * 60 * 48000 * 2;

struct DecodedSound {
    AudioFormat format;
    AudioSamples samples;
};

struct SoundHeader {
    AudioFormat format;
    std::size_t sampleCount = 0;
};

Result<DecodedSound> DecodeSound(std::string_view bytes);
Result<DecodedSound> ReadSound(const std::string& path);
Result<SoundHeader> ReadSoundHeader(const std::string& path);

}  // namespace dezaz
