#pragma once

#include <string>
#include <string_view>

#include "engine/base/DateTime.h"

// The names and tokens of the token-and-channel service.
namespace dezaz::realtime {

std::string VoiceAccountId(std::string_view issuer, std::string_view name, std::string_view domain);
std::string VoiceChannelId(std::string_view issuer, std::string_view room, std::string_view domain);

// Signed, and valid from now for the given time. Like the key they must stay out of the log.
std::string MakeLoginToken(std::string_view key, TimeSpan lifetime, std::string_view accountId);
std::string MakeConnectToken(std::string_view key, TimeSpan lifetime, std::string_view accountId,
                             std::string_view channelId);

// Nine days, nine hours, nine minutes and nine seconds.
inline constexpr TimeSpan voiceTokenLifetime{(9 * 86400 + 9 * 3600 + 9 * 60 + 9) * TimeSpan::ticksPerSecond};

}  // namespace dezaz::realtime
