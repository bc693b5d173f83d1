#pragma once

#include <span>
#include <string>

namespace dezaz {

// Runs the client as the command line asks, in a window or without one, and returns the process's exit code.
int RunClient(std::span<const std::string> arguments);

}  // namespace dezaz
