#pragma once

#include <deque>
#include <span>

#include "engine/audio/AudioClip.h"
#include "engine/base/Ref.h"

namespace dezaz {

class AudioOutput;

struct VoiceSettings {
    float gain = 1;
    float pitch = 1;
    // From -1 (left) to 1 (right); a sound of two channels is not moved.
    float pan = 0;
    bool loop = false;

    bool operator==(const VoiceSettings&) const = default;
};

// One sound in the mixer, from its start until this object is destroyed. Scene code uses AudioSource instead.
class Voice {
public:
    // A stream drops what is queued beyond this, so that a late burst does not delay a speaker for good.
    static constexpr float longestBacklog = 1;

    Voice(AudioClip clip, const VoiceSettings& settings);
    // A stream: it plays whatever is queued, and waits when it runs dry.
    Voice(AudioFormat format, const VoiceSettings& settings);
    Voice(const Voice&) = delete;
    ~Voice();

    void Apply(const VoiceSettings& settings);
    void SetPaused(bool paused);
    void Queue(std::span<const std::int16_t> samples);

    bool IsPlaying() const;
    bool IsStream() const { return !clip_; }
    bool HasEnded() const { return !IsStream() && !paused_ && !IsPlaying(); }
    // Seconds from the start of the clip.
    float Position() const;

private:
    friend class AudioOutput;

    struct Buffer {
        unsigned id;
        float seconds;
    };

    Voice(AudioClip clip, AudioFormat format, const VoiceSettings& settings);

    // Take and give up the device's resources, keeping the place in the clip.
    void Attach();
    void Detach();
    bool IsAttached() const { return source_ != 0; }
    void SendSettings() const;
    void AppendBuffer(std::span<const std::int16_t> samples);
    void DropPlayedBuffers();

    Ref<AudioOutput> output_;
    AudioClip clip_;
    AudioFormat format_;
    VoiceSettings settings_;
    bool paused_ = false;
    float resumePosition_ = 0;
    unsigned source_ = 0;
    std::deque<Buffer> buffers_;
};

}  // namespace dezaz
