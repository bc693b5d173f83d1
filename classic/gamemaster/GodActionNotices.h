#pragma once

#include "classic/model/Choices.h"

namespace dezaz::classic {

class MainGamePresenterManager;

// Shows an action of the game master, which the match has applied, as the local player is to see it: as its target,
// as a bystander or as the game master.
void ShowGodAction(MainGamePresenterManager& screen, const GodActionData& action);

}  // namespace dezaz::classic
