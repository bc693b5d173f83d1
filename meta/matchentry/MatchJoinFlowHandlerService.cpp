// The search, the return, and the step into the match.
#include "meta/matchentry/MatchJoinFlowHandlerService.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/sound/AudioManager.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/scene/Scene.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "meta/matchentry/GameplayRequestsAndResponses.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchmaker.h"
#include "server/support/Utility.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::meta {

using data::Field;
using foundation::ServiceLocator;

namespace {

// A class of its own, so that the locator cannot take the game master's flow for it.
class OrdinaryMatchJoinFlow final : public MatchJoinFlowHandlerService {};

std::string CalculateMatchMakedCount() {
    auto& counter = Field<data::MatchCounterInSession>();
    // The label goes by the value after the increment: a counter at -1 becomes 0 and gives
    // "1TimeInSession", one at 0 becomes 1 and gives "2TimeInSession".
    counter.SetValue(counter.value + 1);
    return counter.value <= 0 ? "1TimeInSession" : counter.value == 1 ? "2TimeInSession" : "3OrMoreTimeInSession";
}

std::string CalculateTimeSpanRange(std::int64_t seconds) {
    constexpr std::pair<int, const char*> ranges[] = {{15, "Under15Seconds"},
                                                      {30, "Between15And30Seconds"},
                                                      {60, "Between30And60Seconds"},
                                                      {120, "Between1And2Minutes"},
                                                      {300, "Between2And5Minutes"}};
    // Each bound is exclusive and the table must stay in ascending order, since the first match
    // wins: 14 seconds is "Under15Seconds", 15 falls into the next range, and 300 passes them all.
    for (const auto& [end, label] : ranges) {
        if (seconds < end) return label;
    }
    return "MoreThan5Minutes";
}

}  // namespace

void LeaveMenuFor(foundation::Scenes scene) {
    ServiceLocator::Find<data::AudioManager>().StopMusic(0);
    foundation::Popups().CloseAllClosablePopup();
    // Static state outlives the scene, so without this the next visit to the menu would begin with
    // the old pages.
    foundation::PagesHolderAndNavigator::ResetStaticState();
    // The enumerator's name is the name of the scene, so renaming one without the other breaks the
    // loading.
    Scene::Load(std::string(EnumName(scene)));
}

Task<> ReloadMenu() {
    foundation::Popups().CloseAllClosablePopup();
    foundation::SceneController().RequestToChangeSceneToMeta(false);
    // A fixed pause after the request, not a signal that the menu has finished loading.
    // RetryFindMatch relies on it before opening its message.
    co_await Seconds(0.5);
}

void RejoinClassicMatch(const std::string& matchId, Action onRejoinComplete, Action onRejoinFail) {
    const auto onPlayers = [onRejoinComplete](const std::vector<realtime::RoomPlayerData>& players) {
        GameplayPort().MakeThePlayersPresentationDataReadyForGameplay(players, true);
        Call(onRejoinComplete);
    };
    const auto onFail = [onRejoinFail] {
        GameplayPort().OnMatchJoinFailureFromMiddleware();
        Call(onRejoinFail);
    };
    // The port gets the id as it was stored, while the backend is asked with the form that
    // BackendMatchId makes of it. Only when the port has rejoined are the players fetched, and
    // only with their data at hand does onRejoinComplete run.
    GameplayPort().RejoinPreviousMatch(
        matchId, [=] { GameplayRequestsAndResponses::GetRoomPlayersData(BackendMatchId(matchId), onPlayers, onFail); });
}

PLAIN_INSTALLER(MatchJoinFlowHandlerService_ServiceInstaller, OrdinaryMatchJoinFlow)

MatchJoinFlowHandlerService& OrdinaryJoinFlow() {
    return ServiceLocator::Find<OrdinaryMatchJoinFlow>();
}

realtime::AbstractMetaGameplayPort& GameplayPort() {
    return ServiceLocator::Find<realtime::AbstractMetaGameplayPort>();
}

bool MatchJoinFlowHandlerService::CheckIfUserHasHadOngoingMatch() {
    return GameplayPort().DoesUserHaveOngoingMatchIdCached();
}

void MatchJoinFlowHandlerService::PrepareTheGameplayAndRequestToFindMatch(SearchListener listener) {
    // Must come before the callbacks below are built: it sets listener_ and the search number that
    // DuringSearch captures.
    BeginSearch(std::move(listener));
    GameplayPort().RequestToFindMatch([found = DuringSearch([this] { OnMatchFindSuccessfully(); })](auto&) { found(); },
                                      DuringSearch(listener_.onDisableBackButton));
}

void MatchJoinFlowHandlerService::BeginSearch(SearchListener listener) {
    // Advancing the number first silences the callbacks of an earlier search before its listener
    // is replaced.
    ++searchNumber_;
    listener_ = std::move(listener);
    // Otherwise the players of the previous match could pass for those of this one if no new data
    // arrives.
    retrievedRoomData.reset();
    matchJoinFlowState = MatchJoinFlowState::WaitingForMatchmakerToFindMatch;
    GameplayPort().SetupANewGameplaySession(false);

    auto& connection = ServiceLocator::Find<realtime::NakamaManager>();
    const Action fail = DuringSearch([this] { OnMatchFindFail(std::string(realtime::NakamaManager::failureTag)); });
    connection.RegisterMatchDataRetrieveCallback(Bind(this, &MatchJoinFlowHandlerService::SetRoomData));
    connection.RegisterMatchStartFailedCallback([fail](const std::string&) { fail(); });
    connection.RegisterMatchMakingTimeOutForGodCallback(fail);
    // A waiting game master holds no ticket, and a matched player no longer does; their loss is the same.
    const Action retry = DuringSearch([this] { RetryFindMatch(); });
    connection.RegisterOnSocketCloseInMatchmakingCallback(retry);
    connection.RegisterOnSocketCloseInLobbyCallback(retry);
    connection.RegisterOnSocketCloseInGameCallback([retry](bool) { retry(); });
}

