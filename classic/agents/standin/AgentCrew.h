#pragma once

#include <list>

#include "classic/agents/OnlineAgent.h"

namespace dezaz::standin {

// The agents that the realtime stand-in has sent into its matches.
class AgentCrew {
public:
    // One line from the service: {"port", "key", "match_id", "is_lobby", "player": PROFILE}.
    void Take(const JsonNode& order);
    // Once a frame.
    void Step();
    const auto& Agents() const { return agents_; }
    bool IsEmpty() const { return agents_.empty(); }

private:
    std::list<std::shared_ptr<classic::OnlineAgent>> agents_;
};

// The whole life of the agents' process: it takes its orders from the standard input, and ends with it.
void RunAgentCrew();

}  // namespace dezaz::standin
