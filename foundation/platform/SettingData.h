#pragma once

namespace dezaz::foundation {

// The player's preferences on this device.
struct SettingData {
    float sfxVolume = 1;
    float musicVolume = 1;
    bool showPlayerRandomName = true;  // Player numbers stand next to the players.
    bool ravisVoice = true;            // The narrator speaks.
    bool searchable = true;

    bool operator==(const SettingData&) const = default;
};

// The record as it lies in the preferences, for the settings manager and for the match components that read it
// without the service.
class SettingManagerPersistentData {
public:
    static constexpr const char* databaseString = "SettingManagerPersistentDataStr";

    // The defaults when nothing readable is stored.
    static SettingData Load();
    static void Save(const SettingData& data);
};

}  // namespace dezaz::foundation
