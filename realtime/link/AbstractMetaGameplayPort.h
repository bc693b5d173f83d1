#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"
#include "realtime/link/RoomPlayerData.h"

namespace dezaz::realtime {

// Where the meta game and the classic match meet. A match runs between one set-up and one termination.
// The root makes the class that its configuration names, and registers it.
class AbstractMetaGameplayPort : public Object, public foundation::Service {
public:
    using MatchFound = Callback<const std::string& /*matchId*/>;

    AbstractMetaGameplayPort();

    virtual void SetupANewGameplaySession(bool isFriendly) = 0;
    virtual void TerminateGameplaySession(bool mustWipeMatchId) = 0;
    virtual void TerminateGameplayPhoton(bool mustWipeMatchId) = 0;
    virtual void RequestToFindMatch(MatchFound matchFoundSuccessfullyCallback, Action backButtonDisableCallback) = 0;
    virtual void GodModeRequestToFindMatch(MatchFound onMatchFindCallback, Action backButtonDisableCallback) = 0;
    virtual void RequestToConnectToNakama(Action doneAction) = 0;
    virtual std::string GetMatchId() const = 0;
    virtual bool DoesUserHaveOngoingMatchIdCached() const = 0;
    virtual void RejoinPreviousMatch(const std::string& matchID, Action onRejoinComplete) = 0;
    virtual void PingPort() = 0;
    virtual void MakeThePlayersPresentationDataReadyForGameplay(const std::vector<RoomPlayerData>& playersData,
                                                                bool isRejoining) = 0;
    virtual void MakeThePlayersPresentationDataInLobby(const std::string& rawData) = 0;
    virtual void OnMatchJoinFailureFromMiddleware() = 0;
};

}  // namespace dezaz::realtime
