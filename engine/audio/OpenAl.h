#pragma once

// For the sources of this folder only.

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include "engine/audio/AudioClip.h"

namespace dezaz {

inline ALenum OpenAlFormat(AudioFormat format) {
    return format.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16;
}

}  // namespace dezaz
