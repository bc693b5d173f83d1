#pragma once

#include <functional>

#include "standin/realtime/AgentProcess.h"
#include "standin/realtime/AgentSource.h"

namespace dezaz::standin {

class Backend;

// The backend's sample players as agents, once its samples are on.
class SampleAgents final : public AgentSource {
public:
    explicit SampleAgents(Backend& backend);

    bool Prepare() override;
    std::string Choose() override;
    void Send(const std::string& uuid, const std::string& matchId, bool isLobby) override;

    // For a test, whose program cannot be started as the agents' process: it takes the orders itself.
    std::function<void(const JsonNode& order)> takeOrder;

private:
    Backend& backend_;
    AgentProcess process_;
    int next_;
};

}  // namespace dezaz::standin
