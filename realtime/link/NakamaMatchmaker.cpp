/*
 * Gets the player into a match, by matchmaking, by creating one or by joining a known id, and
 * keeps the record of it. Matchmaking takes two steps: RequestToFindAMatch stores a ticket, and
 * later OnReceivedMatchmakerMatched joins what was found, stores the id for a rejoin and sets the
 * status to Done. JoinMatchOfID and CreateMatch set the record but leave the status and the stored
 * id to their callers. CreateCustomMatch yields just a room id and joins nothing.
 */
#include "realtime/link/NakamaMatchmaker.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/PlayerPrefsKeyManager.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/client/Ask.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "realtime/link/RoomPlayerInfo.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::realtime {

void NakamaMatchmaker::RequestToFindAMatch(const MatchSettings& matchSettings) {
    Log::Info("[NakamaMatchmaker]: Sending a matchmaking req... min size: {}, max: {}", matchSettings.minLobbySize,
              matchSettings.maxLobbySize);
    matchmakingStatus = NakamaMatchmakingStatus::Started;
    // Kept beyond the request, because IsTheLobbyFull later compares the table with the
    // maxLobbySize asked for here.
    currentMatchSettings = matchSettings;
    const auto onTicket = [this](const Result<std::string>& ticket) {
        if (!ticket) return Log::Warning("[NakamaMatchmaker]:{}", ticket.Message());
        currentMatchmakingTicket = *ticket;
        Log::Info("[NakamaMatchmaker]: TICKET:{}", *ticket);
    };
    connection_->GetSocket().AddMatchmaker(BuildMatchmakerRequest(matchSettings), Bind(this, onTicket));
}

Task<> NakamaMatchmaker::CancelMatchMaking() {
    return Ask([&](auto reply) { connection_->GetSocket().RemoveMatchmaker(currentMatchmakingTicket, reply); });
}

void NakamaMatchmaker::KillMatchMakerSession() {
    // The ticket is empty until the service has answered a request, and then there is nothing to
    // remove. Unlike CancelMatchMaking, this gives the caller no way to wait for the answer.
    if (!currentMatchmakingTicket.empty()) connection_->GetSocket().RemoveMatchmaker(currentMatchmakingTicket, {});
}

void NakamaMatchmaker::OnReceivedMatchmakerMatched(const MatchmakerMatched& matched) {
    const auto onJoined = [this](const Result<MatchRecord>& match) {
        if (!match) return Log::Warning("[NakamaMatchmaker]:{}", match.Message());
        // The order matters: a success listener may ask for the match at once, so the record, the
        // stored id and the Done status are in place before it is called.
        SetCurrentMatch(*match);
        OnReceivedMatchStartedOnNakama(match->id);
        Call(matchmakingSuccessfulCallbacks);
        Log::Info("[NakamaMatchmaker]: Called the matchmaking success callbacks...");
    };
    connection_->GetSocket().JoinMatch(matched, Bind(this, onJoined));
}

void NakamaMatchmaker::OnReceivedMatchmakerMatchedWithMatchId(const std::string&) {
    Call(matchmakingWithMatchIdSuccessfulCallbacks);
    Log::Info("[NakamaMatchmaker]: Called the matchmaking with match id success callbacks...");
}

void NakamaMatchmaker::OnReceivedMatchStartedOnNakama(const std::string& matchId) {
    SaveCurrentMatchId(matchId);
    Log::Info("[NakamaMatchmaker]: Current match id: {}", currentMatch.id);
    matchmakingStatus = NakamaMatchmakingStatus::Done;
}

void NakamaMatchmaker::RegisterCallbackForMatchMakeWithMatchIdSuccess(Action callback) {
    matchmakingWithMatchIdSuccessfulCallbacks = std::move(callback);
}

Task<> NakamaMatchmaker::CreateMatch(Callback<const std::string&> onComplete) {
    SetCurrentMatch(co_await Ask<MatchRecord>([&](auto reply) { connection_->GetSocket().CreateMatch(reply); }));
    Log::Info("[NakamaMatchmaker]: Manually created match of id: {}", currentMatch.id);
    // The listener gets the id without the node suffix, while currentMatch keeps the whole one,
    // which LeaveMatch sends.
    Call(onComplete, GetCleanedMatchID());
}

