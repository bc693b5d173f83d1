#pragma once

#include <optional>

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "foundation/locator/Service.h"
#include "meta/friendly/SetupLobby.h"
#include "meta/matchentry/JoinRefusals.h"
#include "meta/matchentry/MatchTypeData.h"
#include "realtime/link/RoomPlayerData.h"

namespace dezaz::foundation {
enum class Scenes;
}

namespace dezaz::realtime {
class AbstractMetaGameplayPort;
}

namespace dezaz::meta {

struct GetMatchTypesResponseData;

enum class MatchJoinFlowState {
    NotStarted,
    GettingMatchTypes,
    WaitingForMiddlewareToGiveMatchTypes,
    WaitingForMiddlewareToSayIfYoureAllowedToPlay,
    AllowedToMakeMatch,
    WaitingForMatchmakerToFindMatch,
    WaitingForMiddlewareToGiveUserData,
    ReadyToEnterTheMatch,
    Failed,
};

// What a search tells the page that shows it. None is called once the search has ended.
struct SearchListener {
    Action onFound;
    // "mw" when the match came without its players, "nakama" when the realtime service could not start it.
    Callback<const std::string& /*source*/> onFailed;
    // The players are chosen, and it is too late to leave.
    Action onDisableBackButton;
};

// The way from "I want to play" into a classic match, and the backend's checks for the matches of both engines.
// A check shows the loading overlay while it runs, and tells the player itself why he was refused.
class MatchJoinFlowHandlerService : public Object, public foundation::Service {
public:
    // Stores the prices of all types, and the id and the rewards of the desired one, in their data fields.
    void GetMatchTypes(Action onReqSuccess, Callback<const std::string&> onReqFail);
    // Null when the latest list has no such type.
    const MatchTypeData* GetMatchTypesByName(std::string_view label) const;

    // For the desired type. When the types cannot be fetched, neither action runs.
    void CheckIfCanUserCanJoinAMatch(Action onAllowed, Action onNotAllowed);
    void ZuraCheckIfCanUserCanJoinAMatch(Action onAllowed, Action onNotAllowed);
    // These two are about the match in LastMatchID. Without a connection the first says so and calls neither.
    void CheckIfCanUserCanJoinAMatchAsASpectator(Action onAllowed, Action onNotAllowed);
    void CheckIfCanUserCanRejoinAMatch(Action onAllowed, Action onNotAllowed);
    // Without a connection it says so, keeps the match and calls neither.
    void ZuraCheckIfUserCanRejoinAMatch(Action onAllowed, Action onNotAllowed);
    // The caller has raised the overlay.
    void CheckIfCanUserCanJoinFriendlyLobby(SetupLobby kind = SetupLobby::FriendlyMatch);
    static bool CheckingTrueTheHostAndPortBeforeJoinOfSpectatorToTheMatch();
    static bool CheckIfUserHasHadOngoingMatch();

    void PrepareTheGameplayAndRequestToFindMatch(SearchListener listener);
    void TerminateMatchJoinFlow();

    void PrepareTheGameplayToRejoin();
    // Neither runs when the realtime service refuses.
    void RejoinPreviousMatch(Action onRejoinComplete, Action onRejoinFail);
    // Ends the session of a return that failed, and keeps the match for another try.
    void AbandonRejoin();
    void ChangeToGameplayScene();
    static void ChangeToPhotonGameplayScene(const std::string& matchId);

    MatchJoinFlowState GetJoinFlowState() const { return matchJoinFlowState; }
    // Stores the present as the end of the search, and gives the analytics label of its length.
    static std::string EndSearchClock();

protected:
    // Fetches the types under the overlay, and asks whether the player may take that seat at the desired one.
    void CheckJoin(JoinSeat seat, Action onAllowed, Action onNotAllowed);
    // Sets a session up whose connection reports to the listener.
    void BeginSearch(SearchListener listener);
    // The action, for as long as the present search lasts.
    Action DuringSearch(Action action);
    void OnMatchFindSuccessfully();
    void OnMatchFindFail(const std::string& source);

    SearchListener listener_;

private:
    void StorePrices(const GetMatchTypesResponseData& reply);
    void SetRoomData(const std::string& matchData);
    Task<> RetryFindMatch();

    std::optional<std::vector<realtime::RoomPlayerData>> retrievedRoomData;
    MatchJoinFlowState matchJoinFlowState = MatchJoinFlowState::NotStarted;
    std::vector<MatchTypeData> matchTypeData;
    int searchNumber_ = 0;
};

// The game master's flow is one of these too; this is the other.
MatchJoinFlowHandlerService& OrdinaryJoinFlow();

// The steps that the way into a friendly match shares with these.
realtime::AbstractMetaGameplayPort& GameplayPort();
void LeaveMenuFor(foundation::Scenes scene);
// Ends when the new menu stands.
Task<> ReloadMenu();
// On a session that is set up. Neither action runs when the realtime service refuses.
void RejoinClassicMatch(const std::string& matchId, Action onRejoinComplete, Action onRejoinFail);

}  // namespace dezaz::meta
