#pragma once

#include <string_view>

// Keeps a player from asking for a new one-time code while the last one is fresh, also across a restart. It goes by
// the device's clock, and a code counts as sent only for the number or address that it was sent to.
namespace dezaz::server::CodePacing {

inline constexpr int pauseSeconds = 120;

void NoteCodeSent(std::string_view recipient);
bool IsCodeFresh(std::string_view recipient);
// 0 unless the code is fresh.
int SecondsLeft(std::string_view recipient);
void Reset();

}  // namespace dezaz::server::CodePacing
