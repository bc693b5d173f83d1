/*
 * Has the host answer a player's message when its turn in the queue comes.
 */
#include "classic/commands/MessageCommand.h"

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/model/GameModel.h"

namespace dezaz::classic {

CommandClasses::CommandClasses() {
    Attach<MessageCommand>();
}

void MessageCommand::Execute() {
    gameModel.clientMessage = data.message;
    OnlineGamePlayStrategy& strategy = gameModel.Strategy();
    // A refusal is counted and logged; the command finishes all the same.
    strategy.Admit(strategy.strategyActionsManager.ManageMessageCommandFromClient(data, senderSeat));
    Finish();
}

}  // namespace dezaz::classic
