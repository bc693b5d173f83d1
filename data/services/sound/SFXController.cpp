/*
 * Plays effects by sound type. Each request picks a random clip from the matching entry and starts
 * a coroutine that creates a player, plays the clip and schedules the player's removal. The picked
 * clip is remembered at once, before any start delay has passed, so its length can be returned to
 * the caller.
 */
#include "data/services/sound/SFXController.h"

#include <algorithm>
#include <cmath>

#include "data/services/sound/PlayerVolumes.h"
#include "engine/base/Random.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::data {
namespace {

// Draws in whole hundredths: 0.5 and 1.5 become 50 and 150, and a draw of 87 gives 0.87.
float RandomPitch(float min, float max) {
    const auto hundredths = [](float pitch) { return static_cast<int>(std::floor(pitch * 100)); };
    return Random::Range(hundredths(min), hundredths(max)) / 100.f;
}

}  // namespace

REFLECT(SFXPlayer, Base(Component), audioSource)
REFLECT(SFXController, Base(Component), singleSoundPlayerPrefab)

float SFXController::PlaySound(SoundType soundType, EffectOptions options) {
    masterVolume = PlayerEffectVolume();
    options.volume *= masterVolume;
    for (const SFXConfig& config : soundConfigs) {
        if (config.soundType != soundType) continue;
        if (config.audio.empty()) return 0;
        currentSFX = Random::Pick(config.audio);
        StartRoutine(PlayEffect(currentSFX, options));
    }
    return currentSFX.Length();
}

void SFXController::AdjustVolume(float volume) {
    // Reaches the newest player only; effects already sounding beside it keep their volume.
    if (currentSFXPlayer) currentSFXPlayer->audioSource->SetVolume(volume);
    masterVolume = volume;
}

Routine SFXController::PlayEffect(AudioClip clip, EffectOptions options) {
    if (options.startTime > 0) co_await Seconds(options.startTime);
    currentSFXPlayer = Instantiate<SFXPlayer>(singleSoundPlayerPrefab, &GetObject());
    // No co_await may follow: another effect could replace currentSFXPlayer, or the player could
    // be destroyed, while this waits.
    AudioSource& source = *currentSFXPlayer->audioSource;
    source.SetClip(clip);
    source.SetVolume(options.volume);
    if (options.hasPitch) source.SetPitch(RandomPitch(options.pitchMin, options.pitchMax));
    source.Play();
    // On a clip of 2 seconds, a stopTime of 0.5 removes the player after 0.5 seconds, and one of 3
    // after 2.
    currentSFXPlayer->GetObject().Destroy(options.stopTime > 0 ? std::min(options.stopTime, clip.Length())
                                                               : clip.Length());
}

}  // namespace dezaz::data
