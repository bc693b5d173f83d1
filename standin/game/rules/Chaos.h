#pragma once

#include "standin/game/rules/Fates.h"

namespace dezaz::standin::game {

// The last three players each shake one hand, and he whom nobody chose leaves.
Script PlayChaos(Table& table, Fates& fates);

}  // namespace dezaz::standin::game
