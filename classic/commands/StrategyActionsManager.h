#pragma once

#include "classic/commands/payloads/MatchPayloads.h"
#include "classic/flow/FlowStep.h"
#include "engine/base/Object.h"
#include "engine/base/Result.h"

namespace dezaz::classic {

class BasicCommand;
class GameModel;

// What a host does between the steps of the script: he answers messages, and picks up where another host left off.
class StrategyActionsManager : public Object {
public:
    explicit StrategyActionsManager(GameModel& model) : gameModel(model) {}

    // Fails for a message that is malformed, comes out of turn or speaks for somebody other than its sender.
    Result<> ManageMessageCommandFromClient(const MessageCommandData& data, int senderSeat);
    void ManageNextActionBasedOnLastAction(const BasicCommand* lastCommand);

private:
    void ExecuteEmptyCommandAsNewHost(FlowStep step, int stepsSeenBefore);

    GameModel& gameModel;
};

}  // namespace dezaz::classic
