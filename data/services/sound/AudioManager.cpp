/*
 * Offers sound to the rest of the program as a service and passes the work on to two child
 * components, one for music and one for effects. It keeps little state of its own besides the
 * count of PlaySound calls. The component installs itself when created: it is configured first,
 * then registered with the service locator. The Setup methods hand the sound lists to the two
 * controllers, which search them on each request.
 */
#include "data/services/sound/AudioManager.h"

#include "data/services/sound/MusicController.h"
#include "data/services/sound/SFXController.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ConfigurationManager.h"
#include "foundation/app/LayerManagerConfig.h"

namespace dezaz::data {

struct AudioManagerConfig final : foundation::BaseFeatureConfig {};

REFLECT(AudioManagerConfig, Base(foundation::BaseFeatureConfig))
REFLECT(AudioManager, Base(Component), _musicController, _soundController)

float AudioManager::PlaySound(SoundType soundType, float volume, float startTime, float stopTime, bool hasPitch,
                              float pitchMin, float pitchMax) {
    // Counts the request before anything is looked up, so one that finds no clip counts too.
    ++soundCount_;
    return _soundController->PlaySound(soundType, {volume, startTime, stopTime, hasPitch, pitchMin, pitchMax});
}

float AudioManager::SoundLengthGetter(SoundType) const {
    return _soundController->CurrentSFX().Length();
}

void AudioManager::PlayMusic(SoundType soundType, float volume, bool loop) {
    _musicController->PlayMusic(soundType, volume, loop);
}

void AudioManager::ShufflePlayMusic(SceneName sceneName, float volume) {
    _musicController->ShufflePlayMusic(sceneName, volume);
}

void AudioManager::StopMusic(float timeStop) {
    _musicController->StopMusic(timeStop);
}

void AudioManager::PauseMusic() {
    _musicController->PauseMusic();
}

void AudioManager::ResumeMusic() {
    _musicController->ResumeMusic();
}

std::pair<bool, SoundType> AudioManager::IfThereIsAMusicPlaying() const {
    // Can be asked before the music controller is set, and then answers that nothing plays.
    if (!_musicController) return {false, SoundType::Default};
    return {static_cast<bool>(_musicController->CurrentMusic()), _musicController->CurrentSoundType()};
}

float AudioManager::MusicLengthGetter() const {
    return _musicController->CurrentMusic().Length();
}

void AudioManager::AdjustMusicVolume(float volume) {
    _musicController->AdjustVolume(volume);
}

void AudioManager::AdjustSoundVolume(float volume) {
    _soundController->AdjustVolume(volume);
}

void AudioManager::SetupSFXConfigs(std::vector<SFXConfig> configs) {
    // Replaces the whole list; nothing is merged with earlier entries.
    _soundController->soundConfigs = std::move(configs);
}

void AudioManager::SetupMusicConfigs(std::vector<MusicConfig> musicConfigs) {
    _musicController->musicConfigs = std::move(musicConfigs);
}

void AudioManager::OnStart() {
    // OnCreated has normally installed the service already. This is a second try for the case
    // where that attempt failed.
    if (!foundation::ServiceLocator::TryFind<AudioManager>()) Install();
}

void AudioManager::Install() {
    try {
        // Configuring must come before registering: if it throws, the service stays unregistered
        // and OnStart can see that.
        foundation::ConfigureService(*this);
        foundation::ServiceLocator::Register(this);
        Log::Info("[ServiceInstallers]: Installed service: [AudioManager]");
    } catch (const Error& error) {
        Log::Warning("[AudioManager]: Not installed: {}", error.what());
    }
}

}  // namespace dezaz::data
