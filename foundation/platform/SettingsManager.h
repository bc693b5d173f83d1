#pragma once

#include "foundation/locator/Service.h"
#include "foundation/platform/SettingData.h"

namespace dezaz::foundation {

struct SettingManagerConfig;

// The player's preferences on this device. Every setter saves at once, and nothing is broadcast: the volumes go
// straight to the sound service, the switches are read by whoever needs them.
class SettingsManager final : public Object, public Service {
public:
    explicit SettingsManager(std::shared_ptr<SettingManagerConfig> config = nullptr);

    // From now on the configuration, which may be absent, mirrors the live values.
    void SetSettingConfig(std::shared_ptr<SettingManagerConfig> config);

    // Reading a volume also applies it to the sound service.
    float GetSfxSoundVolume() const;
    float GetMusicVolume() const;
    void SetSoundVolume(float value);
    void SetMusicVolume(float value);

    bool IsShowPlayerNumber() const { return data.showPlayerRandomName; }
    bool IsRavisVoiceOn() const { return data.ravisVoice; }
    bool IsSearchableOn() const { return data.searchable; }
    void SetShowPlayerNumber(bool value);
    void SetRavisVoice(bool value);
    void SetSearchable(bool value);

    const SettingData& GetData() const { return data; }
    // Neither saves nor touches the configuration.
    void SetData(const SettingData& settingData) { data = settingData; }

private:
    template <class Value>
    void Change(Value SettingData::* setting, Value value);

    SettingData data = SettingManagerPersistentData::Load();
    std::shared_ptr<SettingManagerConfig> settingConfig;
};

}  // namespace dezaz::foundation
