/*
 * Runs a live match's scene from its creation to the return to the menu. OnCreated builds the
 * local agent and then splits: a fresh player reports that his scene is ready and waits for the
 * start callback, while a returning one fetches the command history and asks for a snapshot. Both
 * paths open the screen through InitializeGameScene, which gives the model its ports, so HasPorts
 * serves throughout as the test for an open screen. A closed socket and a pause both leave through
 * ChangeToMetaSceneAndVipeMatchId, which acts once.
 */
#include "classic/session/GamePlayManager.h"

#include <limits>

#include "classic/commands/CommandInvoker.h"
#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "classic/online/DezazNakamaModel.h"
#include "classic/online/MatchEndNotice.h"
#include "classic/session/MatchScreen.h"
#include "classic/session/MultipleAgentGameplayController.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Log.h"
#include "engine/loop/Application.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "realtime/link/NakamaMatchmaker.h"
#include "realtime/voice/IVoiceChatService.h"

namespace dezaz::classic {
namespace {

realtime::NakamaManager& MatchConnection() {
    return foundation::ServiceLocator::Find<realtime::NakamaManager>();
}

void EndVoiceSession() {
    // Voice is optional: when no service is registered there is nothing to end.
    if (auto* voice = foundation::ServiceLocator::TryFind<realtime::IVoiceChatService>()) voice->KillSession();
}

void ShowOverlayAnew(const char* message) {
    data::Overlay().StopShowingLoadingOverlay();
    data::Overlay().StartShowingLoadingOverlay(message);
}

void ReportEntryCost(Object* sender) {
    using namespace foundation::micro_events;
    auto& cost = data::Field<data::NormalMatchEntryCost>();
    // A stored cost below 1 is replaced in the field before it is reported, so 0 goes out as 100.
    // This only reports the cost and takes no coins itself.
    if (cost.value < 1) cost.SetValue(100);
    foundation::Events().Propagate(ResourceChangedEvent(ResourceFlow::Sink, ResourceCurrencyType::Coin,
                                                        static_cast<float>(cost.value), "Game Start", "Game Start"),
                                   sender);
}

}  // namespace

REFLECT(GamePlayManager, Base(Component), commandInvoker, mainGamePresenterManager)
REFLECT(PhotonGamePlayManager, Base(Component))

void InitializeApplicationSettings() {
    Application& application = Global<Application>();
    application.targetFrameRate = 60;
    application.runInBackground = true;
    application.multiTouchEnabled = false;
    application.screenMaySleep = false;
}

// The action never says that it is done, so it keeps the queue's turn until the scene is left.
void HoldBackMenuPopups() {
    foundation::Popups().EnqueueAction(std::numeric_limits<int>::max(), [](const Action&) {});
}

void GamePlayManager::OnCreated() {
    InitializeApplicationSettings();
    HoldBackMenuPopups();
    MatchConnection().RegisterOnSocketCloseInGameCallback(
        Bind(this, &GamePlayManager::ChangeToMetaSceneAndVipeMatchId));
    const realtime::NakamaMatchPresenceManager& presences = MatchConnection().Presences();
    // Model() reaches through multipleAgent, so nothing that touches the model may come before
    // this assignment.
    multipleAgent = std::make_shared<MultipleAgentGameplayController>(
        presences.GetPlayersInLobbyCount(), presences.GetThisUserID(), presences.GetThisUserAgentStatus());
    Model().SetupCommandInvoker(*commandInvoker);

    DezazNakamaModel& channel = *multipleAgent->GetOnlineMessageTransferrer();
    channel.SetNewHostIdAfterRejoin(presences.GetHostId());
    // Somebody else's return is signalled to this client too, which may not have its screen yet.
    channel.RegisterReadyCallbackForRejoinedPlayer(Bind(this, [this] {
        if (Model().HasPorts()) commandInvoker->SetReadyToExecute();
    }));
    // A fresh player's setup ends here; the rest is for a returning one.
    if (!foundation::ServiceLocator::Find<DezazMetaGameplayDataHolder>().IsUserRejoining()) return AwaitStartSignal();
    // Has to precede Rejoin, which gives up control while it waits for the history. Commands that
    // arrive in the meantime must not run ahead of it.
    Model().StopExecutingCommandsUntilRejoinProcessGotComplete();
    MatchConnection().Matchmaker().SetMatchMakingStatus(realtime::NakamaMatchmakingStatus::Done);
    // Not awaited, so OnCreated returns while the history is still on its way.
    Rejoin();
}

void GamePlayManager::OnStart() {
    // Without an agent Model() can't be called, hence the first test. If the screen has already
    // been opened, the waiting message would only cover it.
    if (multipleAgent && !Model().HasPorts()) ShowOverlayAnew(data::LoadingOverlayMessages::PleaseWait);
}

GameModel& GamePlayManager::Model() const {
    return multipleAgent->GetAgent(0).GetGame();
}

void GamePlayManager::AwaitStartSignal() {
    DezazNakamaModel& channel = *multipleAgent->GetOnlineMessageTransferrer();
    // Registered before the ready signal goes out, so that a start which follows at once finds its
    // callback.
    channel.RegisterStartGameCommandsCallback(Bind(this, &GamePlayManager::SendFirstGameCommand));
    channel.SendMatchState(realtime::opcode::sceneReady, {});
}

// Without the history the snapshot still brings the table.
Task<> GamePlayManager::Rejoin() {
    try {
        const std::vector<std::string> history = co_await MatchConnection().GetCommandHistoryFromServer();
        Model().Strategy().DecodeCommandAndAddToHistory(history);
    } catch (const Error& error) {
        Log::Warning("Command History Received From Server Is Null: {}", error.what());
    }
    // Even if the history is there immediately, the screen is not opened from within OnCreated but
    // at the end of the frame.
    co_await EndOfFrame();
    InitializeGameScene();
    // The callback closes the attempt with a connection notice and keeps the stored match id.
    Model().Strategy().rejoinHandler.RequestGameData([] {
        ShowMatchEndNotice(data::DialogTexts::title_ConnectionProblem, data::DialogTexts::message_ConnectionProblem,
                           StoredMatchId::Keep);
    });
}

// The first command that arrives lowers the overlay.
void GamePlayManager::InitializeGameScene() {
    // With commands already queued the first arrival is past, and an overlay raised now could miss
    // the moment that lowers it.
    if (!Model().commandManager.HasQueuedCommands())
        ShowOverlayAnew(data::LoadingOverlayMessages::GettingGameDataFromServerInProgress);
    OpenMatchScreen(mainGamePresenterManager, GetObject().Parent(), Model());
}

void GamePlayManager::SendFirstGameCommand() {
    // A repeated start signal stops here. Otherwise it would open a second screen, let the host
    // start the game again and report the entry cost twice.
    if (Model().HasPorts()) return;
    InitializeGameScene();
    if (Model().Strategy().AmIHost()) Model().StartGame();
    // Execution is released only after the screen is open, so that the first commands find the
    // ports in place.
    commandInvoker->SetReadyToExecute();
    // The rejoin path doesn't pass here, so a returning player's entry isn't reported a second
    // time.
    ReportEntryCost(this);
}

void GamePlayManager::OnApplicationPause(bool paused) {
    // Coming back to the foreground does nothing, and neither does a pause once the scene change
    // is under way.
    if (!paused || isLeaving_) return;
    if (auto* connection = foundation::ServiceLocator::TryFind<realtime::NakamaManager>()) connection->KillTheSession();
    EndVoiceSession();
    ChangeToMetaSceneAndVipeMatchId(false);
}

void GamePlayManager::ChangeToMetaSceneAndVipeMatchId(bool mustWipeMatchId) {
    // The exchange sets the flag and tests its old value in one step. The first caller therefore
    // decides whether the match id is wiped: after a call with false, a later one with true
    // changes nothing.
    if (std::exchange(isLeaving_, true)) return;
    foundation::SceneController().ChangeSceneToMetaAfterGameplaySession(mustWipeMatchId);
}

void PhotonGamePlayManager::OnApplicationPause(bool paused) {
    if (!paused) return;
    EndVoiceSession();
    foundation::SceneController().ChangeSceneToMetaAfterGameplayPhoton(/*mustWipeMatchId=*/false);
}

}  // namespace dezaz::classic
