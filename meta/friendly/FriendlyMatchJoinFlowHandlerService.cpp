// The lobby's session, the ways it ends, and the return into a running match.
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"

#include "classic/online/CustomMatch.h"
#include "classic/online/LobbyNakamaModel.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "meta/friendly/LobbyRefusals.h"
#include "meta/matchentry/GameplayRequestsAndResponses.h"
#include "meta/matchentry/JoinRequests.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "realtime/link/FriendlyLobbyEvents.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "server/request/Send.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::meta {

using data::Field;
using data::Overlay;
using foundation::ServiceLocator;

namespace {

class FriendlyMatchJoinFlowHandlerService_ServiceInstaller final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override {
        const auto flow = std::make_shared<FriendlyMatchJoinFlowHandlerService>();
        ServiceLocator::Register(flow);
        // The listener list gets a bare pointer while the shared one goes to the locator, so the
        // flow has to stay alive for as long as it is registered here.
        foundation::Events().Register(flow.get());
    }
};

// The two fields are cleared together: with an empty owner AmIOwnerOfALobby() answers false,
// whatever the player's own ID is.
void ForgetLobby() {
    Field<data::LastFriendlyLobbyID>().SetValue("");
    Field<data::LastFriendlyLobbyOwner>().SetValue("");
}

}  // namespace

REGISTER_INSTALLER(FriendlyMatchJoinFlowHandlerService_ServiceInstaller)

FriendlyMatchJoinFlowHandlerService& FriendlyFlow() {
    return ServiceLocator::Find<FriendlyMatchJoinFlowHandlerService>();
}

// The manager is looked up after the new session has been set up, so that session_ is the one
// belonging to it. HasSession() later compares against this very object.
void FriendlyMatchJoinFlowHandlerService::SetUpSession() {
    GameplayPort().SetupANewGameplaySession(/*isFriendly=*/true);
    session_ = &ServiceLocator::Find<realtime::NakamaManager>();
}

// Another feature's new session ends this one unasked.
bool FriendlyMatchJoinFlowHandlerService::HasSession() const {
    // Compares identity, not mere presence: a null session_ and a different manager in the locator
    // both count as having no session.
    return session_ && session_ == ServiceLocator::TryFind<realtime::NakamaManager>();
}

// The callbacks are in place before the connection is requested, so that no early answer finds
// them missing. SetUpSession() has to come first, since the lobby model and the registrations all
// use the session_ that it sets.
void FriendlyMatchJoinFlowHandlerService::PrepareTheGameplayAndRequestToJoinToNakama(Action doneAction) {
    using Flow = FriendlyMatchJoinFlowHandlerService;
    state_ = FriendlyMatchJoinFlowState::WaitingForMatchmakerToFindMatch;
    SetUpSession();
    lobyyNakamaModel = std::make_shared<classic::LobbyNakamaModel>(session_->Presences());
    session_->Presences().RegisterCallBackForMatchPresenceLobbyUpdate(
        Bind(lobyyNakamaModel.get(), &classic::LobbyNakamaModel::MatchPresenceHasBeenUpdatedCallback));
    session_->RegisterMatchDataRetrieveCallback(Bind(this, &Flow::SetRoomData));
    session_->RegisterMatchStartFailedCallback(Bind(this, &Flow::OnMatchFindFail));
    // The owner hears of a loss by this one too: the one for searches would wait until the service is back.
    session_->RegisterOnSocketCloseInLobbyCallback(Bind(this, &Flow::DeleteSession));
    GameplayPort().RequestToConnectToNakama(std::move(doneAction));
}

// The table is set from the lobby's member list; this is the service's own word on who sits at it.
void FriendlyMatchJoinFlowHandlerService::SetRoomData(const std::string& matchData) {
    retrievedRoomData = GetRoomPlayersInfoResponseData::FromRoomData(matchData).roomPlayersProccessedData;
    Log::Info("[MatchJoinFlowHandler]: retrievedRoomData {} players", retrievedRoomData.size());
}

