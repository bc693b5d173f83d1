/*
 * Makes the sound lists readable by reflection, with soundType required in each entry, and gives
 * the AudioManager copies that replace its current lists.
 */
#include "data/services/sound/SoundConfigurer.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(MusicConfig, Required(soundType), sceneName, audio)
REFLECT(SFXConfig, Required(soundType), sceneName, audio)
REFLECT(SoundConfigurer, Base(foundation::ScriptableConfiguration), sfxConfigs, musicConfigs)

void SoundConfigurer::Configure(AudioManager& audioManager) const {
    audioManager.SetupSFXConfigs(sfxConfigs);
    audioManager.SetupMusicConfigs(musicConfigs);
}

}  // namespace dezaz::data
