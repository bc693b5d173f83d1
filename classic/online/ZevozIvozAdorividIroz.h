#pragma once

#include "engine/async/Task.h"
#include "realtime/link/AbstractMetaGameplayPort.h"

namespace dezaz::classic {

// The classic engine's port: it builds the services of a match, finds or rejoins the match, and tears all down again.
class ZevozIvozAdorividIroz final : public realtime::AbstractMetaGameplayPort {
public:
    // Ends a session that was left standing, whose services would otherwise be found before the new ones.
    void SetupANewGameplaySession(bool isFriendly) override;
    void TerminateGameplaySession(bool mustWipeMatchId) override;
    // Leaves the realtime connection open.
    void TerminateGameplayPhoton(bool mustWipeMatchId) override;

    void RequestToFindMatch(MatchFound onMatchFound, Action onBackButtonDisable) override;
    void GodModeRequestToFindMatch(MatchFound onMatchFound, Action onBackButtonDisable) override;
    void RequestToConnectToNakama(Action doneAction) override;
    void RejoinPreviousMatch(const std::string& matchID, Action onRejoinComplete) override;
    std::string GetMatchId() const override;
    bool DoesUserHaveOngoingMatchIdCached() const override;
    void PingPort() override {}

    void MakeThePlayersPresentationDataReadyForGameplay(const std::vector<realtime::RoomPlayerData>& playersData,
                                                        bool isRejoining) override;
    void MakeThePlayersPresentationDataInLobby(const std::string& rawData) override;
    void OnMatchJoinFailureFromMiddleware() override;

    // A failure leaves the clock as it was.
    Task<> SyncClientServerTime();
    // Waits one second more than it is told.
    Task<> WaitAndDo(int waitTime, Action action);

private:
    void SyncTimeIfNeeded();
    void RequestMatchAsPlayer();
    void OnMatchFindSuccessfully();
    Task<> MatchMakingMatchedForGod(std::string rawData);

    MatchFound matchFoundSuccessfullyCallback;
    Action backButtonDisableCallback;
    bool gameplaySessionIsSetuppedSuccessfully = false;
};

}  // namespace dezaz::classic