bool FriendlyMatchJoinFlowHandlerService::AmIOwnerOfALobby() {
    // Without the test for an empty owner, a player whose ID is still empty would pass for the
    // owner of no lobby, as two empty strings are equal.
    const std::string& owner = Field<data::LastFriendlyLobbyOwner>().value;
    return !owner.empty() && owner == Field<data::ID>().value;
}

// The custom match leaves while the session still stands, and the pointers are dropped after that.
// If another feature's session has taken the place of this one, nothing is terminated, because
// that would end theirs; only this object's own state is cleared. A second call finds no session
// and does no harm.
void FriendlyMatchJoinFlowHandlerService::LeaveLobby() {
    if (HasSession()) {
        if (customMatch) customMatch->LeaveCustomMatchLobby();
        GameplayPort().TerminateGameplaySession(/*mustWipeMatchId=*/true);
    }
    session_ = nullptr;
    customMatch.reset();
    lobyyNakamaModel.reset();
    ForgetLobby();
}

void FriendlyMatchJoinFlowHandlerService::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<realtime::OnLobbyIsFull>() || event.Is<realtime::OnLobbyNotFound>()) {
        // Unlike interrupted, this code makes IsLobbyOutOfReach() true, so a caller can tell that
        // the same lobby is not worth another try.
        Interrupt(lobby_failures::roomRefused);
    } else if (event.Is<realtime::OnLobbyConnectionProblem>()) {
        Interrupt(lobby_failures::interrupted);
    } else if (event.Is<realtime::OnLobbyClosedEvent>()) {
        // The message speaks of a closing by the owner, so the owner himself is passed over here.
        if (!AmIOwnerOfALobby()) OnLobbyEnded("\nاتاق توسط مدیر گروه بسته شد");
    } else if (event.Is<realtime::OnMatchTerminateEvent>()) {
        OnLobbyEnded("\n زمان اتاق به اتمام رسید ، دوباره تلاش کنید");
    } else if (event.Is<realtime::OnStartMatch>()) {
        // The match scene is a second away, and a cut or a kill may come first.
        Field<data::LastFriendlyMatchID>().SetValue(GameplayPort().GetMatchId());
    } else if (event.Is<foundation::MetaSceneWasLoaded>()) {
        // The stored lobby outlives its match and a kill, and would turn every link away.
        if (!isOnRoad_) ForgetLobby();
    }
}

// The custom match doubles as the sign of being in a lobby. LeaveLobby() resets it, so a second
// ending event shows no second popup, and ChangeSceneToGameScene() does so too, so an event that
// comes later, during the match, is ignored.
void FriendlyMatchJoinFlowHandlerService::OnLobbyEnded(const char* message) {
    if (!customMatch) return;
    // The popup table has an empty entry for this code, so the road's own failure adds nothing to
    // the message shown below.
    Interrupt(lobby_failures::interrupted);
    LeaveLobby();
    Overlay().StopShowingLoadingOverlay();
    foundation::Popups().CloseAllPopups();
    data::OpenMessagePopup().Setup("پیغام سیستم", message, "باشه");
}

void FriendlyMatchJoinFlowHandlerService::OnMatchFindFail(const std::string& source) {
    Log::Error("[MatchJoinFlowHandler]: The friendly match could not start");
    Interrupt(lobby_failures::interrupted);
    LeaveLobby();
    Overlay().StopShowingLoadingOverlay();
    // Old popups are closed before the failure is shown, or its message would be closed along with
    // them.
    foundation::Popups().CloseAllPopups();
    ShowStartFailure(source, [] { foundation::Events().Propagate(foundation::ReturnToHomeEvent(), nullptr); });
}

