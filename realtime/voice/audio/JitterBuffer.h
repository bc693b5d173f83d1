#pragma once

#include <deque>
#include <vector>

#include "realtime/voice/audio/VoiceFormat.h"

namespace dezaz::realtime {

// Evens out the arrival of one player's frames. The start of a sentence is held back a little, so that the frames
// after it may be that late without a gap; each gap makes the hold longer. What piles up behind a stalled network
// is dropped, since a late voice is worse than a missing word. Times are in seconds.
class JitterBuffer {
public:
    static constexpr double shortestHold = 0.03;
    static constexpr double longestHold = 0.09;
    static constexpr double longestBacklog = 0.2;

    struct Frame {
        AudioSamples samples;
        double playsAt = 0;
    };

    void Push(AudioSamples samples, double now);
    // The frames to queue for output now.
    std::vector<Frame> Take(double now);

private:
    std::deque<AudioSamples> held_;
    double hold_ = shortestHold;
    double releaseAt_ = 0;
    double playsUntil_ = -1;
};

}  // namespace dezaz::realtime
