#pragma once

#include <optional>
#include <string>

// The special challenge's part of the common configuration, kept unread until a match needs it. A value that is
// missing, empty or not positive is no value.
namespace dezaz::match::SpecialChallengeRemoteConfigCache {

void SetRawJson(std::string text);

std::optional<int> GetIntroductionLimit();
std::optional<float> GetAutoHideSeconds();
std::optional<std::string> GetText(const std::string& key);

}  // namespace dezaz::match::SpecialChallengeRemoteConfigCache
