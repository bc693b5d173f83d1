#pragma once

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"
#include "realtime/link/MatchSettings.h"

namespace dezaz::realtime {

class NakamaManager;
struct CustomMatchData;

enum class NakamaMatchmakingStatus { Idle, Started, Done };

// Puts the player into a match on the realtime service and remembers which one it is.
class NakamaMatchmaker final : public Object, public foundation::Service {
public:
    using JoinCompletion = Callback<bool /*success*/, bool /*mustWipeMatchId*/>;

    explicit NakamaMatchmaker(Ref<NakamaManager> connection) : connection_(std::move(connection)) {}

    void RequestToFindAMatch(const MatchSettings& matchSettings);
    Task<> CancelMatchMaking();
    // Cancels without minding whether there is still a ticket.
    void KillMatchMakerSession();

    void OnReceivedMatchmakerMatched(const MatchmakerMatched& matched);
    void OnReceivedMatchmakerMatchedWithMatchId(const std::string& matchId);
    void OnReceivedMatchStartedOnNakama(const std::string& matchId);
    void RegisterCallbackForMatchMakeSuccess(Action callback) { matchmakingSuccessfulCallbacks = std::move(callback); }
    void RegisterCallbackForMatchMakeWithMatchIdSuccess(Action callback);

    Task<> CreateMatch(Callback<const std::string& /*cleanedMatchId*/> onComplete);
    // Gives the new room's id, which is empty when the service named none.
    Task<std::string> CreateCustomMatch(CustomMatchData matchData);
    // onFail hears only of a match that is gone or refuses the player, before onComplete does.
    Task<> JoinMatchOfID(const std::string& id, JoinCompletion onComplete, Callback<const std::string&> onFail = {});
    // Without a stored match it calls nobody.
    Task<> RejoinPreviousMatch(Action onComplete);
    // Ends the gameplay session too.
    void LeaveMatch();

    std::string GetMatchID() const;
    std::string GetFriendlyMatchId() const;
    // Without the node suffix, as the backend and the voice rooms know it.
    std::string GetCleanedMatchID() const;
    // Null without a match.
    const UserPresence* GetMatchOwner() const;
    bool IsTheLobbyFull() const;
    NakamaMatchmakingStatus GetMatchmakingStatus() const { return matchmakingStatus; }
    void SetMatchMakingStatus(NakamaMatchmakingStatus status) { matchmakingStatus = status; }

    static void SaveCurrentMatchId(const std::string& matchId);
    static void RemoveCurrentMatchId();

private:
    void SetCurrentMatch(const MatchRecord& match);

    Ref<NakamaManager> connection_;
    NakamaMatchmakingStatus matchmakingStatus = NakamaMatchmakingStatus::Idle;
    MatchRecord currentMatch;
    // Of the friendly room that this player created.
    std::string matchID;
    std::string currentMatchmakingTicket;
    MatchSettings currentMatchSettings;
    Action matchmakingSuccessfulCallbacks;
    Action matchmakingWithMatchIdSuccessfulCallbacks;
};

}  // namespace dezaz::realtime
