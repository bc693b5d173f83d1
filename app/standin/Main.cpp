// Runs the stand-in backend and its companions alone, for several clients.
#include <chrono>
#include <csignal>
#include <cstdio>
#include <thread>

#include "engine/base/Strings.h"
#include "engine/loop/Engine.h"
#include "standin/backend/StandIns.h"

namespace {

using namespace dezaz;

constexpr int defaultPort = 8700;
constexpr const char* usage = R"(Usage: dezaz_standin [--port PORT] [--data FOLDER]
  --port PORT     listen on 127.0.0.1:PORT (default 8700; 0 takes a free one)
  --data FOLDER   keep the accounts there (default: in memory only)

While it runs:
  GET  /standin/requests[?path=PATH]   what was asked
  POST /standin/answer   {"path", "status", "body", "delay", "always"}: script a path's answer
  POST /standin/clear    forget the scripts
  POST /standin/expire   expire all access tokens, and with {"refresh": true} the refresh tokens too
)";

volatile std::sig_atomic_t stopRequested = 0;

std::optional<standin::BackendOptions> ReadOptions(const std::vector<std::string>& arguments) {
    standin::BackendOptions options{.port = defaultPort, .console = standin::PrintToTerminal};
    if (arguments.size() % 2 != 0) return std::nullopt;
    for (size_t index = 0; index < arguments.size(); index += 2) {
        const std::string& value = arguments[index + 1];
        const int number = ParseInt(value).value_or(-1);
        if (arguments[index] == "--data") {
            options.folder = value;
        } else if (arguments[index] == "--port" && number >= 0 && number <= 65535) {
            options.port = number;
        } else {
            return std::nullopt;
        }
    }
    return options;
}

void Serve(standin::BackendOptions options) {
    Engine engine(ClockKind::System);
    standin::StandIns standIns(std::move(options));
    standin::PrintToTerminal("Start clients with ./play --data FOLDER --backend " + standIns.GetBackend().Address());
    for (const int signal : {SIGINT, SIGTERM}) std::signal(signal, [](int) { stopRequested = 1; });
    auto lastFrame = std::chrono::steady_clock::now();
    while (!stopRequested) {
        std::this_thread::sleep_for(std::chrono::duration<float>(Engine::frameSeconds));
        const auto now = std::chrono::steady_clock::now();
        engine.Step(std::chrono::duration<float>(now - std::exchange(lastFrame, now)).count());
    }
}

}  // namespace

int main(int count, char** arguments) {
    const auto options = ReadOptions({arguments + 1, arguments + count});
    if (!options) {
        std::fputs(usage, stderr);
        return 2;
    }
    try {
        Serve(*options);
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\nIf the port is taken, choose another with --port.\n", failure.what());
        return 1;
    }
}
