/*
 * Lists the game master's rows, all of them registered for messages. They are built whether or not
 * the local player is the game master, since no row asks the model or a switch.
 */
#include "match/bootstrap/FeatureTable.h"
#include "match/gamemaster/GameMasterAbilityPresenter.h"
#include "match/gamemaster/GameMasterEliminationPresenter.h"
#include "match/gamemaster/GameMasterModeMessagesPresenter.h"
#include "match/gamemaster/RateGodPresenter.h"
#include "match/gamemaster/RevealRolesForGameMasterPresenter.h"

namespace dezaz::match {

// The game master's tools, and what the players see of them.
MatchFeatures GameMasterFeatures() {
    return {
        Presenter<RevealRolesForGameMasterPresenter>(), Presenter<GameMasterAbilityPresenter>(),
        Presenter<GameMasterModeMessagesPresenter>(),   Presenter<RateGodPresenter>(),
        Presenter<GameMasterEliminationPresenter>(),
    };
}

}  // namespace dezaz::match
