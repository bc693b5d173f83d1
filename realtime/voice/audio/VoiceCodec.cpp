/*
 * Wraps Opus so that one voice frame becomes one packet and back again. An encoder that fails is
 * reported through Expect, while a packet that does not fit merely yields no frame.
 */
#include "realtime/voice/audio/VoiceCodec.h"

#include <opus.h>

#include "engine/base/Error.h"

namespace dezaz::realtime {
namespace {

// A frame of 20 ms comes to about 24000 * 0.02 / 8 = 60 bytes, well within largestEncodedFrame.
constexpr int voiceBitsPerSecond = 24000;
// The middle of the scale: speech gains little above it, and phones pay for it in battery.
constexpr int encoderComplexity = 5;
constexpr int largestEncodedFrame = 400;

}  // namespace

VoiceEncoder::VoiceEncoder()
    : state_(opus_encoder_create(voiceFormat.sampleRate, voiceFormat.channels, OPUS_APPLICATION_VOIP, nullptr),
             opus_encoder_destroy) {
    Expect(state_, "The voice encoder could not be made");
    opus_encoder_ctl(state_.get(), OPUS_SET_BITRATE(voiceBitsPerSecond));
    opus_encoder_ctl(state_.get(), OPUS_SET_COMPLEXITY(encoderComplexity));
}

std::string VoiceEncoder::Encode(const AudioSamples& frame) {
    unsigned char packet[largestEncodedFrame];
    const int size = opus_encode(state_.get(), frame.data(), static_cast<int>(frame.size()), packet, sizeof packet);
    // Opus returns the length in bytes, or a negative code on failure.
    Expect(size > 0, "A voice frame could not be encoded: {}", opus_strerror(size));
    return {packet, packet + size};
}

VoiceDecoder::VoiceDecoder()
    : state_(opus_decoder_create(voiceFormat.sampleRate, voiceFormat.channels, nullptr), opus_decoder_destroy) {
    Expect(state_, "The voice decoder could not be made");
}

std::optional<AudioSamples> VoiceDecoder::Decode(std::string_view packet) {
    // Opus takes an empty packet for a lost one and would make up a frame to fill the gap.
    if (packet.empty()) return std::nullopt;
    AudioSamples frame(voiceFrameSamples);
    const int count = opus_decode(state_.get(), reinterpret_cast<const unsigned char*>(packet.data()),
                                  static_cast<int>(packet.size()), frame.data(), voiceFrameSamples, 0);
    // A packet that holds more fails for lack of room, and one that holds less gives a smaller
    // count.
    if (count != voiceFrameSamples) return std::nullopt;
    return frame;
}

}  // namespace dezaz::realtime
