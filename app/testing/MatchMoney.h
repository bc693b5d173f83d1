#pragma once

namespace dezaz {

namespace standin {
class World;
}

// What the player must have won, less what he has lost, in the matches of the books. One that was cancelled costs
// nothing.
int CoinsFromMatches(standin::World& world, int playerId);

}  // namespace dezaz
