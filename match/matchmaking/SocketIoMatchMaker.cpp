/*
 * Runs a search for a match through the backend's requests and a Socket.IO lobby. Join ends the
 * former search, connects the lobby and the game server, asks the backend for a ticket and
 * announces it in the lobby; joined_match then shows the page, and match_made ends the search and
 * starts a watch for the scene change. Leave is the common way out. It cancels the token of the
 * search, which the coroutines check after their waits, so that an old search cannot touch the
 * state of a newer one.
 */
#include "match/matchmaking/SocketIoMatchMaker.h"

#include "data/analytics/dispatch/AnalyticsSdks.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/net/http/Url.h"
#include "engine/net/socketio/SocketIoManager.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/app/GameMicroEvent.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "match/link/FlowLogger.h"
#include "match/link/api/GameServerConnectionService.h"
#include "match/link/api/GameServerSocketReconnectionService.h"
#include "match/link/api/LinkEvents.h"
#include "match/matchmaking/MatchMakingPage.h"
#include "match/panels/result/MetaNavigator.h"
#include "meta/matchentry/MatchTypeDataProviderService.h"

namespace dezaz::match {
namespace {

using foundation::ServiceLocator;
namespace DialogTexts = data::DialogTexts;

// Counts fresh sockets. Each of them also has its own reconnection attempts from the settings.
constexpr int lobbyConnectTries = 3;

struct MatchMadeEvent final : foundation::GameMicroEvent, foundation::ICustomDesignAnalytics {
    using ICustomDesignAnalytics::ICustomDesignAnalytics;
};
REFLECT(MatchMadeEvent, FullName("Features.Global.MicroEvents.MatchMadeEvent"))

void ReportMatchMade() {
    // The event's text is the match type and the cost joined by a colon, so a type "classic" with
    // a discount gives "classic:WithDiscountedEntryCost".
    const std::string& type = data::Field<data::DesiredMatchTypeName>().value;
    const bool isDiscounted = ServiceLocator::Find<meta::MatchTypeDataProviderService>().GetDiscount(type).IsActive();
    const char* cost = isDiscounted ? "WithDiscountedEntryCost" : "WithoutDiscountedEntryCost";
    foundation::Events().Propagate(MatchMadeEvent(Format("{}:{}", type, cost)), nullptr);
}

void TellConnectionProblem() {
    data::OpenMessagePopup().Setup(DialogTexts::title_internetIsntConnected,
                                   DialogTexts::message_internetIsntConnected);
}

}  // namespace

SocketIoMatchMaker::SocketIoMatchMaker(Ref<MatchMakingPage> page) : page_(std::move(page)) {
    foundation::Events().Register(this);
    // The log keeps this callback and may call it after the matchmaker has ended, so the reference
    // is tested first.
    FlowLog().GetMatchMakerSocketConnection = [self = Ref(this)] { return self && self->IsConnected(); };
}

// Defined here because destroying lobby_ needs the complete SocketIoManager.
SocketIoMatchMaker::~SocketIoMatchMaker() = default;

bool SocketIoMatchMaker::IsConnected() const {
    return socket_ && socket_->IsConnected();
}

Task<> SocketIoMatchMaker::Join(std::string matchType, std::string userInGameType) {
    FlowLog().ClearLogs();
    FlowLog().ChangeState(FlowState::RequestJoinMatch);
    // Stops the scene watch of an earlier match, which would otherwise send the player home in the
    // middle of the new search. Leave does not touch join_, so it has to be done here.
    std::exchange(join_, {}).Cancel();
    const Task<> left = Leave();
    // Taken after Leave, which cancels the old source and puts a new one in its place. A token
    // taken before would be cancelled from the start.
    const CancellationToken search = search_.Token();
    // A leave that reached the backend after the join would take the player out again.
    co_await left;
    if (search.IsCancelled() || !co_await ConnectSockets(search)) co_return;

    try {
        co_await EnterLobby(matchType, userInGameType, search);
    } catch (const Cancelled&) {
    } catch (const AlreadyInMatchException& failure) {
        if (search.IsCancelled()) co_return;
        FlowLog().AddFailure(FlowStep::JoinRequest, "already in match", failure.what());
        Log::Warning("[SocketIO_Matchmaker] {}", failure.what());
        Leave();
        foundation::Popups().CloseAllPopups();
    } catch (const std::exception& failure) {
        // Without this check the late failure of an old search would call Leave and so cancel the
        // search that replaced it.
        if (search.IsCancelled()) co_return;
        FlowLog().AddFailure(FlowStep::JoinRequest, "request failed", failure.what());
        Leave();
        TellConnectionProblem();
    }
}

// Returns true only when both connections stand and the search is still wanted. The lobby comes
// first; the game server is asked to reconnect only if its socket is down.
Task<bool> SocketIoMatchMaker::ConnectSockets(CancellationToken search) {
    for (int tries = 0; tries < lobbyConnectTries && !IsConnected(); ++tries) {
        co_await ConnectLobby();
        // Leave resolves a pending try with false, so the loop has to look here before it opens
        // another socket.
        if (search.IsCancelled()) co_return false;
    }
    if (!IsConnected()) {
        FlowLog().AddLogToState(FlowStep::MatchMakerSocketConnection, "[Failed] cant connect to match maker socket");
        lobby_.reset();
        TellConnectionProblem();
        co_return false;
    }
    FlowLog().AddLogToState(FlowStep::MatchMakerSocketConnection, "[Success] connected to match maker socket");

    auto& link = ServiceLocator::Find<GameServerSocketReconnectionService>();
    try {
        if (!link.IsSocketConnected()) co_await link.Reconnect();
    } catch (const ReconnectionFailedException& failure) {
        // A cancelled search ends without a popup, and lobby_ is left alone because it may belong
        // to a newer search by now.
        if (search.IsCancelled()) co_return false;
        FlowLog().AddFailure(FlowStep::GameServerSocketConnection, "cant connect to GameServer socket", failure.what());
        lobby_.reset();
        TellConnectionProblem();
        co_return false;
    }
    FlowLog().AddLogToState(FlowStep::GameServerSocketConnection, "[Success] connected to game server socket");
    // The player may have left while the game server was reconnecting.
    co_return !search.IsCancelled();
}

// Every try has a new socket, with the address and the token of the moment.
Task<bool> SocketIoMatchMaker::ConnectLobby() {
    Log::Info("[SocketIO_Matchmaker] connecting...");
    const std::string& address = data::Field<data::MatchmakerSocketUrl>().value;
    const std::optional<Url> url = Url::Parse(address);
    // An address that cannot be parsed counts as a failed try, and the caller ends with the
    // connection message.
    if (!url) co_return false;

    lobby_ = std::make_unique<SocketIoManager>(
        address,
        SocketIoOptions{.headers = {{"authorization", data::Field<data::AccessToken>().value}},
                        .reconnectionAttempts = data::Field<data::MatchmakerReconnectAttemptsSocket>().value,
                        .reconnectionDelayMilliseconds = data::Field<data::MatchmakerReconnectDelaySocket>().value});
    // The path of the address picks the Socket.IO namespace: an address ending in "/lobby" opens
    // "/lobby", and one without a path opens the default "/".
    socket_ = &lobby_->GetSocket(url->path.empty() ? "/" : url->path);
    ListenToLobby();
    const OutsideWork work;
    // Each try gets a new promise. It is resolved by the first of three: the socket connects, the
    // socket fails, or Leave is called.
    co_return co_await connecting_.emplace().GetTask();
}

void SocketIoMatchMaker::ListenToLobby() {
    socket_->connected.Connect([this] {
        FlowLog().AddLogToState(FlowStep::MatchMakerSocketConnectedEvent, "[Success] connected to matchmaking socket");
        connecting_->Resolve(true);
    });
    socket_->connectFailed.Connect(
        [this](const std::string& error) { OnSocketLost(FlowStep::MatchMakerSocketErrorEvent, error); });
    socket_->disconnected.Connect(
        [this](const std::string& reason) { OnSocketLost(FlowStep::MatchMakerSocketDisconnectEvent, reason); });

    socket_->On("joined_match", Bind(this, &SocketIoMatchMaker::OnJoined));
    // This message has its list under "player", while the one for leaving has it under "players".
    socket_->On("user_joined_lobby", [this](const SocketIoEvent& event) {
        OnLobbyChanged(FlowStep::UserJoinedLobbyEvent, "joined", event.Argument()["player"], event);
    });
    socket_->On("user_left_lobby", [this](const SocketIoEvent& event) {
        OnLobbyChanged(FlowStep::UserLeftLobbyEvent, "left", event.Argument()["players"], event);
    });
    // Both names lead to one handler. If both arrive, the second finds the ticket cleared and
    // stops there.
    for (const char* name : {"match_made", "match_made_broadcast"}) {
        socket_->On(name, [this](const SocketIoEvent& event) { OnMatchMade(event.arguments.Dump()); });
    }
}

Task<> SocketIoMatchMaker::EnterLobby(std::string matchType, std::string userInGameType, CancellationToken search) {
    // Set before the first request, so that losing either connection from here on ends the search
    // with a message.
    inMatchMaking_ = true;
    const int typeId = co_await MatchMakingRequests::GetMatchTypeId(matchType);
    // Checked before matchTypeId_ is written, so that a search already left does not change the
    // type that the next leave request names.
    search.ThrowIfCancelled();
    matchTypeId_ = typeId;
    const int version = ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetZuraMatchmakingVersion();
    JoinMatchMakingResponse response = co_await MatchMakingRequests::Join(userInGameType, typeId, version);
    search.ThrowIfCancelled();

    // A failure here reaches Join as an ordinary exception, which leaves again and shows the
    // connection message.
    Expect(IsConnected(), "The lobby's socket is closed");
    // Stored only now, because a ticket that is not empty is what makes OnMatchMade accept a
    // match.
    response_ = std::move(response);
    socket_->Emit("join_match_make_lobby", {JsonNode{{"match_uuid", response_.ticket}}});
    // Held until joined_match arrives or the search is left.
    awaitingLobby_.emplace();
    FlowLog().SetMatchTicket(response_.ticket);
    FlowLog().AddLogToState(FlowStep::JoinRequest, "[Success] successfully send request to join matchmaker");
    // Not awaited: it runs beside the search and ends with its token. The time spent on connecting
    // and on the requests is not counted.
    WatchDeadline(search);
}

// Ends the search on this side at once and returns the task of the backend's request, which Join
// waits for. It may be called when no search is running; the backend is asked all the same.
Task<> SocketIoMatchMaker::Leave() {
    // Comes before the promise is resolved below, so that a connect loop woken by it already sees
    // its search cancelled. The new source serves the next search.
    std::exchange(search_, {}).Cancel();
    inMatchMaking_ = false;
    response_ = {};
    awaitingLobby_.reset();
    if (connecting_) connecting_->Resolve(false);
    lobby_.reset();
    page_->StopFillingPoolPlayers();
    // While one leave request is under way, further calls share its task and send no second one.
    if (leaving_.IsDone()) leaving_ = SendLeaveRequest();
    return leaving_;
}

Task<> SocketIoMatchMaker::SendLeaveRequest() {
    try {
        // Before this matchmaker has learned a type, as when the menu has just started, the stored
        // type id is used.
        co_await MatchMakingRequests::Leave(matchTypeId_.value_or(data::Field<data::ZuraMatchTypeId>().value));
    } catch (const std::exception& failure) {
        // The failure stops here, so a Join that waits for the leave goes on regardless.
        Log::Warning("[SocketIO_Matchmaker] Leaving has failed: {}", failure.what());
    }
}

void SocketIoMatchMaker::OnJoined(const SocketIoEvent& event) {
    awaitingLobby_.reset();
    FlowLog().AddLogToState(FlowStep::MatchMakerSocketJoinedMatchEvent,
                            "[Success] joined matchmaking\n[Socket Message] " + event.arguments.Dump());
    FlowLog().ChangeState(FlowState::MatchMaking);
    page_->Present();
    // The game master's count starts from the reply's "player" list and then grows by made-up
    // steps. The others see the size of "players" until the lobby reports a change.
    if (response_.userLabel == "god") return page_->ContinueFillingPoolPlayers(response_.player.size());
    page_->UpdateInPoolPlayers(response_.playersId.size());
}

void SocketIoMatchMaker::OnLobbyChanged(FlowStep step, std::string_view what, const JsonNode& players,
                                        const SocketIoEvent& event) {
    FlowLog().AddLogToState(step, Format("[Success] user {} lobby\n[Socket Message] {}", what, event.arguments.Dump()));
    // For the game master the made-up count is running, and a real one would make the number jump.
    if (response_.userLabel != "god") page_->UpdateInPoolPlayers(PlayerList(players).size());
}

// The lobby and the game server both tell; the first one counts. A room's match comes without a search.
void SocketIoMatchMaker::OnMatchMade(const std::string& payload) {
    // A copy, because Leave clears response_ and the ticket is still needed after it.
    const std::string ticket = response_.ticket;
    FlowLog().AddLogToState(FlowStep::MatchMadeEvent,
                            Format("[Success] Received matchmade\n[Socket Message] {0}\n[HasReceivedMatchMade] "
                                   "{1}\n[HasChangeToGameScene] {1}",
                                   payload, ticket.empty() ? "True" : "False"));
    if (ticket.empty()) return;

    Leave();
    // Uses join_ and not search_, so the watch outlives the Leave above and later ones. A new Join
    // stops it.
    WatchSceneChange(join_.Token());
    page_->PresentLeaveMatchmakingButton(false);
    // A ticket that is no GUID is not passed on as the match's id.
    if (ParseGuid(ticket)) ServiceLocator::Find<GameServerConnectionService>().SetMatchId(ticket);
}

void SocketIoMatchMaker::OnSocketLost(FlowStep step, const std::string& reason) {
    FlowLog().AddLogToState(step, "[Failed] disconnected from match maker socket\n[Reason] " + reason);
    // If the promise was still open, this was a failed try to connect, and ConnectSockets decides
    // what follows. After that, a loss matters only during a search.
    if (connecting_->Resolve(false) || !inMatchMaking_) return;
    Leave();
    TellAndGoHome(DialogTexts::title_SocketDisconnectInMatchMaking, DialogTexts::message_SocketDisconnectInMatchMaking);
}

void SocketIoMatchMaker::OnLinkLost() {
    // Once a match is made, Leave has cleared the flag, so a loss of the link after that is not
    // handled here.
    if (!inMatchMaking_) return;
    Leave();
    data::OpenBlockingMessagePopup().Setup({.Title = DialogTexts::title_SocketDisconnectInMatchMaking,
                                            .Content = DialogTexts::message_SocketDisconnectInMatchMaking,
                                            .ConfirmButtonAction = MetaNavigator::NavigateToMeta});
}

void SocketIoMatchMaker::OnApplicationPause() {
    FlowLog().AddLogToState(FlowStep::ApplicationPause, "[Failed] matchmaking appPause");
    FlowLog().SendAndClearLogs();
    // Has to come before Leave, which clears the flag it asks for.
    if (inMatchMaking_) GoHome();
    Leave();
}

void SocketIoMatchMaker::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<ApplicationPausedOnMatchmaking>()) {
        OnApplicationPause();
    } else if (const auto* loss = event.As<GameServerSocketDisconnected>(); loss && !loss->wasAsked) {
        OnLinkLost();
    } else if (event.Is<ReceivedMatchMadeFromGameServer>()) {
        // Reported for the game server's message only, so the lobby's message about the same match
        // does not count it twice. A room's match is counted too, although OnMatchMade then stops
        // at the empty ticket.
        RunLoggingFailure(ReportMatchMade);
        OnMatchMade("");
    }
}

