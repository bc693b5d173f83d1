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
    // For a classic match; the action runs when there is none.
    void CheckClassicRejoin(Action onNothingToRejoin);
    // The main menu has loaded, perhaps from a link to a friendly lobby.
    Task<> CheckLobbyDeepLink();

    void JoinAsSpectator(const std::string& matchID);
    void RejoinSpectatorAfterReopeningGame();

private:
    // The classic and the friendly flow have the same steps.
    struct Road {
        Action prepare;
        Callback<Action /*onReady*/, Action /*onFail*/> rejoin;
        Action enter;
    };

    void CheckRejoinFriendlyMatchAutomatically();
    void OnAllowedToRejoinMatchClientAuthoritative();
    Task<> Return(Road road);
    Task<> CountDown(int seconds);

    bool processingRejoin = false;
    bool isReturning_ = false;
};

}  // namespace dezaz::meta
