/*
 * Passes each call straight to the device preferences and keeps no copy, so a getter sees whatever
 * is stored at that moment.
 */
#include "data/store/PlayerPrefsKeyManager.h"

#include "engine/device/Device.h"

namespace dezaz::data::PlayerPrefsKeyManager {

void Set_OfflineGameLobbyCount(int value) {
    Device::Preferences().SetInt(OfflineGameLobbyCount_Key, value);
}

int Get_OfflineGameLobbyCount() {
    // The fallback of -1 keeps a missing entry distinct from a stored count of 0.
    return Device::Preferences().GetInt(OfflineGameLobbyCount_Key, -1);
}

void Set_LastOngoingMatchId(std::string_view id) {
    Device::Preferences().SetString(LastOngoingMatchId_Key, id);
}

std::string Get_LastOngoingMatchId() {
    return Device::Preferences().GetString(LastOngoingMatchId_Key);
}

void Remove_LastOngoingMatchId() {
    Device::Preferences().DeleteKey(LastOngoingMatchId_Key);
}

}  // namespace dezaz::data::PlayerPrefsKeyManager
