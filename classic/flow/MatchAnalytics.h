#pragma once

#include <cstdint>
#include <string_view>

#include "engine/base/Object.h"

// What the host notes on his own device, and reports, about the matches that he leads.
namespace dezaz::classic {

void NoteMatchStart(Object* sender);
void NoteMatchEnd(Object* sender);
std::string_view CalculateMatchDurationRange(std::int64_t seconds);

}  // namespace dezaz::classic
