#pragma once

#include <string>
#include <string_view>

// Two values that lie in the preferences under fixed keys instead of in a data field.
namespace dezaz::data::PlayerPrefsKeyManager {

inline constexpr std::string_view OfflineGameLobbyCount_Key = "OfflineGameLobbyCount";
inline constexpr std::string_view LastOngoingMatchId_Key = "LastUnifinishedMatchId";

void Set_OfflineGameLobbyCount(int value);
int Get_OfflineGameLobbyCount();  // -1 when none is stored.

void Set_LastOngoingMatchId(std::string_view id);
std::string Get_LastOngoingMatchId();
void Remove_LastOngoingMatchId();

}  // namespace dezaz::data::PlayerPrefsKeyManager