Task<> SocketIoMatchMaker::WatchDeadline(CancellationToken search) {
    // The setting is in minutes and the delay in milliseconds, less two seconds: a value of 5
    // gives 300000 - 2000 = 298000.
    co_await RealDelay(data::Field<data::MatchmakerTimeout>().value * 60'000 - 2000, search);
    Log::Info("[SocketIO_Matchmaker] matchmaker timeout");
    FlowLog().AddLogToState(FlowStep::MatchMakingTimeout, "[Failed] matchmaking timeout");
    // The logs go out before Leave and the popup, so they end with the timeout.
    FlowLog().SendAndClearLogs();
    Leave();
    TellAndGoHome(DialogTexts::title_MatchmakingTookTooLong, DialogTexts::message_MatchmakingTookTooLong);
}

// When the match's scene comes, this ends with the menu's.
Task<> SocketIoMatchMaker::WatchSceneChange(CancellationToken join) {
    const float seconds = data::Field<data::FailedMatchmakingTimeoutDuration>().value;
    // This setting is in seconds and may have a fraction: 7.5 becomes 7500 milliseconds.
    co_await RealDelay(static_cast<int>(seconds * 1000), join);
    Log::Warning("{0} seconds passed after match_made, but scene not changed.", seconds);
    FlowLog().AddLogToState(FlowStep::ChangeScene, "[Failed] failed to change scene to serverauthoritativegameplay");
    // Reads the flag and clears it in one step, so the error is sent once for each time the flag
    // was set.
    if (std::exchange(foundation::Flags().HasReceivedZuraJoinAblilityData, false)) {
        data::Analytics().gameAnalytics->NewErrorEvent(
            "Error",
            "Client gets match made packet and its data but changing scene to gameplay faced with timeout problem");
    }
    FlowLog().SendAndClearLogs();
    Leave();
    ServiceLocator::Find<GameServerConnectionService>().DisconnectAsync();
    TellAndGoHome(DialogTexts::title_matchNotSetup, DialogTexts::message_matchNotSetup);
}

// Callers leave the search first; this only clears the screen, tells the reason and takes the
// player home once he confirms.
void SocketIoMatchMaker::TellAndGoHome(const char* title, const char* content) {
    // The question whether to leave may be open.
    foundation::Popups().CloseAllPopups();
    data::OpenBlockingMessagePopup().Setup(
        {.Title = title, .Content = content, .ConfirmButtonAction = Bind(this, &SocketIoMatchMaker::GoHome)});
}

void SocketIoMatchMaker::GoHome() {
    // Stops the page's clock and brings back the menu's music before the navigation. If the wait
    // is already over, it does nothing.
    page_->EndWaiting();
    foundation::SceneController().ChangeMetaNavigationToHome(false, false);
}

}  // namespace dezaz::match
