#pragma once

#include "standin/backend/World.h"

namespace dezaz::standin::clanchat {

// With samples on, a sample member of the player's clan answers him after a moment.
void LetSampleMemberAnswer(World& world, int playerId);

}  // namespace dezaz::standin::clanchat
