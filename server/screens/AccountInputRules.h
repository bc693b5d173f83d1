#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace dezaz::server {

// In UTF-16 units.
inline constexpr size_t shortestName = 2, longestName = 12;

// Persian and Latin letters, ASCII digits, the underscore and the space.
bool HasOnlyNameCharacters(std::string_view name);
// What to tell the player about the first rule that his name and tick break.
std::optional<std::string> FindNameProblem(std::string_view name, bool rulesCheck);

bool IsValidEmail(std::string_view email);
// Three to nine digits of any script.
bool IsValidOtp(std::string_view otpCode);

}  // namespace dezaz::server
