#pragma once

#include "classic/xp/GameActionProcessor.h"
#include "classic/xp/XpRepository.h"
#include "engine/json/JsonNode.h"

// The acts of a classic match on their way to the backend, and back.
namespace dezaz::classic {

// {"player_acts": [{"player": UUID, "acts": [CODE]}]}, without the outcomes that have no code or no player.
JsonNode CompileMatchHighlights(const GameModel& model, const Outcomes& outcomes, const ActCodes& codes);
// Posts those that the backend has an act for. A post that fails is lost, which is better than one counted twice.
void SendMatchHighlights(const GameModel& model, const Outcomes& outcomes);
// Fills the model's MatchResultActs with the local player's. The action runs also when they cannot be had.
void FetchGameActionsFromServer(GameModel& model, Action onComplete);

}  // namespace dezaz::classic
