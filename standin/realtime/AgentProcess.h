#pragma once

#include <sys/types.h>

#include "engine/json/JsonNode.h"

namespace dezaz::standin {

// The process in which the agents play: this same program, started with an option. They cannot live in a client's
// process, whose voice and screen every copy of a match would take for its own. It reads its orders from a socket, and
// ends when that closes, so that it follows this process even when that is killed.
class AgentProcess {
public:
    static constexpr char option[] = "--agents";

    // Only the two programs know the option; a test's does not.
    static bool CanRun();

    AgentProcess() = default;
    AgentProcess(const AgentProcess&) = delete;
    ~AgentProcess() { Stop(); }

    // Does nothing while it runs.
    void Start();
    void Send(const JsonNode& order);

private:
    void Stop();

    pid_t process_ = 0;
    int orders_ = -1;
};

}  // namespace dezaz::standin
