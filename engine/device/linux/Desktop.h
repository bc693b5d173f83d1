#pragma once

#include <string>

// The desktop's own helper programs. Without a display, or without the program, nothing happens and the log says so.
namespace dezaz::Desktop {

// Addresses come from servers and other players: one that names a local file, or no scheme at all, is refused.
void Open(const std::string& address);

void ShowNotice(const std::string& title, const std::string& text);

}  // namespace dezaz::Desktop
