#pragma once

#include "engine/audio/AudioSource.h"

namespace dezaz::data {

class MusicPlayer final : public Component {
public:
    // One pass of the clip, faded in and out; `clear` runs at its end.
    void PlayMusic(AudioClip clip, Action clear, float volume, float fadeTime);
    void PlayWithoutFade(AudioClip clip, float volume);
    // Ends a fade-in, which would otherwise undo the player's choice.
    void SetVolume(float volume);

    Ref<AudioSource> audioSource;

private:
    Routine FinishPass(Action clear, float fadeTime);

    RoutineHandle fadeIn_;
    RoutineHandle fadeOut_;
};

}  // namespace dezaz::data