Task<> FriendlyMatchJoinFlowHandlerService::DeleteSession() {
    Log::Info("RetryFindMatch Friendly match");
    // Copied out before LeaveLobby(), which terminates the session with the order to wipe the
    // match id. It is written back below, so a match that had already started can still be
    // rejoined.
    const std::string startedMatch = Field<data::LastFriendlyMatchID>().value;
    Interrupt(lobby_failures::noConnection);
    LeaveLobby();
    // On the road into a lobby the interruption has already set noConnection as the outcome, so
    // the menu is not reloaded and no popup is opened from here.
    if (isOnRoad_) co_return;
    // The new menu takes the player back into it.
    Field<data::LastFriendlyMatchID>().SetValue(startedMatch);
    Overlay().StopShowingLoadingOverlay();
    // The failure is shown after the reload, so that it opens over the new menu. With a started
    // match nothing is shown, because the player is on the way back into it.
    co_await ReloadMenu();
    if (startedMatch.empty()) ShowLobbyFailure(lobby_failures::noConnection);
}

// Hands the session over instead of ending it: the references are dropped without
// LeaveCustomMatchLobby() or TerminateGameplaySession(), which LeaveLobby() would call. Since
// session_ is null afterwards, a second call returns at the first line.
void FriendlyMatchJoinFlowHandlerService::ChangeSceneToGameScene() {
    if (!HasSession()) return;
    Log::Info("[MatchJoinFlowHandler]: ChangeToGameplayScene");
    social::SocialSocket().DisconnectSocket();
    session_->UnRegisterMatchDataRetrieveCallback();
    // A late start failure must not reach OnMatchFindFail() any more, for it would close the
    // popups and report a failure over the match scene.
    session_->UnRegisterMatchStartFailedCallback();
    session_ = nullptr;
    customMatch.reset();
    lobyyNakamaModel.reset();
    LeaveMenuFor(foundation::Scenes::VezaRizerEzidodOder);
}

// Runs exactly one of the two actions. Without a stored match no request is sent, and if the match
// types cannot be fetched the stored id is kept for a later try.
Task<> FriendlyMatchJoinFlowHandlerService::CheckIfCanUserRejoinAFriendlyMatch(Action onAllowed, Action onNotAllowed) {
    const std::string matchId = BackendMatchId(Field<data::LastFriendlyMatchID>().value);
    if (matchId.empty() || !co_await GetFriendlyMatchTypes()) co_return Call(onNotAllowed);
    const auto reply = co_await server::Send<CanRejoinRequest>(matchId);
    // The stored id is wiped when the backend answered no, either in a reply without canJoin or in
    // a failure whose body can be read. A failure that LobbyRefusal() turns into noConnection says
    // nothing about the match, so the id stays.
    if (!reply || !reply->canJoin) {
        // A match that nobody was asked about may still run.
        if (reply || LobbyRefusal(reply.GetFailure()).message != lobby_failures::noConnection)
            Field<data::LastFriendlyMatchID>().SetValue("");
        co_return Call(onNotAllowed);
    }
    // Stored before onAllowed runs, so that a rejoin begun there finds the servers. The overlay is
    // taken down on this way out only; the refusals above leave it as it is.
    reply->servers.Store();
    Overlay().StopShowingLoadingOverlay();
    Call(onAllowed);
}

// Sets up the session alone: a rejoin gets no lobby model, no lobby callbacks and no request to
// connect from here.
void FriendlyMatchJoinFlowHandlerService::PrepareTheGameplayToRejoin() {
    SetUpSession();
}

void FriendlyMatchJoinFlowHandlerService::RejoinPreviousFriendlyMatch(Action onRejoinComplete, Action onRejoinFail) {
    // Passed on as it is stored, unlike in the check above, which puts it through BackendMatchId()
    // for its request.
    const std::string matchId = Field<data::LastFriendlyMatchID>().value;
    // A friendly session addresses its messages to this room.
    Field<data::LastFriendlyRoomName>().SetValue(matchId);
    RejoinClassicMatch(matchId, std::move(onRejoinComplete), std::move(onRejoinFail));
}

}  // namespace dezaz::meta
