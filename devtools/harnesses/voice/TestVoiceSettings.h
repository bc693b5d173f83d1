#pragma once

#include "realtime/voice/VivoxClientSettings.h"
#include "realtime/voice/VoiceChatUtilities.h"

namespace dezaz::devtools {

// For the token-and-channel service that TestServices::FetchServers has found, under a new name.
inline realtime::VivoxClientSettings TestVoiceSettings() {
    const auto stored =
        realtime::VivoxClientSettings::FromStore(realtime::VoiceChatUtilities::GenerateRandomUsernameForVoiceChat());
    const TimeSpan lifetime = TimeSpan::FromSeconds(((9 * 24 + 9) * 60 + 9) * 60 + 9);
    return {"Owju bfkmlk pu",
            stored.GetSecretKey(),
            stored.GetServer(),
            stored.GetDomain(),
            stored.GetIssuer(),
            stored.GetUserName(),
            lifetime};
}

}  // namespace dezaz::devtools
