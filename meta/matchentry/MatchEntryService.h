#pragma once

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

// The roads from the home page into a match, new or unfinished. A build without it has no match to offer.
class MatchEntryService : public foundation::Service {
public:
    // True when the return to a server-run match is under way.
    virtual Task<bool> RejoinToZura() = 0;
    virtual bool IsProcessingRejoin() const = 0;
    // For a classic or a friendly match.
    virtual void CheckRejoinAutomatically() = 0;
    virtual void RejoinSpectatorAfterReopeningGame() = 0;
    virtual void CheckLobbyDeepLinkAndRejoin() = 0;

    // What the play button leads to once its questions are answered.
    virtual void JoinMatchMaking() = 0;
    // Straight to the next classic match.
    virtual void RequestToRejoinMatchClientAuthoritative() = 0;
    virtual void StartLiveOpsMatch() = 0;
    virtual void CreateFriendlyMatch() = 0;
    virtual void JoinAsSpectator(const std::string& matchId) = 0;
};

}  // namespace dezaz::meta
