#pragma once

#include "engine/async/Routine.h"
#include "engine/audio/AudioSource.h"

namespace dezaz::data::AudioFadeOutFadeIn {

// The slope is that of a fade to full volume, so a lower volume is reached sooner.
Routine FadeIn(Ref<AudioSource> audioSource, float fadeTime, float masterVolume);
// Stops the source at the end.
Routine FadeOut(Ref<AudioSource> audioSource, float fadeTime);

}  // namespace dezaz::data::AudioFadeOutFadeIn
