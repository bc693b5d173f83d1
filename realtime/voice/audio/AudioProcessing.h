#pragma once

#include "engine/scene/Component.h"
#include "realtime/voice/audio/VoiceFormat.h"

namespace dezaz::realtime {

struct AudioProcessingSettings {
    bool echoCancellation = true;
    bool noiseSuppression = true;
    bool automaticGainControl = true;
    // The most that the gain control adds, in decibels.
    int compressionGain = 9;

    bool operator==(const AudioProcessingSettings&) const = default;
};

// Cleans what the Recorder on the same object hears.
class AudioProcessing final : public Component {
public:
    // The same settings again keep what the filters have learnt about the room.
    void Configure(const AudioProcessingSettings& settings);
    void Process(AudioSamples& frame, const AudioSamples& played);

private:
    struct Filters;

    AudioProcessingSettings settings_;
    std::shared_ptr<Filters> filters_;
};

}  // namespace dezaz::realtime
