#pragma once

#include <deque>

#include "realtime/voice/audio/VoiceFormat.h"

namespace dezaz::realtime {

// The other players' voices as they left the loudspeaker during the last moments, which is what the echo canceller
// looks for in the microphone. Places are counted in samples since the engine began.
class EchoReference {
public:
    static std::int64_t PlaceOf(double seconds);

    void Add(std::int64_t place, const AudioSamples& frame);
    AudioSamples FrameAt(std::int64_t place) const;

private:
    std::deque<int> mix_;
    std::int64_t firstPlace_ = 0;
};

}  // namespace dezaz::realtime
