/*
 * Keeps the live settings in step with the stored record, an optional configuration and the sound
 * service. The setters go through Change, which updates the live value, then the configuration,
 * then the store; the volume setters also pass the new value on to the AudioManager, if there is
 * one.
 */
#include "foundation/platform/SettingsManager.h"

#include "data/services/sound/AudioManager.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/platform/SettingManagerConfig.h"

namespace dezaz::foundation {

class SettingsManager_ServiceInstaller final : public AbstractSingleServiceInstaller {
public:
    void Install() override {
        // The manager writes the live values into this entry, so the const has to go. An entry of
        // another type gives null, and the manager then works without a mirror.
        const auto config = std::const_pointer_cast<SettingManagerConfig>(Configuration<SettingManagerConfig>());
        RegisterService(std::make_shared<SettingsManager>(config));
    }
};

REGISTER_INSTALLER(SettingsManager_ServiceInstaller)
REFLECT(SettingManagerConfig, Base(BaseFeatureConfig))

SettingsManager::SettingsManager(std::shared_ptr<SettingManagerConfig> config) {
    SetSettingConfig(std::move(config));
}

void SettingsManager::SetSettingConfig(std::shared_ptr<SettingManagerConfig> config) {
    settingConfig = std::move(config);
    // Copies from the live values to the configuration, not back. `data` is already loaded when
    // the constructor calls this.
    if (settingConfig) static_cast<SettingData&>(*settingConfig) = data;
}

// The sound service is a scene object that may come later than this one; it asks for the volumes when it plays.
float SettingsManager::GetSfxSoundVolume() const {
    if (auto* audio = ServiceLocator::TryFind<data::AudioManager>()) audio->AdjustSoundVolume(data.sfxVolume);
    return data.sfxVolume;
}

float SettingsManager::GetMusicVolume() const {
    if (auto* audio = ServiceLocator::TryFind<data::AudioManager>()) audio->AdjustMusicVolume(data.musicVolume);
    return data.musicVolume;
}

void SettingsManager::SetSoundVolume(float value) {
    Change(&SettingData::sfxVolume, value);
    // Called for its effect: the getter hands the volume to the sound service.
    GetSfxSoundVolume();
}

void SettingsManager::SetMusicVolume(float value) {
    Change(&SettingData::musicVolume, value);
    GetMusicVolume();
}

void SettingsManager::SetShowPlayerNumber(bool value) {
    Change(&SettingData::showPlayerRandomName, value);
}

void SettingsManager::SetRavisVoice(bool value) {
    Change(&SettingData::ravisVoice, value);
}

void SettingsManager::SetSearchable(bool value) {
    Change(&SettingData::searchable, value);
}

template <class Value>
void SettingsManager::Change(Value SettingData::* setting, Value value) {
    // Must come before Save, which writes the whole record. For the same reason, values put in by
    // SetData reach the store with the next change of any setting.
    data.*setting = value;
    if (settingConfig) (*settingConfig).*setting = value;
    SettingManagerPersistentData::Save(data);
}

}  // namespace dezaz::foundation
