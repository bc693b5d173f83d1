#pragma once

#include "engine/async/Task.h"
#include "engine/base/Action.h"

namespace dezaz::meta {

// Puts the player back into a match that runs without him. Each home page has its own.
class MatchRejoin final : public Object {
public:
    // For a server-run match. True when a return of any kind is under way, and nothing else should start.
    Task<bool> RejoinToZura();
    bool IsProcessingRejoin() const { return processingRejoin || isReturning_; }

    // For a classic match, else a friendly one.
    void CheckRejoinAutomatically();
    // For a match of any kind whose check found no connection.
    Task<> CheckRejoinOnceOnline();
    // For a classic match; the action runs when there is none.
    void CheckClassicRejoin(Action onNothingToRejoin);
    // Follows a stored link to a friendly lobby, unless a match comes first.
    void CheckLobbyDeepLink();

    // The action runs when the backend or the realtime service says that the match is over.
    void JoinAsSpectator(const std::string& matchID, Action onEnded = {});
    void RejoinSpectatorAfterReopeningGame();

private:
    // The classic and the friendly flow have the same steps.
    struct Road {
        Action prepare;
        Callback<Action /*onReady*/, Action /*onFail*/> rejoin;
        Action enter;
    };

    Task<> CheckRejoin();
    void CheckRejoinFriendlyMatchAutomatically();
    void OnAllowedToRejoinMatchClientAuthoritative(Action onRefused);
    Task<> Return(Road road, Action onRefused = {});
    Task<> CountDown(int seconds);

    bool processingRejoin = false;
    bool isReturning_ = false;
};

}  // namespace dezaz::meta
