#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/reflect/Codec.h"

namespace dezaz {

// One or two channels of 16-bit samples; two are interleaved.
struct AudioFormat {
    int sampleRate = 48000;
    int channels = 1;

    constexpr int SamplesPerSecond() const { return sampleRate * channels; }
    constexpr bool IsValid() const {
        return sampleRate >= 4000 && sampleRate <= 192000 && (channels == 1 || channels == 2);
    }
};

using AudioSamples = std::vector<std::int16_t>;

// A shared handle to a sound that never changes, or to none. Templates give it by name.
class AudioClip {
public:
    AudioClip() = default;
    AudioClip(AudioSamples samples, AudioFormat format, std::string name = {});

    // A built-in sound such as "tap" or "music/win", or none. Its samples are in memory only while it plays.
    static AudioClip Find(std::string_view name);
    // Reads WAV, MP3 and Ogg. The bytes may come from a server, so the decoded size has a limit.
    static Result<AudioClip> Decode(std::string_view bytes, std::string name = {});

    explicit operator bool() const { return data_ != nullptr; }
    bool operator==(const AudioClip&) const = default;

    std::string Name() const;
    AudioFormat GetFormat() const;
    // In seconds; 0 for none.
    float Length() const;
    std::shared_ptr<const AudioSamples> Samples() const;

private:
    struct Data;
    struct Library;

    std::shared_ptr<const Data> data_;
};

template <>
struct CodecFor<AudioClip> : TextCodec<AudioClip> {
    Result<AudioClip> Parse(std::string_view name) const override;
    std::string Print(const AudioClip& clip) const override { return clip.Name(); }
};

}  // namespace dezaz
