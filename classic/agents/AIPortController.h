#pragma once

#include <memory>

#include "classic/agents/AgentMind.h"
#include "classic/agents/HostTimer.h"
#include "classic/agents/ScriptedAnswers.h"

namespace dezaz::classic {

class GameModel;
struct TimersConfig;

struct AgentOptions {
    // With a timer the agent runs the countdowns that a screen would, and so can be the host.
    std::shared_ptr<HostTimer> timer;
    std::shared_ptr<const ScriptedAnswers> answers;
    // He plays as company for people, and takes his time; see AgentMind.
    bool isLively = false;
};

// Lets the model be played by an agent, who shows nothing and, unless he is lively, answers every question inside the
// call that asks it.
void GiveAgentPorts(GameModel& model, const AgentOptions& options = {});

// The base of an agent's three ports.
class AIPortController {
public:
    // The mind is null unless the agent is lively.
    AIPortController(const GameModel& model, AgentOptions options, std::shared_ptr<AgentMind> mind = nullptr)
        : gameModel(model), options_(std::move(options)), mind_(std::move(mind)) {}

protected:
    using Reply = AgentReply;

    // The scripted answer if there is one, else the agent's own. Absent when he is to say nothing.
    std::optional<Reply> Decide(Question question, Reply own, const Seats& offered = {}, int about = nobody) const;
    void Respond(Question question, int own, const Callback<int>& doneAction, const Seats& offered = {},
                 int about = nobody) const;

    // A length of defaultTimer stands for the configured one.
    void Countdown(float spentTime, float length) const;
    AgentMind* Mind() const { return mind_.get(); }
    HostTimer* Timer() const { return options_.timer.get(); }
    const TimersConfig& Timers() const;
    int MySeat() const;

private:
    const GameModel& gameModel;
    AgentOptions options_;
    std::shared_ptr<AgentMind> mind_;
};

}  // namespace dezaz::classic
