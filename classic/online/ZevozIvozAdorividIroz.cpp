/*
 * Sets up, uses and tears down the realtime session of a match. Setup registers the connection
 * with the service locator, and searching, connecting and rejoining look it up there, so they need
 * a setup before them. Those requests first pass the connection's prerequisites and go on in a
 * callback. The stored match ids outlive a session unless its teardown is told to wipe them, which
 * keeps a later rejoin possible.
 */
#include "classic/online/ZevozIvozAdorividIroz.h"

#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/matchentry/GodModeMatchJoinFlowHandlerService.h"
#include "realtime/client/Ask.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "realtime/link/NakamaMatchmaker.h"
#include "server/request/NodeJsonExtention.h"
#include "server/support/Utility.h"

namespace dezaz::classic {
namespace {

using data::Field;
using foundation::ServiceLocator;

constexpr int classicLobbySize = 11;
constexpr int adultAgeClass = 2;
// The other players join, and the room data arrives, within this time.
constexpr float gatheringSeconds = 6;

realtime::NakamaManager& SessionConnection() {
    return ServiceLocator::Find<realtime::NakamaManager>();
}

realtime::NakamaMatchmaker& SessionMatchmaker() {
    return SessionConnection().Matchmaker();
}

void EmptyStoredId(data::StringDataField& field) {
    if (!field.value.empty()) field.SetValue("");
}

void WipeStoredMatchIds() {
    EmptyStoredId(Field<data::LastFriendlyMatchID>());
    EmptyStoredId(Field<data::LastMatchID>());
    EmptyStoredId(Field<data::LastSpectatingID>());
}

// Vivox is asked first, so it wins when both flags are on. With neither, the match runs without
// voice.
realtime::ClassicVoice ChosenVoice() {
    if (Field<data::VivoxActive>().value) return realtime::ClassicVoice::TokenAndChannel;
    return Field<data::PhotonVoiceActive>().value ? realtime::ClassicVoice::RoomAndSpeaker
                                                  : realtime::ClassicVoice::None;
}

realtime::MatchSettings StoredMatchSettings() {
    // The first count is widened before the addition, so the sum is made in 64 bits. Wins on both
    // sides count together: 3 and 4 make 7, which is enough for a threshold of 7.
    const std::int64_t wins =
        std::int64_t{Field<data::PlayerWinsAsCity>().value} + Field<data::PlayerWinsAsDezaz>().value;
    return {.minLobbySize = classicLobbySize,
            .maxLobbySize = classicLobbySize,
            .minVersion = ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetNakamaVersion(),
            .queryString = Field<data::ThisMatchStringQuery>().value,
            .isPlayerOverAge = Field<data::AgeClassificationCode>().value == adultAgeClass,
            .isPlayerExperienced = wins >= Field<data::MinMatchCountForExperienceForMatchmaking>().value,
            .isAgeApplied = Field<data::IsAgeAppliedForMatchmaking>().GetBool(),
            .isExperienceApplied = Field<data::IsExperienceAppliedForMatchmaking>().GetBool(),
            .amIGod = Field<data::AmIGod>().value};
}

void RequestMatchAsGameMaster() {
    realtime::NakamaMatchmaker& matchmaker = SessionMatchmaker();
    const auto join = [&matchmaker](const std::string& matchId) {
        Log::Info("match id ====>>>>>>>>> {}", matchId);
        matchmaker.JoinMatchOfID(matchId, {});
    };
    // The lambda holds the matchmaker by reference, so it is bound to it: an answer that comes
    // after the session has ended must not reach a dead object.
    ServiceLocator::Find<meta::GodModeMatchJoinFlowHandlerService>().RequestToFindMatchAsAGod(Bind(&matchmaker, join),
                                                                                              {});
}

}  // namespace

REFLECT(ZevozIvozAdorividIroz)

void ZevozIvozAdorividIroz::SetupANewGameplaySession(bool isFriendly) {
    // False keeps the stored ids: clearing away an old session must not close the way back into
    // its match.
    if (gameplaySessionIsSetuppedSuccessfully) TerminateGameplaySession(false);
    const auto connection = std::make_shared<realtime::NakamaManager>(isFriendly);
    // Settings and credentials are in place before the connection is registered, so whoever finds
    // it through the locator finds it configured.
    connection->SetClientSettings({Field<data::NakamaScheme>().value, Field<data::NakamaIP>().value,
                                   Field<data::NakamaPort>().value, Field<data::NakamaServerKey>().value});
    connection->SetCredentials(Field<data::UUID>().value);
    Log::Info("[ZevozIvozAdorividIroz]: The realtime server is {}", Field<data::NakamaIP>().value);
    ServiceLocator::Register(connection);
    // From here on there is something to tear down, even when an installer fails.
    gameplaySessionIsSetuppedSuccessfully = true;
    realtime::InstallGameplaySessionServices(ChosenVoice());
}

void ZevozIvozAdorividIroz::TerminateGameplaySession(bool mustWipeMatchId) {
    Log::Info("[ZevozIvozAdorividIroz]: Terminating gameplay session");
    // Reads and clears the flag in one step, so a second call ends here. That comes before the
    // wipe: without a session that was set up, the stored ids stay even when mustWipeMatchId is
    // true.
    if (!std::exchange(gameplaySessionIsSetuppedSuccessfully, false)) {
        return Log::Info("[ZevozIvozAdorividIroz]: Terminating gameplay session before it was setup completely...");
    }
    if (mustWipeMatchId) {
        WipeStoredMatchIds();
        Log::Info("Last friendly match id {}", Field<data::LastFriendlyMatchID>().value);
        Log::Info("LastMatchID {}", Field<data::LastMatchID>().value);
        Log::Info("LastSpectatingID {}", Field<data::LastSpectatingID>().value);
    }
    realtime::NakamaManager& connection = SessionConnection();
    connection.Matchmaker().KillMatchMakerSession();
    connection.KillTheSession();
    // The connection goes last of the three, because the matchmaker and the presences are reached
    // through it. The reference must not be used after that.
    ServiceLocator::UnRegister(&connection.Matchmaker());
    ServiceLocator::UnRegister(&connection.Presences());
    ServiceLocator::UnRegister(&connection);
    realtime::RemoveGameplaySessionServices();
}

// Clears the friendly id alone; the other two stored ids stay. The setup flag stays set too, so a
// later TerminateGameplaySession still closes the connection.
void ZevozIvozAdorividIroz::TerminateGameplayPhoton(bool mustWipeMatchId) {
    if (mustWipeMatchId) EmptyStoredId(Field<data::LastFriendlyMatchID>());
    realtime::RemoveGameplaySessionServices();
}

void ZevozIvozAdorividIroz::RequestToFindMatch(MatchFound onMatchFound, Action onBackButtonDisable) {
    // Both callbacks are stored before the connection is asked, since the find is reported through
    // them later. A new request replaces them.
    matchFoundSuccessfullyCallback = std::move(onMatchFound);
    backButtonDisableCallback = std::move(onBackButtonDisable);
    SessionMatchmaker().RegisterCallbackForMatchMakeSuccess(
        Bind(this, &ZevozIvozAdorividIroz::OnMatchFindSuccessfully));
    SessionConnection().HandleNakamaActivityPrequesites(Bind(this, &ZevozIvozAdorividIroz::RequestMatchAsPlayer));
}

void ZevozIvozAdorividIroz::GodModeRequestToFindMatch(MatchFound onMatchFound, Action onBackButtonDisable) {
    matchFoundSuccessfullyCallback = std::move(onMatchFound);
    backButtonDisableCallback = std::move(onBackButtonDisable);
    SessionConnection().RegisterMatchMakingMatchedForGodCallback(
        Bind(this, &ZevozIvozAdorividIroz::MatchMakingMatchedForGod));
    SessionMatchmaker().RegisterCallbackForMatchMakeWithMatchIdSuccess(
        Bind(this, &ZevozIvozAdorividIroz::OnMatchFindSuccessfully));
    // AmIGod is read once the prerequisites are met, not when the request is made, so a change in
    // between still decides which search is sent.
    SessionConnection().HandleNakamaActivityPrequesites(
        Bind(this, [this] { Field<data::AmIGod>().value ? RequestMatchAsGameMaster() : RequestMatchAsPlayer(); }));
}

void ZevozIvozAdorividIroz::RequestMatchAsPlayer() {
    // Does not wait for the clock: the search goes out while the server's time may still be on its
    // way.
    SyncTimeIfNeeded();
    SessionMatchmaker().RequestToFindAMatch(StoredMatchSettings());
}

void ZevozIvozAdorividIroz::OnMatchFindSuccessfully() {
    // Bound to this session's matchmaker: a session that ends meanwhile has found nothing.
    realtime::NakamaMatchmaker& matchmaker = SessionMatchmaker();
    // The callback is copied here, so a request made during the delay does not change who gets
    // this report. The match id, by contrast, is read when the delay is over.
    const Action report = Bind(&matchmaker, [&matchmaker, onMatchFound = matchFoundSuccessfullyCallback] {
        Call(onMatchFound, matchmaker.GetCleanedMatchID());
    });
    // Called at once and not with the report, so that its effect already holds while the players
    // gather.
    Call(backButtonDisableCallback);
    foundation::Popups().DelayCall(gatheringSeconds, report);
}

// Moves the game master from one match to the next: it leaves the previous one, waits for the
// reply, then joins. rawData is taken by value because the coroutine can outlast the call that
// started it.
Task<> ZevozIvozAdorividIroz::MatchMakingMatchedForGod(std::string rawData) {
    Log::Info("god raw data ===========> {}", rawData);
    const JsonNode ids = *JsonNode::Parse(rawData);
    const Ref<realtime::NakamaManager> connection = &SessionConnection();
    co_await realtime::Ask(
        [&](auto reply) { connection->GetSocket().LeaveMatch(ids["previous_match_id"].AsString(), reply); });
    // The session may have ended during the wait, so the reference is tested again before the join
    // goes through it.
    if (!connection) co_return;
    co_await connection->Matchmaker().JoinMatchOfID(ids["next_match_id"].AsString(), {});
    Log::Info("god joined in the ====>>>>>>>>> {}", ids["next_match_id"].AsString());
}

void ZevozIvozAdorividIroz::RequestToConnectToNakama(Action doneAction) {
    SessionConnection().HandleNakamaActivityPrequesites(Bind(this, [this, doneAction] {
        SyncTimeIfNeeded();
        Call(doneAction);
    }));
}

void ZevozIvozAdorividIroz::RejoinPreviousMatch(const std::string& matchID, Action onRejoinComplete) {
    // onRejoinComplete hears of success only. After a failure the overlay is taken down here, and
    // the ids go only if the join says so; otherwise the player can try the same match again.
    const auto onComplete = [onRejoinComplete](bool success, bool mustWipeMatchId) {
        if (success) return Call(onRejoinComplete);
        if (mustWipeMatchId) WipeStoredMatchIds();
        data::Overlay().StopShowingLoadingOverlay();
    };
    // matchID is copied, because the caller's string may be gone when the prerequisites are met.
    SessionConnection().HandleNakamaActivityPrequesites([matchID, onComplete] {
        Log::Info("[ RejoinPreviousMatch ] :{}", matchID);
        SessionMatchmaker().JoinMatchOfID(matchID, onComplete);
    });
}

std::string ZevozIvozAdorividIroz::GetMatchId() const {
    return SessionMatchmaker().GetMatchID();
}

// Looks at LastMatchID alone, so a stored friendly or watched match does not count as ongoing.
bool ZevozIvozAdorividIroz::DoesUserHaveOngoingMatchIdCached() const {
    return !Field<data::LastMatchID>().value.empty();
}

void ZevozIvozAdorividIroz::MakeThePlayersPresentationDataReadyForGameplay(
    const std::vector<realtime::RoomPlayerData>& playersData, bool isRejoining) {
    Log::Info("MakeThePlayersPresentationDataReadyForGameplay");
    // Asks for the time even when a difference is already known, unlike the paths through
    // SyncTimeIfNeeded.
    SyncClientServerTime();
    auto& holder = ServiceLocator::Find<DezazMetaGameplayDataHolder>();
    holder.SetIfUserIsRejoining(isRejoining);
    holder.FillIngamePlayerData(playersData);
}

void ZevozIvozAdorividIroz::MakeThePlayersPresentationDataInLobby(const std::string& rawData) {
    ServiceLocator::Find<DezazMetaGameplayDataHolder>().FillLobbyPlayerData(rawData);
}

// Leaves the session standing and calls none of the stored callbacks.
void ZevozIvozAdorividIroz::OnMatchJoinFailureFromMiddleware() {
    Log::Warning("[ZevozIvozAdorividIroz]: Couldn't collect players data from the server");
}

void ZevozIvozAdorividIroz::SyncTimeIfNeeded() {
    // -1 is taken to mean that the clock was never set. A true difference of -1 second looks the
    // same and costs one more request.
    if (server::Utility::GetServerTimeDifferenceInSeconds() == -1) SyncClientServerTime();
}

Task<> ZevozIvozAdorividIroz::SyncClientServerTime() {
    try {
        // Finding the connection, waiting and reading the reply all happen inside the try, because
        // callers drop this task and would not see its error.
        const JsonNode answer = realtime::ReadRemoteReply(co_await SessionConnection().GetCurrentUTCTimeFromServer());
        const std::int64_t serverTime = server::NodeJsonExtention::GetLong(answer, "raw_time");
        if (serverTime > 0) server::Utility::SetServerTime(serverTime);
    } catch (const Error& error) {
        Log::Warning("[ZevozIvozAdorividIroz]: The server's time is not known: {}", error.what());
    }
}

Task<> ZevozIvozAdorividIroz::WaitAndDo(int waitTime, Action action) {
    // Counts from 0 through waitTime: 3 gives four waits of a second, and 0 still gives one. A
    // negative value gives none, and the action runs at once.
    for (int second = 0; second <= waitTime; ++second) co_await Seconds(1);
    Call(action);
}

}  // namespace dezaz::classic
