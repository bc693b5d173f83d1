#pragma once

#include "engine/templates/Instantiate.h"

namespace dezaz::classic {

class GameModel;
class MainGamePresenterManager;

// Builds the match screen, and makes it the one through which the model shows itself and asks its player.
MainGamePresenterManager& OpenMatchScreen(const Template& screenTemplate, ParentObject parent, GameModel& model);

}  // namespace dezaz::classic
