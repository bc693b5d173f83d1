/*
 * Picks a computer player by starting at a drawn index and stepping up past the accounts that are
 * already taken.
 */
#include "standin/game/GameDesk.h"

#include "engine/base/Lists.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::standin::game {

int FreeComputerPlayer(const std::vector<int>& taken, std::uint64_t draw) {
    int index = static_cast<int>(draw % samplePlayerCount);
    while (Contains(taken, SamplePlayerId(index))) ++index;
    return SamplePlayerId(index);
}

}  // namespace dezaz::standin::game
