#pragma once

#include <string>

namespace dezaz::realtime {

// Lower-case letters and digits, from the game's generator.
namespace VoiceChatUtilities {
std::string GenerateRandomRoomIDForVoiceChat();
std::string GenerateRandomUsernameForVoiceChat();
// The length is below maxLength.
std::string GenerateRandomString(int minLength, int maxLength);
}  // namespace VoiceChatUtilities

// The room last joined on the token-and-channel service; empty when there is none.
namespace VivoxPrefs {
void SetVivoxRoomId(const std::string& roomId);
std::string GetVivoxRoomId();
void RemoveVivoxRoomId();
}  // namespace VivoxPrefs

namespace DevicePermissionsUtilities {
bool HasUserGrantedMicPermission();
// Shows the system's dialog where needed, without waiting for the player's answer.
bool ConfirmMicrophoneByUser();
}  // namespace DevicePermissionsUtilities

}  // namespace dezaz::realtime
