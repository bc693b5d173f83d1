#pragma once

#include <string_view>

#include "rooms/tutorial/RoomTutorialStep.h"

namespace dezaz::rooms {

// What a screen asks before it acts on a tap. The gate is shut while a step is shown and in the tour's own room, and
// then lets only that step's action through. It follows the tour and has no state that could be left behind.
namespace RoomTutorialInputGate {

bool AllowsFreeInteraction();
bool AllowsAction(RoomTutorialStepId id);
bool AllowsTarget(std::string_view targetKey);

}  // namespace RoomTutorialInputGate

}  // namespace dezaz::rooms
