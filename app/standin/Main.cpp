// Runs the stand-in backend and its companions alone, for several clients.
#include <chrono>
#include <csignal>
#include <cstdio>
#include <thread>

#include "classic/agents/standin/AgentCrew.h"
#include "engine/base/Strings.h"
#include "engine/loop/Engine.h"
#include "standin/backend/StandIns.h"
#include "standin/game/check/LoadCheck.h"
#include "standin/game/check/SeedCheck.h"
#include "standin/realtime/AgentProcess.h"

namespace {

using namespace dezaz;

// Used when no --port is given; the usage text below repeats the number, so change both together.
constexpr int defaultPort = 8700;
constexpr const char* usage = R"(Usage: dezaz_standin [--port PORT] [--data FOLDER] [--no-samples] [--dev]
  --port PORT     listen on 127.0.0.1:PORT (default 8700; 0 takes a free one)
  --data FOLDER   keep the accounts there (default: in memory only)
  --no-samples    leave out the sample players and their content
  --dev           obey cheats, and let the test accounts in

   or: dezaz_standin --seeds COUNT   play that many server-run matches by the rules alone, and check them
       dezaz_standin --load COUNT    play that many at once over real links

While it runs:
  GET  /standin/requests[?path=PATH]   what was asked
  POST /standin/answer   {"path", "status", "body", "delay", "always"}: script a path's answer
  POST /standin/lose     {"path", "count"}: serve it, but never answer
  POST /standin/clear    forget the scripts
  POST /standin/clock    {"seconds"}: move the backend's clock forward
  POST /standin/expire   expire all access tokens, and with {"refresh": true} the refresh tokens too
)";

// Written by the signal handler and polled by the loop in Serve. A handler may portably write
// little else than this type, and volatile makes the loop read it afresh.
volatile std::sig_atomic_t stopRequested = 0;

// None for an unknown word or for a --data or --port that ends the line without its value. When an
// option is repeated, the later one wins.
std::optional<standin::BackendOptions> ReadOptions(const std::vector<std::string>& arguments) {
    standin::BackendOptions options{.port = defaultPort, .console = standin::PrintToTerminal, .hasSamples = true};
    for (size_t index = 0; index < arguments.size(); ++index) {
        const std::string& name = arguments[index];
        const bool hasValue = index + 1 < arguments.size();
        if (name == "--dev") {
            options.isDev = true;
        } else if (name == "--no-samples") {
            options.hasSamples = false;
        } else if (name == "--data" && hasValue) {
            // The increment steps over the value, so it is not read as an option of its own:
            // "--data --dev" names a folder "--dev".
            options.folder = arguments[++index];
        } else if (name == "--port" && hasValue) {
            // Text that is no number becomes -1 and fails the range check below, as 70000 does,
            // while 0 passes.
            options.port = ParseInt(arguments[++index]).value_or(-1);
            if (options.port < 0 || options.port > 65535) return std::nullopt;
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
        // The exchange hands over the last frame's time and stores this one, so a step covers the
        // time that has really passed, and a sleep that overruns does not make the clock lag.
        engine.Step(std::chrono::duration<float>(now - std::exchange(lastFrame, now)).count());
    }
}

// None when the arguments ask for no check.
std::optional<bool> CheckGameServer(const std::vector<std::string>& arguments) {
    // Stays 0 unless there are exactly two arguments, and the tests below look at the count first,
    // so arguments[0] is not read from an empty list. "--seeds 0" thus gives none here, is refused
    // by ReadOptions and ends in the usage text.
    const int count = arguments.size() == 2 ? ParseInt(arguments[1]).value_or(0) : 0;
    if (count > 0 && arguments[0] == "--seeds") {
        const auto check = standin::game::SeedCheck::Run(count);
        std::puts(check.Summary().c_str());
        return check.problems.empty();
    }
    if (count > 0 && arguments[0] == "--load") {
        const Engine engine(ClockKind::System);
        const auto check = standin::game::LoadCheck::Run(count);
        std::puts(check.Summary().c_str());
        return check.finished == count;
    }
    return std::nullopt;
}

}  // namespace

int main(int count, char** arguments) {
    if (count == 2 && arguments[1] == std::string_view(standin::AgentProcess::option)) {
        standin::RunAgentCrew();
        return 0;
    }
    // The condition asks whether a check was run, not whether it passed. A failed check therefore
    // exits with 1 instead of going on to serve.
    if (const auto isSound = CheckGameServer({arguments + 1, arguments + count})) return *isSound ? 0 : 1;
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
