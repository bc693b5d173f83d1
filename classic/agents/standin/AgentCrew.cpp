/*
 * Runs a process full of agents on orders read from the standard input. RunAgentCrew alternates
 * between waiting for input and a frame, in which it steps the engine, turns each complete line
 * into an agent and steps the crew. AgentCrew owns the agents from Take until they are done. The
 * wait for input is also what paces the frames, and the end of the input ends the loop.
 */
#include "classic/agents/standin/AgentCrew.h"

#include <poll.h>
#include <unistd.h>

#include <chrono>

#include "engine/base/Log.h"
#include "engine/device/RecordingDevice.h"
#include "engine/host/Launch.h"
#include "engine/loop/Engine.h"
#include "standin/realtime/AgentProcess.h"

namespace dezaz::standin {
namespace {

const CommandLineOption crewOption(AgentProcess::option, "",
                                   "be the agents of a stand-in, which starts this process by itself");
const Errand crewErrand(crewOption, [](const CommandLine&) { RunAgentCrew(); });

// Waits that long at most. False at the end of the input.
bool ReadOrders(std::string& text, int milliseconds) {
    pollfd input{.fd = STDIN_FILENO, .events = POLLIN};
    // Neither a timeout nor a failed poll is the end of the input, so the caller goes on with its
    // frame.
    if (poll(&input, 1, milliseconds) <= 0) return true;
    char buffer[4096];
    const ssize_t count = read(STDIN_FILENO, buffer, sizeof buffer);
    // Appends whatever has arrived, which may be part of a line or several lines; splitting them
    // is up to the caller.
    if (count > 0) text.append(buffer, count);
    return count > 0;
}

}  // namespace

void AgentCrew::Take(const JsonNode& order) {
    const JsonNode& player = order["player"];
    classic::OnlineAgent::Order agent{player["uuid"].AsString(), order["match_id"].AsString()};
    agent.options.isLively = true;
    // Only a friendly lobby wants to hear about him; without a record, the agent sends none after
    // joining.
    if (order["is_lobby"].AsBool()) {
        agent.lobbyRecord = {agent.uuid,
                             player["id"].AsInt(),
                             player["profile_name"].AsString(),
                             player["avatar"]["current"].AsString(),
                             false,
                             true};
    }
    const realtime::NakamaClientSettings service{"http", "127.0.0.1", order["port"].AsInt(), order["key"].AsString()};
    agents_.push_back(std::make_shared<classic::OnlineAgent>(service, std::move(agent)));
}

void AgentCrew::Step() {
    for (const auto& agent : agents_) RunLoggingFailure([&] { agent->Step(); });
    // Runs after all have stepped, so the list does not change during the loop above. The session
    // is ended before the crew drops its hold on the agent.
    std::erase_if(agents_, [](const auto& agent) {
        if (agent->IsDone()) agent->Connection().KillTheSession();
        return agent->IsDone();
    });
}

void RunAgentCrew() {
    // With agents aboard, a wait of 25 milliseconds gives at most about 40 frames a second while
    // no input comes. An empty crew wakes once a second, or as soon as an order arrives.
    constexpr int busyMilliseconds = 25, idleMilliseconds = 1000;
    Log::SetEnabled(false);
    Engine engine(ClockKind::System);
    DevicePlatform::Install(std::make_unique<RecordingDevice>());
    classic::InstallOnlineAgentServices();
    AgentCrew crew;
    std::string orders;
    auto lastFrame = std::chrono::steady_clock::now();
    while (ReadOrders(orders, crew.IsEmpty() ? idleMilliseconds : busyMilliseconds)) {
        const auto now = std::chrono::steady_clock::now();
        // The exchange hands back the time of the previous frame while storing this one, so the
        // engine gets the seconds between the two.
        engine.Step(std::chrono::duration<float>(now - std::exchange(lastFrame, now)).count());
        // Takes whole lines only. Of "A", "B" and a "C" still without its line break, the first
        // two become agents and "C" stays until the rest of it arrives.
        for (size_t end; (end = orders.find('\n')) != orders.npos; orders.erase(0, end + 1))
            crew.Take(JsonNode::Parse(orders.substr(0, end)).ValueOr({}));
        crew.Step();
    }
}

}  // namespace dezaz::standin
