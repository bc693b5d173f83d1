#pragma once

#include "classic/model/Enums.h"
#include "classic/model/SeatMap.h"

namespace dezaz::classic {

class PlayerController;

// Who of the last three is left without a partner, given how often each was chosen. A circle, in which everybody was
// chosen once, is settled by the sides.
int FindAlonePlayer(const PlayerController& players, const SeatMap<int>& timesChosen);

}  // namespace dezaz::classic