// Ties an action to the search that is running when it is wrapped. An action wrapped during search
// 4 does nothing once searchNumber_ is 5, so ending a search takes no more than advancing the
// number; the callbacks need not be unregistered.
Action MatchJoinFlowHandlerService::DuringSearch(Action action) {
    return Bind(this, [this, number = searchNumber_, action = std::move(action)] {
        if (number == searchNumber_) Call(action);
    });
}

void MatchJoinFlowHandlerService::SetRoomData(const std::string& matchData) {
    retrievedRoomData = GetRoomPlayersInfoResponseData::FromRoomData(matchData).roomPlayersProccessedData;
}

void MatchJoinFlowHandlerService::OnMatchFindSuccessfully() {
    namespace events = foundation::micro_events;
    matchJoinFlowState = MatchJoinFlowState::WaitingForMiddlewareToGiveUserData;
    foundation::Events().Propagate(events::MatchmakingSuccessful(), this);
    foundation::Events().Propagate(events::MatchMakedInSession(CalculateMatchMakedCount()), this);
    // EndSearchClock also stamps the end of the search into the data store, so it should run once
    // per match found.
    foundation::Events().Propagate(events::MatchmakingSuccessfulWithSpentTime(EndSearchClock()), this);
    // The room data comes through a separate callback, SetRoomData, and has to be there by now.
    // Without it the players cannot be presented, so the session is reported as failed and the
    // listener gets "mw" as the source.
    if (!retrievedRoomData) {
        GameplayPort().OnMatchJoinFailureFromMiddleware();
        return OnMatchFindFail("mw");
    }
    GameplayPort().MakeThePlayersPresentationDataReadyForGameplay(*retrievedRoomData, false);
    matchJoinFlowState = MatchJoinFlowState::ReadyToEnterTheMatch;
    Call(listener_.onFound);
}

// A match that could not start is still reported as made six seconds later, which must not bring a second message.
void MatchJoinFlowHandlerService::OnMatchFindFail(const std::string& source) {
    ++searchNumber_;
    Call(listener_.onFailed, source);
}

// Does not search again, whatever its name says: it ends the session, returns to the menu and
// tells the player that the connection broke. Ending the flow first makes the other socket
// callbacks stale, so a second close cannot reload the menu again.
Task<> MatchJoinFlowHandlerService::RetryFindMatch() {
    TerminateMatchJoinFlow();
    co_await ReloadMenu();
    data::OpenMessagePopup().Setup(data::DialogTexts::title_SocketDisconnectInMatchMaking,
                                   data::DialogTexts::message_SocketDisconnectInMatchMaking);
}

void MatchJoinFlowHandlerService::TerminateMatchJoinFlow() {
    ++searchNumber_;
    GameplayPort().TerminateGameplaySession(true);
}

std::string MatchJoinFlowHandlerService::EndSearchClock() {
    Field<data::EndMatchmakingTick>().SetValue(server::Utility::GetCurrentUnixTime());
    // A start at 1000 and an end at 1042 give 42 seconds, hence "Between30And60Seconds". The end
    // is widened to 64 bits before the subtraction.
    return CalculateTimeSpanRange(std::int64_t{Field<data::EndMatchmakingTick>().value} -
                                  Field<data::StartMatchmakingTick>().value);
}

void MatchJoinFlowHandlerService::PrepareTheGameplayToRejoin() {
    GameplayPort().SetupANewGameplaySession(false);
}

void MatchJoinFlowHandlerService::RejoinPreviousMatch(Action onRejoinComplete, Action onRejoinFail) {
    // The state changes before the caller is told, so onRejoinComplete already sees
    // ReadyToEnterTheMatch.
    const auto onReady = [this, onRejoinComplete] {
        matchJoinFlowState = MatchJoinFlowState::ReadyToEnterTheMatch;
        Call(onRejoinComplete);
    };
    RejoinClassicMatch(Field<data::LastMatchID>().value, Bind(this, onReady), std::move(onRejoinFail));
}

void MatchJoinFlowHandlerService::AbandonRejoin() {
    GameplayPort().TerminateGameplaySession(false);
}

void MatchJoinFlowHandlerService::ChangeToGameplayScene() {
    // The search ends here. Its socket callbacks stay registered during the match, and with the
    // old number a connection lost in the game would call RetryFindMatch and throw the player back
    // to the menu.
    ++searchNumber_;
    // Kept for a later return: CheckIfCanUserCanRejoinAMatch asks the backend about this id.
    Field<data::LastMatchID>().SetValue(GameplayPort().GetMatchId());
    // A game master and a returning player came by the match's id, which the matchmaker does not count as found.
    ServiceLocator::Find<realtime::NakamaMatchmaker>().SetMatchMakingStatus(realtime::NakamaMatchmakingStatus::Done);
    LeaveMenuFor(foundation::Scenes::VezaRizerEzidodOder);
}

void MatchJoinFlowHandlerService::ChangeToPhotonGameplayScene(const std::string& matchId) {
    // Friendly matches keep their id in a field of their own, so LastMatchID and the classic
    // rejoin stay untouched.
    Field<data::LastFriendlyMatchID>().SetValue(matchId);
    social::SocialSocket().DisconnectSocket();
    LeaveMenuFor(foundation::Scenes::VeviVirezUrizudAdar);
}

}  // namespace dezaz::meta
