/*
 * Plays clips on one audio source, with or without fades. A faded pass runs two coroutines side by
 * side, one raising the volume and one waiting to lower it and report the end.
 */
#include "data/services/sound/MusicPlayer.h"

#include "data/services/sound/AudioFadeOutFadeIn.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(MusicPlayer, Base(Component), audioSource)

void MusicPlayer::PlayMusic(AudioClip clip, Action clear, float volume, float fadeTime) {
    // The last pass's fade-out may be a frame late, and would stop this one.
    fadeOut_.Stop();
    // Two fade-ins at once would both raise the volume and pull it towards different targets.
    fadeIn_.Stop();
    audioSource->SetClip(std::move(clip));
    audioSource->SetLooping(true);
    fadeIn_ = StartRoutine(AudioFadeOutFadeIn::FadeIn(audioSource, fadeTime, volume));
    audioSource->Play();
    StartRoutine(FinishPass(std::move(clear), fadeTime));
}

void MusicPlayer::PlayWithoutFade(AudioClip clip, float volume) {
    audioSource->SetClip(std::move(clip));
    audioSource->SetLooping(false);
    audioSource->SetVolume(volume);
    audioSource->Play();
}

void MusicPlayer::SetVolume(float volume) {
    fadeIn_.Stop();
    audioSource->SetVolume(volume);
}

Routine MusicPlayer::FinishPass(Action clear, float fadeTime) {
    // For a clip of 100 seconds and a fade of 15, the fade-out starts at 85 and clear runs at 100.
    co_await Seconds(audioSource->Clip().Length() - fadeTime);
    fadeOut_ = StartRoutine(AudioFadeOutFadeIn::FadeOut(audioSource, fadeTime));
    co_await Seconds(fadeTime);
    Call(clear);
}

}  // namespace dezaz::data
