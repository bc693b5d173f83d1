/*
 * Volume ramps that move one step per frame, scaled by the frame's time, and end if the source
 * goes away between frames.
 */
#include "data/services/sound/AudioFadeOutFadeIn.h"

#include <algorithm>

#include "engine/loop/Time.h"

namespace dezaz::data::AudioFadeOutFadeIn {

Routine FadeIn(Ref<AudioSource> audioSource, float fadeTime, float masterVolume) {
    const float target = Clamp01(masterVolume);
    audioSource->SetVolume(0);
    while (audioSource && audioSource->Volume() < target) {
        // With a fadeTime of 15, a target of 0.3 is reached after about 4.5 seconds.
        audioSource->SetVolume(std::min(target, audioSource->Volume() + Time::Delta() / fadeTime));
        co_await NextFrame();
    }
}

Routine FadeOut(Ref<AudioSource> audioSource, float fadeTime) {
    const float startVolume = audioSource->Volume();
    while (audioSource && audioSource->Volume() > 0) {
        // Scaled by the starting volume, so the fade lasts about fadeTime from any level.
        audioSource->SetVolume(audioSource->Volume() - startVolume * Time::Delta() / fadeTime);
        co_await NextFrame();
    }
    if (audioSource) audioSource->Stop();
}

}  // namespace dezaz::data::AudioFadeOutFadeIn
