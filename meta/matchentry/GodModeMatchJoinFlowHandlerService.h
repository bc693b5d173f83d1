#pragma once

#include "meta/matchentry/MatchJoinFlowHandlerService.h"

namespace dezaz::meta {

// The way into a match that a human game master leads.
class GodModeMatchJoinFlowHandlerService final : public MatchJoinFlowHandlerService {
public:
    void CheckIfCanUserCanJoinAMatchAsGod(Action onAllowed, Action onNotAllowed);
    // As a player or as the game master, whichever AmIGod says.
    void PrepareTheGameplayAndRequestToFindMatchGodMode(SearchListener listener);
    // Asks the realtime service for the match in which the game master waits for his players.
    Task<> RequestToFindMatchAsAGod(Callback<const std::string& /*matchId*/> successfully, Action failToFindMatch);
};

}  // namespace dezaz::meta
