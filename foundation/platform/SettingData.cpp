/*
 * Keeps the player's settings as one JSON text in the device's preferences, and falls back to the
 * defaults when it cannot read them.
 */
#include "foundation/platform/SettingData.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::foundation {

REFLECT(SettingData, sfxVolume, musicVolume, showPlayerRandomName, ravisVoice, searchable)

SettingData SettingManagerPersistentData::Load() {
    const std::string text = Device::Preferences().GetString(databaseString);
    // Returns the defaults without the warning below, which is for text that is there but cannot
    // be parsed.
    if (text.empty()) return {};
    const Result<SettingData> stored = FromJsonText<SettingData>(text);
    if (!stored) Log::Warning("[SettingsManager] The stored settings cannot be read: {}", stored.Message());
    return stored.ValueOr({});
}

void SettingManagerPersistentData::Save(const SettingData& data) {
    Device::Preferences().SetString(databaseString, ToJson(data).Dump());
}

}  // namespace dezaz::foundation
