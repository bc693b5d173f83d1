/*
 * Connects the socket to the rest of the game: it packs what is sent, unpacks what arrives and
 * decides who gets it. OnReceived offers messages without an envelope to TakeLinkMessage first;
 * the others, and those it does not take, pass NoteStartOrCancel and go to the presenters. A match
 * token stores the ids and loads the match's scene, and losing the link inside that scene leads to
 * the menu. Connects, losses and tokens are also announced as events.
 */
#include "match/link/GameServerClient.h"

#include "data/store/DataFields.h"
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "engine/loop/MainThread.h"
#include "engine/scene/Scene.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/FlagsHolder.h"
#include "match/link/FlowLogger.h"
#include "match/link/PresenterRegistry.h"
#include "match/link/Protocol.h"
#include "match/link/api/LinkEvents.h"
#include "match/link/contract/EndResponses.h"
#include "match/link/contract/StartResponses.h"
#include "match/panels/result/MetaNavigator.h"

namespace dezaz::match {
namespace {

constexpr int connectMilliseconds = 10000;
constexpr int runningMatchesMilliseconds = 7000;

std::string MatchSceneName() {
    return std::string(EnumName(foundation::Scenes::ServerAuthoritativeGameplay));
}

}  // namespace

GameServerClient::GameServerClient() {
    foundation::Events().Register(this);
    Scene::Loaded().Connect(this, &GameServerClient::OnSceneLoaded);
    connection_.received.Connect(this, &GameServerClient::OnReceived);
    connection_.disconnected.Connect(this, &GameServerClient::OnDisconnected);
    connection_.connected.Connect([](const std::string& endpoint) {
        FlowLog().AddLogToState(FlowStep::GameServerSocketConnection, "[Success] connected to server: " + endpoint);
    });
    connection_.failed.Connect([](const std::string& error) {
        FlowLog().AddLogToState(FlowStep::GameServerError, "[Failed] socketError:" + error);
    });
    // The logger may keep this callback longer than the client lives; the test of self then makes
    // the answer false.
    FlowLog().GetGameServerSocketConnection = [self = Ref(this)] { return self && self->IsConnected(); };
}

Task<bool> GameServerClient::ConnectAsync(std::string host, int port, std::string authToken) {
    // An open link is reported as success without a second GameServerSocketConnected event.
    if (IsConnected()) co_return true;
    // The token travels with the connection request itself, not as a first message after it.
    std::string request = Protocol::PackMessage(Message::Bare(AuthInfo{std::move(authToken)}));
    const bool isConnected = co_await connection_.ConnectAsync(host, port, std::move(request), connectMilliseconds);
    if (isConnected) {
        foundation::Events().Propagate(GameServerSocketConnected(), this);
    } else {
        foundation::Events().Propagate(GameServerSocketFailedToConnecte(), this);
    }
    co_return isConnected;
}

// Only names reach the log, here and on receipt: messages hold tokens, roles and what players write.
void GameServerClient::SendDataToServer(const Message& message) {
    connection_.Send(Protocol::PackMessage(message));
    Log::Trace("data has sent to server: {}", message.Name());
}

Task<RunningMatchesResponse> GameServerClient::QueryRunningMatchesAsync(std::string clientId) {
    // A text that is no GUID becomes the zero GUID, so both cases fail the same way below.
    const std::string id = ParseGuid(clientId).value_or(zeroGuid);
    if (id == zeroGuid) throw InvalidGuidException();
    if (!IsConnected()) throw HostUnreachable();

    const OutsideWork work;
    // The fresh promise in runningMatches_ is the one that TakeLinkMessage resolves, and the local
    // copy keeps hold of it. If a second question replaces the member meanwhile, the response goes
    // to the second, and this one ends in its timeout after 7000 ms.
    const Promise<RunningMatchesResponse> answer = runningMatches_ = {};
    SendDataToServer(Message::Bare(QueryForRunningMatches{id}));
    if (!co_await EndsWithin(runningMatchesMilliseconds, answer.GetTask())) throw RequestTimeoutException();
    co_return answer.GetTask().Get();
}

void GameServerClient::OnReceived(const std::string& bytes) {
    const Result<Message> message = Protocol::UnpackMessage(bytes);
    // Only this packet is lost; the link stays open.
    if (!message) return Log::Error("A packet of the game server was dropped: {}", message.Message());

    Log::Trace("get msg from server {0}", message->Name());
    if (FlowLogger& flow = FlowLog(); flow.IsRecording()) {
        flow.AddLogToState(FlowStep::NetworkReceive,
                           Format("packet type: {0}\ndata: {1}", message->Name(), Protocol::PlainJson(*message)));
    }
    RunLoggingFailure([&] {
        // A link message type that comes inside an envelope is not taken here and goes on to the
        // presenters.
        if (message->GetEnvelope() == Envelope::None && TakeLinkMessage(*message)) return;
        NoteStartOrCancel(*message);
        PresenterRegistry::InvokePresenters(*message);
    });
}

// Gives true when the message was used up here, which keeps it from the presenters.
bool GameServerClient::TakeLinkMessage(const Message& message) {
    if (const auto* made = message.As<FakeMatchMade>()) {
        fakeMatchMade.Emit(*made);
    } else if (const auto* running = message.As<RunningMatchesResponse>()) {
        runningMatches_.Resolve(*running);
    } else if (message.As<Pong>()) {
        foundation::Events().Propagate(PongReceivedEvent(), this);
    } else if (const auto* token = message.As<ClientMatchToken>()) {
        EnterMatch(*token);
    } else {
        return false;
    }
    return true;
}

void GameServerClient::NoteStartOrCancel(const Message& message) {
    // Posts the record of an attempt that ended without a game. The checks below then return, as a
    // cancel is no start.
    if (message.As<CancelGameNotification>()) FlowLog().SendAndClearLogs();
    if (!message.As<StartGameSuccessResponseModel>() && !message.As<GameMasterModeStartGameSuccessResponseModel>()) {
        return;
    }
    foundation::Events().Propagate(StartHealthCheckEvent(), this);
    // A start outside the Live envelope closes the record without posting it, and its entries stay
    // until the next ClearLogs.
    if (message.GetEnvelope() != Envelope::Live) return FlowLog().ChangeState(FlowState::Done);
    // Has to come before the send, which moves to Done and would cause this entry to be dropped.
    FlowLog().AddLogToState(FlowStep::GamePlay, "[Success] started game");
    FlowLog().SendAndClearLogs();
}

void GameServerClient::EnterMatch(const ClientMatchToken& token) {
    // Both ids are parsed before anything is changed, so a token with one bad id leaves the
    // current match as it was.
    const std::optional<std::string> match = ParseGuid(token.matchId);
    const std::optional<std::string> client = ParseGuid(token.token);
    if (!match || !client) return Log::Error("A match token was dropped: its ids are no GUIDs");

    foundation::Flags().HasReceivedZuraJoinAblilityData = true;
    // Handlers run before the new ids are set, and a failure in one of them does not keep the
    // scene from loading.
    RunLoggingFailure([this] { foundation::Events().Propagate(ReceivedMatchMadeFromGameServer(), this); });
    matchId = *match;
    clientToken = *client;
    Log::Info("match id from server : {}", matchId);
    // The stored copies are what FlowLogger writes into its document; requests take theirs from
    // the members above.
    data::Field<data::ZuraMatchId>().SetValue(matchId);
    data::Field<data::ClientGuid>().SetValue(clientToken);
    // Must be set before the load: the AFKSocketObserver of the scene being replaced asks for it
    // when destroyed, and would otherwise close the link that the new match needs.
    isEnteringMatch_ = true;
    Scene::Load(MatchSceneName());
}

void GameServerClient::OnSceneLoaded(const std::string& name) {
    // Taking the flag makes only the first scene loaded after a token count; other loads end here.
    if (!std::exchange(isEnteringMatch_, false)) return;
    // Noted before the change, so the entry belongs to the state being left and not to GamePlay.
    FlowLog().AddLogToState(FlowStep::ChangeScene, "[Success] changed scene to " + name);
    FlowLog().ChangeState(FlowState::GamePlay);
}

bool GameServerClient::IsInMatchScene() {
    return Scene::Name() == MatchSceneName();
}

void GameServerClient::OnDisconnected(DisconnectedReason reason) {
    FlowLog().AddLogToState(FlowStep::GameServerDisconnect, Format("[Failed] disconnectInfo: {0}", EnumName(reason)));
    if (IsInMatchScene()) MetaNavigator::NavigateToMeta();
    // The flag is true only for a disconnect that this side asked for; a Timeout or Kicked passes
    // false.
    foundation::Events().Propagate(GameServerSocketDisconnected(reason == DisconnectedReason::UserRequested), this);
}

void GameServerClient::OnEvent(const foundation::GameEvent& event, Object*) {
    // The task is not awaited, so the event returns while the farewell to the server is still
    // under way.
    if (event.Is<ApplicationPausedOnMatchmaking>()) DisconnectAsync();
}

}  // namespace dezaz::match
