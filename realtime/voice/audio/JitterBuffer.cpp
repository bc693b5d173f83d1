/*
 * Holds arriving frames briefly so that uneven delivery does not break playback, and adapts that
 * hold to the gaps it sees.
 */
#include "realtime/voice/audio/JitterBuffer.h"

#include <algorithm>

namespace dezaz::realtime {
namespace {

// A longer silence is the speaker's own pause, not the network's.
constexpr double longestNetworkGap = 0.2;
constexpr double holdStep = 0.015;

}  // namespace

void JitterBuffer::Push(AudioSamples samples, double now) {
    // Only a frame that arrives after everything has played out changes the hold. If playback
    // ended at 10.0, one at 10.1 lengthens it by 0.015 and one at 11.0 shortens it.
    if (held_.empty() && now > playsUntil_) {
        const bool wasGap = now - playsUntil_ < longestNetworkGap;
        hold_ = std::clamp(hold_ + (wasGap ? holdStep : -holdStep), shortestHold, longestHold);
        releaseAt_ = now + hold_;
    }
    held_.push_back(std::move(samples));
    const double queued = std::max(playsUntil_ - now, 0.0);
    while (!held_.empty() && queued + held_.size() * voiceFrameSeconds > longestBacklog) held_.pop_front();
}

std::vector<JitterBuffer::Frame> JitterBuffer::Take(double now) {
    std::vector<Frame> frames;
    if (now < releaseAt_) return frames;
    for (; !held_.empty(); held_.pop_front()) {
        // Frames follow each other without a gap, or start now if playback has run out.
        frames.push_back({std::move(held_.front()), std::max(playsUntil_, now)});
        playsUntil_ = frames.back().playsAt + voiceFrameSeconds;
    }
    return frames;
}

}  // namespace dezaz::realtime
