#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace dezaz::match {

// What stands for an id that is not known yet.
inline constexpr char zeroGuid[] = "00000000-0000-0000-0000-000000000000";

// The id as it is sent, in lower case with hyphens. The text may lack the hyphens or stand in brackets.
std::optional<std::string> ParseGuid(std::string_view text);

}  // namespace dezaz::match
