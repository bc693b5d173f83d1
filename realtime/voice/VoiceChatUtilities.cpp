/*
 * Makes random ids, keeps the last room id in the device preferences and asks for the microphone
 * permission.
 */
#include "realtime/voice/VoiceChatUtilities.h"

#include "engine/base/Random.h"
#include "engine/device/Device.h"

namespace dezaz::realtime {
namespace {

constexpr std::string_view voiceNameCharacters = "abcdefghijklmnopqrstuvwxyz0123456789";
constexpr int voiceRoomIdLength = 6;
constexpr std::string_view storedRoomKey = "VivoxRoomId";

}  // namespace

std::string VoiceChatUtilities::GenerateRandomRoomIDForVoiceChat() {
    // The upper bound is excluded, so Range(6, 7) can only give 6 characters.
    return GenerateRandomString(voiceRoomIdLength, voiceRoomIdLength + 1);
}

std::string VoiceChatUtilities::GenerateRandomUsernameForVoiceChat() {
    // Gives 2 or 3 characters.
    return GenerateRandomString(2, 4);
}

std::string VoiceChatUtilities::GenerateRandomString(int minLength, int maxLength) {
    std::string text;
    // The length is drawn once, when the loop starts, and then counted down.
    for (int left = Random::Range(minLength, maxLength); left > 0; --left) text += Random::Pick(voiceNameCharacters);
    return text;
}

void VivoxPrefs::SetVivoxRoomId(const std::string& roomId) {
    Device::Preferences().SetString(storedRoomKey, roomId);
}

std::string VivoxPrefs::GetVivoxRoomId() {
    return Device::Preferences().GetString(storedRoomKey);
}

void VivoxPrefs::RemoveVivoxRoomId() {
    Device::Preferences().DeleteKey(storedRoomKey);
}

bool DevicePermissionsUtilities::HasUserGrantedMicPermission() {
    return Device::Permissions().IsGranted(Permission::RecordAudio);
}

bool DevicePermissionsUtilities::ConfirmMicrophoneByUser() {
    if (!HasUserGrantedMicPermission()) Device::Permissions().Request(Permission::RecordAudio, [](PermissionAnswer) {});
    // Read again after the request. While the dialog is still open this is false, so a first call
    // can refuse and a later one succeed after the player has agreed.
    return HasUserGrantedMicPermission();
}

}  // namespace dezaz::realtime
