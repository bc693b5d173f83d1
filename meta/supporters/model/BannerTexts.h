#pragma once

#include <string>
#include <string_view>

#include "engine/base/DateTime.h"

namespace dezaz::meta {

std::string ToRelativeTime(TimeSpan age);
// The length counts UTF-16 units.
std::string TrimWithEllipsis(std::string_view text, size_t maxLength);
// Cut, never rounded: 1250 is "1.2k".
std::string FormatReactionAmount(int amount);

}  // namespace dezaz::meta