Task<std::string> NakamaMatchmaker::CreateCustomMatch(CustomMatchData matchData) {
    const auto answer = co_await Ask<std::string>(
        [&](auto reply) { connection_->GetSocket().Rpc("create_room", matchData.ToJson().Dump(), reply); });
    // Kept apart from currentMatch, since this player has made the room but not entered it.
    // GetFriendlyMatchId reads it.
    matchID = server::NodeJsonExtention::GetString(ReadRemoteReply(answer), "match_id");
    Log::Info("match id : {}", matchID);
    co_return matchID;
}

Task<> NakamaMatchmaker::JoinMatchOfID(const std::string& id, JoinCompletion onComplete,
                                       Callback<const std::string&> onFail) {
    Log::Info("inside try to join match {}", id);
    const Promise<> ended;
    const auto onAnswer = [this, ended, onComplete, onFail](const Result<MatchRecord>& match) {
        // The task ends without an error even when the join fails, so whoever awaits it learns the
        // outcome from onComplete alone.
        ended.Resolve();
        if (match) {
            SetCurrentMatch(*match);
            Log::Info("[NakamaMatchmaker]: Joined pre-existing match of id: {}", match->id);
            return Call(onComplete, true, false);
        }
        const std::string& error = match.Message();
        Log::Warning("[NakamaMatchmaker]:{}", error);
        // Just these two errors say that the id is of no more use. After a time-out, for instance,
        // onComplete gets (false, false), and the caller may keep the id and try again.
        const bool isStale = Contains(error, matchNotFoundError) || Contains(error, joinRejectedError);
        if (isStale) Call(onFail, error);
        Call(onComplete, false, isStale);
    };
    connection_->GetSocket().JoinMatch(id, Bind(this, onAnswer));
    return ended.GetTask();
}

Task<> NakamaMatchmaker::RejoinPreviousMatch(Action onComplete) {
    const std::string id = data::PlayerPrefsKeyManager::Get_LastOngoingMatchId();
    // Both flags are dropped here: onComplete hears that the attempt is over, not whether it
    // worked.
    return id.empty() ? Task<>() : JoinMatchOfID(id, [onComplete](bool, bool) { Call(onComplete); });
}

void NakamaMatchmaker::LeaveMatch() {
    if (!connection_->IsConnected()) return;
    Log::Info("currentMatch.Id {}", currentMatch.id);
    // The id is copied because currentMatch may name another match by the time the answer comes.
    // If the service refuses, the gameplay session goes on.
    connection_->GetSocket().LeaveMatch(currentMatch.id, [id = currentMatch.id](const Result<>& left) {
        if (!left) return;
        foundation::ServiceLocator::Find<AbstractMetaGameplayPort>().TerminateGameplaySession(true);
        Log::Info("player  left the match{}", id);
    });
}

std::string NakamaMatchmaker::GetMatchID() const {
    // Before a match is created or joined, the last friendly room's name stands in. A result that
    // is not empty is therefore no proof that the player is in a match.
    return currentMatch.id.empty() ? data::Field<data::LastFriendlyRoomName>().value : currentMatch.id;
}

std::string NakamaMatchmaker::GetFriendlyMatchId() const {
    return matchID.empty() ? data::Field<data::LastFriendlyRoomName>().value : matchID;
}

std::string NakamaMatchmaker::GetCleanedMatchID() const {
    return ReplaceAll(currentMatch.id, nodeSuffix, "");
}

const UserPresence* NakamaMatchmaker::GetMatchOwner() const {
    // The first presence in the record counts as the owner. The pointer leads into currentMatch,
    // so do not hold it past the next SetCurrentMatch.
    return currentMatch.presences.empty() ? nullptr : &currentMatch.presences.front();
}

bool NakamaMatchmaker::IsTheLobbyFull() const {
    // Slots are counted, not people: with a maximum of 4, a table of three players and one emptied
    // slot is still full.
    return matchmakingStatus == NakamaMatchmakingStatus::Done &&
           connection_->Presences().GetLobbySize() == currentMatchSettings.maxLobbySize;
}

void NakamaMatchmaker::SaveCurrentMatchId(const std::string& matchId) {
    Log::Info("Saved matchId");
    data::PlayerPrefsKeyManager::Set_LastOngoingMatchId(matchId);
}

void NakamaMatchmaker::RemoveCurrentMatchId() {
    data::PlayerPrefsKeyManager::Remove_LastOngoingMatchId();
}

void NakamaMatchmaker::SetCurrentMatch(const MatchRecord& match) {
    currentMatch = match;
    // Comes after the assignment, so that code which reacts to the presences already reads the new
    // match's id.
    connection_->OnReceivedMatchPresence({match.id, match.presences});
}

}  // namespace dezaz::realtime
