/*
 * Checks the voice path's parts with made-up input: the jitter buffer's timing, the codec's
 * refusal of bad packets and the removal of echo. The timing tests run PlayOut over lists of
 * arrival times on a simulated clock, so they need no real waiting. The echo test plays noise,
 * feeds a delayed and quieter copy back as the microphone's sound, and compares the energy left
 * with cancellation on and off.
 */
#include "engine/base/Random.h"
#include "engine/testing/EngineTest.h"
#include "realtime/voice/audio/AudioProcessing.h"
#include "realtime/voice/audio/EchoReference.h"
#include "realtime/voice/audio/JitterBuffer.h"
#include "realtime/voice/audio/VoiceCodec.h"

namespace dezaz::realtime {
namespace {

using VoiceSound = EngineTest;

struct Playout {
    int frames = 0;
    int gaps = 0;
    double longestWait = 0;
};

// Feeds frames that arrive at the given milliseconds.
Playout PlayOut(const std::vector<int>& arrivals) {
    JitterBuffer buffer;
    Playout playout;
    double endsAt = 0;
    // Steps one millisecond at a time and runs 200 ms past the last arrival to let the buffer
    // drain. The list must not be empty, and its last entry must be the latest.
    for (int millisecond = 0; millisecond < arrivals.back() + 200; ++millisecond) {
        const double now = millisecond / 1000.0;
        for (auto left = std::count(arrivals.begin(), arrivals.end(), millisecond); left > 0; --left)
            buffer.Push({}, now);
        for (const JitterBuffer::Frame& frame : buffer.Take(now)) {
            // The count rises for each frame, and the first one cannot be a gap. A frame that ends
            // at 0.12 followed by one at 0.14 is a gap; the 1e-6 absorbs rounding.
            playout.gaps += playout.frames++ > 0 && frame.playsAt > endsAt + 1e-6;
            playout.longestWait = std::max(playout.longestWait, frame.playsAt - now);
            endsAt = frame.playsAt + voiceFrameSeconds;
        }
    }
    return playout;
}

TEST_F(VoiceSound, UnevenArrivalPlaysWithoutGapsAndAStallLeavesNoDelay) {
    std::vector<int> uneven, bursts, stalled;
    for (int frame = 0; frame < 100; ++frame) {
        // Odd frames come 19 ms late: 0, 39, 40, 79.
        uneven.push_back(frame * 20 + frame % 2 * 19);
        // Five frames share each arrival: frame 7 gives 140 / 100 * 100 + 60 = 160, so bursts come
        // at 0, 160, 200, 360.
        bursts.push_back(frame * 20 / 100 * 100 + (frame / 5 % 2) * 60);
        // Frames 10 to 60 all arrive at 1200.
        stalled.push_back(frame < 10 ? frame * 20 : std::max(frame * 20, 1200));
    }
    EXPECT_EQ(PlayOut(uneven).frames, 100);
    EXPECT_EQ(PlayOut(uneven).gaps, 0);
    EXPECT_LE(PlayOut(bursts).gaps, 2);
    EXPECT_LE(PlayOut(stalled).longestWait, JitterBuffer::longestBacklog);
}

TEST_F(VoiceSound, APacketThatIsNotOneFrameIsDropped) {
    VoiceDecoder decoder;
    for (const std::string& packet : {std::string(), std::string(200, '\xff'), std::string("\x18sixty ms")}) {
        EXPECT_FALSE(decoder.Decode(packet));
    }
    EXPECT_TRUE(decoder.Decode(VoiceEncoder().Encode(AudioSamples(voiceFrameSamples))));
}

TEST_F(VoiceSound, WhatTheLoudspeakerPlayedIsTakenOutOfTheMicrophone) {
    const auto energyOfEcho = [](bool isCancelled) {
        auto& processing = SceneObject::Create("Recorder").AddComponent<AudioProcessing>();
        // With the other processing off, only cancellation can account for the drop in energy.
        processing.Configure(
            {.echoCancellation = isCancelled, .noiseSuppression = false, .automaticGainControl = false});
        EchoReference loudspeaker;
        double energy = 0;
        for (int frame = 0; frame < 200; ++frame) {
            const int place = frame * voiceFrameSamples;
            AudioSamples played(voiceFrameSamples);
            for (std::int16_t& sample : played) sample = static_cast<std::int16_t>(Random::Range(-6000, 6000));
            loudspeaker.Add(place, played);
            // The microphone hears what was played 0.09 seconds ago, while Process is given the
            // frame of now, so the canceller has to find the delay itself.
            AudioSamples heard = loudspeaker.FrameAt(place - EchoReference::PlaceOf(0.09));
            Amplify(heard, 0.5f);
            processing.Process(heard, loudspeaker.FrameAt(place));
            // The first 150 frames are left out as time to adapt.
            for (const int sample : heard) energy += frame >= 150 ? sample * sample : 0;
        }
        return energy;
    };
    EXPECT_LT(energyOfEcho(true), energyOfEcho(false) / 100);
}

}  // namespace
}  // namespace dezaz::realtime
