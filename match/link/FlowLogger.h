#pragma once

#include <array>
#include <functional>
#include <vector>

#include "engine/async/Task.h"
#include "engine/base/DateTime.h"
#include "engine/json/JsonNode.h"
#include "foundation/locator/Service.h"
#include "match/link/FlowSteps.h"

namespace dezaz::match {

// Records one attempt to get into a match and posts it to a diagnostics address when the attempt ends. It does
// nothing unless it was switched on before it was made, and never fails its caller.
class FlowLogger final : public Object, public foundation::Service {
public:
    explicit FlowLogger(bool isSwitchedOn = false);

    // Whether an entry would be kept, for one that is costly to make.
    bool IsRecording() const { return IsActive() && current_ != FlowState::Done; }
    FlowState GetCurrentState() const { return current_; }
    void ChangeState(FlowState state);
    void AddLogToState(FlowStep step, std::string_view data);
    void AddFailure(FlowStep step, std::string_view what, std::string_view exception);
    void SetMatchTicket(const std::string& ticket);
    // Begins a new attempt.
    void ClearLogs();
    // Closes the attempt at once, and ends when the post has.
    Task<> SendAndClearLogs();

    // Every entry notes their answers.
    std::function<bool()> GetGameServerSocketConnection;
    std::function<bool()> GetMatchMakerSocketConnection;

private:
    struct State {
        DateTime creationTime;
        DateTime exitDateTime;
        JsonNode stepParams = JsonNode::Array();
    };

    bool IsActive() const;
    State& StateOf(FlowState state) { return states_[static_cast<int>(state)]; }
    JsonNode Document();
    Task<> Post(std::string document);

    bool wasSwitchedOn_;
    std::array<State, static_cast<int>(FlowState::Done) + 1> states_;
    FlowState current_ = FlowState::Initializer;
    std::string matchTicket_;
    Task<> sending_;
};

// The locator's; one that is off where there is none.
FlowLogger& FlowLog();

}  // namespace dezaz::match
