/*
 * Starts the desktop's helper programs directly, without a shell, so the characters of an address
 * or text are never parsed as a command. Open checks the address first; both entry points then go
 * through RunHelper, which does not wait for the program to end.
 */
#include "engine/device/linux/Desktop.h"

#include <spawn.h>
#include <strings.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cctype>
#include <cstdlib>
#include <thread>
#include <vector>

#include "engine/base/Log.h"

namespace dezaz::Desktop {
namespace {

bool IsOutsideAddress(const std::string& address) {
    const size_t end = address.find_first_not_of("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789+-.");
    // "--help:" has a colon in the right place but no leading letter, so it cannot reach the
    // helper as an option. An empty address gives npos and is refused.
    const bool hasScheme = end != address.npos && address[end] == ':' && std::isalpha(static_cast<uint8_t>(address[0]));
    return hasScheme && strncasecmp(address.c_str(), "file:", 5) != 0;
}

void RunHelper(std::vector<std::string> command) {
    if (!std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY")) {
        return Log::Info("[Device] No display: {} is not run.", command.front());
    }
    std::vector<char*> arguments;
    // These pointers lead into command's strings, which must stay unchanged until the spawn
    // returns.
    for (std::string& argument : command) arguments.push_back(argument.data());
    arguments.push_back(nullptr);

    pid_t child = 0;
    if (posix_spawnp(&child, arguments.front(), nullptr, nullptr, arguments.data(), environ) != 0) {
        return Log::Warning("[Device] Cannot run {}; is it installed?", command.front());
    }
    // A browser may run for hours, and somebody has to collect its exit status.
    std::thread([child] { waitpid(child, nullptr, 0); }).detach();
}

}  // namespace

void Open(const std::string& address) {
    if (!IsOutsideAddress(address))
        return Log::Warning("[Device] Refused to open something that is no outside address.");
    RunHelper({"xdg-open", address});
}

void ShowNotice(const std::string& title, const std::string& text) {
    // "--" ends the options, so a title that starts with a dash stays a title.
    RunHelper({"notify-send", "--app-name=Dezaz", "--", title, text});
}

}  // namespace dezaz::Desktop
