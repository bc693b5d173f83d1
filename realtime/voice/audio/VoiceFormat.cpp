/*
 * Applies a volume to 16-bit samples in place; a gain of 2 turns 20000 into 32767, not 40000.
 */
#include "realtime/voice/audio/VoiceFormat.h"

#include <algorithm>

namespace dezaz::realtime {

void Amplify(AudioSamples& samples, float gain) {
    if (gain == 1) return;
    for (std::int16_t& sample : samples) {
        // Clamped before the cast, since converting a float beyond the range is undefined.
        sample = static_cast<std::int16_t>(std::clamp<float>(sample * gain, INT16_MIN, INT16_MAX));
    }
}

}  // namespace dezaz::realtime
