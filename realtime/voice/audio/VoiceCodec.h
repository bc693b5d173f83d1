#pragma once

#include <memory>
#include <optional>
#include <string>

#include "realtime/voice/audio/VoiceFormat.h"

struct OpusEncoder;
struct OpusDecoder;

namespace dezaz::realtime {

// Both ends remember the frames before, so each voice needs a pair of its own.
class VoiceEncoder {
public:
    VoiceEncoder();
    std::string Encode(const AudioSamples& frame);

private:
    std::unique_ptr<OpusEncoder, void (*)(OpusEncoder*)> state_;
};

class VoiceDecoder {
public:
    VoiceDecoder();
    // None unless the packet holds exactly one frame: it comes from another player.
    std::optional<AudioSamples> Decode(std::string_view packet);

private:
    std::unique_ptr<OpusDecoder, void (*)(OpusDecoder*)> state_;
};

}  // namespace dezaz::realtime
