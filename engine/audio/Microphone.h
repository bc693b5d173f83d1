#pragma once

#include "engine/audio/AudioClip.h"

namespace dezaz {

// An open microphone; destroying it ends the recording. Ask for the player's permission first.
class Microphone {
public:
    // What is not read within this many seconds is lost.
    static constexpr int bufferSeconds = 1;

    // The system's default input. Like the output, it is a real device only on the route to the speakers.
    static Result<std::unique_ptr<Microphone>> Open(AudioFormat format = {});
    // Makes Open give a microphone that hears the clip over and over, by the frame clock. None ends that.
    static void Simulate(AudioClip clip);

    virtual ~Microphone() = default;

    // What was heard since the last call.
    virtual AudioSamples Read() = 0;
};

}  // namespace dezaz
