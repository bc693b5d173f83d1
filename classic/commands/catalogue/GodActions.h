#pragma once

#include "classic/model/Choices.h"

namespace dezaz::classic {

class GameModel;

// What an action of the game master does to a copy of the match, with or without a screen. False when it comes to
// nothing, as a kick of a player who is out already; nobody is told of it then.
bool ApplyGodAction(GameModel& gameModel, const GodActionData& action);

}  // namespace dezaz::classic
