/*
 * Drives an audio source for each channel and plays clips singly, looped or in sequence. A
 * sequence remembers the number it started with; a newer sequence or any StopSound raises the
 * counter, and the older one gives up before its next clip.
 */
#include "match/scene/SoundPlayer.h"

#include "engine/audio/AudioSource.h"
#include "engine/base/Random.h"
#include "engine/reflect/Reflect.h"
#include "match/assets/AuthoredAssets.h"

namespace dezaz::match {

REFLECT(SoundPlayer, Base(Component), backGroundContent, sfxContent, uiContent)

void SoundPlayer::SetupVolume(const SoundPlayerSetting& setting) {
    // Scales the present volume: 0.8 at a setting of 0.5 becomes 0.4, and a repeated call would
    // make it 0.2.
    backGroundContent->SetVolume(backGroundContent->Volume() * setting.BackGroundContentVolume);
    sfxContent->SetVolume(sfxContent->Volume() * setting.SfxContentVolume);
    uiContent->SetVolume(uiContent->Volume() * setting.UiContentVolume);
}

void SoundPlayer::SetSoundPlayer(const SoundEffectAsset& asset) {
    // An asset without clips empties the channel, so the previous clip cannot be played in its
    // place.
    SourceOf(asset.soundLayer).SetClip(asset.audioClips.empty() ? AudioClip() : Random::Pick(asset.audioClips));
}

Task<> SoundPlayer::SetAndPlaySoundPlayer(std::vector<const SoundEffectAsset*> assets) {
    const int number = ++sequenceNumber_;
    for (const SoundEffectAsset* asset : assets) {
        // Checked anew after each wait, since the counter may have moved on while the last clip
        // was playing.
        if (number != sequenceNumber_ || asset->audioClips.empty()) co_return;
        SetSoundPlayer(*asset);
        co_await PlayNormalSound(asset->soundLayer);
    }
}

Task<> SoundPlayer::Play(SFXSoundLayers channel, Repeat repeat) {
    AudioSource& source = SourceOf(channel);
    source.SetLooping(repeat == Repeat::Loop);
    if (!source.Clip()) co_return;
    source.Play();
    // Waits for the length and not for the source, so a stop does not end the task sooner, and a
    // loop's task ends after the first round while the sound goes on.
    co_await Seconds(source.Clip().Length());
}

void SoundPlayer::StopSound(SFXSoundLayers channel) {
    ++sequenceNumber_;
    SourceOf(channel).Stop();
}

bool SoundPlayer::IsPlayingSound(SFXSoundLayers channel) const {
    return SourceOf(channel).IsPlaying();
}

AudioSource& SoundPlayer::SourceOf(SFXSoundLayers channel) const {
    if (channel == SFXSoundLayers::BackgroundLayer) return *backGroundContent;
    return channel == SFXSoundLayers::UILayer ? *uiContent : *sfxContent;
}

}  // namespace dezaz::match
