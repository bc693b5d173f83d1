/*
 * Mixes played frames on a common sample timeline and hands out the stretch that matches a
 * microphone frame.
 */
#include "realtime/voice/audio/EchoReference.h"

#include <algorithm>
#include <cmath>

namespace dezaz::realtime {

std::int64_t EchoReference::PlaceOf(double seconds) {
    return std::llround(seconds * voiceFormat.sampleRate);
}

void EchoReference::Add(std::int64_t place, const AudioSamples& frame) {
    // One second before the newest place is kept.
    const std::int64_t oldestKept = place - voiceFormat.sampleRate;
    if (oldestKept > firstPlace_) {
        mix_.erase(mix_.begin(), mix_.begin() + std::min<std::int64_t>(oldestKept - firstPlace_, std::ssize(mix_)));
        firstPlace_ = oldestKept;
    }
    // A frame that starts before the kept stretch is dropped whole; its index would be negative.
    if (place < firstPlace_) return;
    size_t index = place - firstPlace_;
    mix_.resize(std::max(mix_.size(), index + frame.size()));
    // Overlapping voices add up as int, so two samples of 30000 make 60000, which FrameAt clamps
    // to 32767.
    for (const std::int16_t sample : frame) mix_[index++] += sample;
}

AudioSamples EchoReference::FrameAt(std::int64_t place) const {
    AudioSamples frame(voiceFrameSamples);
    std::int64_t index = place - firstPlace_;
    for (std::int16_t& sample : frame) {
        // Places outside the mix stay silent.
        if (index >= 0 && index < std::ssize(mix_)) sample = std::clamp<int>(mix_[index], INT16_MIN, INT16_MAX);
        ++index;
    }
    return frame;
}

}  // namespace dezaz::realtime
