#pragma once

#include "data/services/sound/SoundConfigs.h"
#include "engine/audio/AudioSource.h"
#include "engine/templates/Template.h"

namespace dezaz::data {

struct SFXPlayer final : Component {
    Ref<AudioSource> audioSource;
};

struct EffectOptions {
    float volume;
    float startTime;
    float stopTime;
    bool hasPitch;
    float pitchMin;
    float pitchMax;
};

// The effects half of the AudioManager. Effects overlap freely, each on a short-lived player object below this one.
class SFXController final : public Component {
    REFLECTED(SFXController)

public:
    float PlaySound(SoundType soundType, EffectOptions options);
    void AdjustVolume(float volume);

    const AudioClip& CurrentSFX() const { return currentSFX; }

    std::vector<SFXConfig> soundConfigs;

private:
    Routine PlayEffect(AudioClip clip, EffectOptions options);

    Template singleSoundPlayerPrefab;
    AudioClip currentSFX;
    Ref<SFXPlayer> currentSFXPlayer;
    float masterVolume = 1;
};

}  // namespace dezaz::data
