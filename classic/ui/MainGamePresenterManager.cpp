// Set-up, timed steps and waits.

#include "classic/ui/MainGamePresenterManager.h"

#include "classic/agents/HostTimer.h"
#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/boards/RoleCardPresenterController.h"
#include "classic/boards/WizardCursedPresenter.h"
#include "classic/boards/emotes/EmoteMotionPresenter.h"
#include "classic/boards/options/PlayerGunContent.h"
#include "classic/boards/options/PlayerOptionContents.h"
#include "classic/gamemaster/MainGodPanelPresenter.h"
#include "classic/lastmove/LastMoveCardPresenterController.h"
#include "classic/model/GameModel.h"
#include "classic/ui/Moderator.h"
#include "classic/ui/NightStatePresenterController.h"
#include "classic/ui/Timer.h"
#include "classic/ui/hud/EmotionPresenter.h"
#include "classic/ui/hud/HudPresenter.h"
#include "classic/ui/hud/MicrophonePresenter.h"
#include "classic/ui/hud/NumberOfSpectatorPresenter.h"
#include "classic/ui/stage/SpeakerOptionsPresenter.h"
#include "classic/ui/stage/StagePresenter.h"
#include "classic/views/InGameStaticConfigs.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {

REFLECT(MainGamePresenterManager, Base(Component), timer, playerInfoPresenterController, nightStatePresenterController,
        roleCardPresenterController, lastMoveCardPresenterController, stagePresenter, emoteMotionPresenter,
        emotionPresenter, speakerOptionsPresenter, godSpeakerOptionsPresenter, godPanelPresenter, votePresenter,
        gunPresenter, displayTheNumberOfSpectators, vertigoStateObject, ContinueToResultPopup,
        ContinueToResultPopupForGod, updateGodScore, _wizardCursedPresenter, killRequestButton, spectatorExitGameButton,
        spectatorDeeplinkButton, hudDiscard, footerDiscard, Operation(OnVote), Operation(OnSkipVoice),
        Operation(OnChangeMicrophoneState), Operation(OnGodChangeMicrophoneState), Operation(OnUseGun),
        Operation(SendKillRequest), Operation(SpectatorExitGame), Operation(OpenMatchResultPopup),
        Operation(OpenMatchResultPopupForGod), Operation(OnShowInquiry), Operation(OpenGodScorePopup))

void MainGamePresenterManager::Setup(GameModel& gameModel) {
    // Comes first, because Model, Config, Art and the other accessors dereference this pointer.
    // The model is not owned and must outlive its use here.
    _gameModel = &gameModel;
    stagePresenter->Setup(Art());
    SetupBoards();
    SetupControls();
}

void MainGamePresenterManager::SetupBoards() {
    using Self = MainGamePresenterManager;
    // The boards are set up before the presenters below, which are handed a reference to them.
    Boards().Setup(Model());
    // The boards may ask for the kept answer after this component is gone. The reference is then
    // empty and they get a default answer.
    Boards().SetCallbacks({.getData = [self = Ref(this)] { return self ? self->onTimeoutData : StepAnswer(); },
                           .openNightDialoguePopup = Bind(this, &Self::OpenNightDialoguePopup),
                           .onReport = Bind(this, &Self::OnReport),
                           .stopTimer = Bind(this, &Self::StopTimer),
                           .sendWithoutStopTimer = Bind(this, &Self::SendWithoutStopTimer),
                           .sendWithoutStopTimerForGunCarrier = Bind(this, &Self::SendWithoutStopTimerForGunCarrier)});
    Boards().playersInGameChanged.Connect(&stagePresenter->GetHud(), &HudPresenter::SetPlayersInGame);
    nightStatePresenterController->Setup(Boards());
    emoteMotionPresenter->Setup(Boards());
    roleCardPresenterController->Setup(Config().roleCardsConfig, Boards());
    lastMoveCardPresenterController->Setup(Bind(&Boards(), &PlayerInfoPresenterController::ResetAvailablePlayers));
}

void MainGamePresenterManager::SetupControls() {
    const InGameStaticConfigs& art = Art();
    votePresenter->Setup(art.myEmoteBack, art.voteSpine, Playback::Loop);
    GetGodMicrophonePresenter().Setup(art.iconFrame, art.godMicOn, art.godMicOff);
    GetMicrophonePresenter().Setup(art.ownVoteBack, art.micOn, art.micOff);
    emotionPresenter->Setup(art, {Bind(&Boards(), &PlayerInfoPresenterController::SendReact),
                                  Bind(&Boards(), &PlayerInfoPresenterController::RequestChallenge),
                                  Bind(this, &MainGamePresenterManager::OpenStickerPopup)});
    // The field is read once, at set-up, so a later change does not show or hide the button.
    spectatorDeeplinkButton->SetActive(data::Field<data::IsSpectatorDeeplinkActive>().value);
}

// The moderator outlives an offline match, and would go on with its cards in the menu.
void MainGamePresenterManager::OnDestroyed() {
    // The moderator may already be gone when the scene is torn down, hence the lookup that
    // tolerates its absence.
    if (auto* moderator = foundation::ServiceLocator::TryFind<Moderator>()) moderator->Clear();
}

GameModel& MainGamePresenterManager::Model() const {
    return *_gameModel;
}

const GameConfig& MainGamePresenterManager::Config() const {
    return Model().Config();
}

const InGameStaticConfigs& MainGamePresenterManager::Art() const {
    return *Config().inGameStaticConfigs;
}

const TimersConfig& MainGamePresenterManager::Timers() const {
    return Config().timersConfig;
}

const ModeratorTextConfig& MainGamePresenterManager::GetModeratorConfig() const {
    return *Config().moderatorTextConfig;
}

// Begins a timed step in place of the current one. The general countdown hands over the kept
// answer when it ends, and the host countdown runs the timeout action some grace seconds later.
// With a time of 30 and 10 already spent, the host countdown lasts 20 seconds plus the grace.
void MainGamePresenterManager::StartTimer(TimedStep step) {
    // Each call gets a new number, even one that starts too late. Routines and openings of an
    // earlier step compare it to learn that they have been overtaken.
    const int number = ++stepNumber_;
    const float time = step.time == defaultTimer ? Timers().DefaultStartTimer() : step.time;
    Boards().ResetExistTimers();
    // A step with exactly its whole time spent still starts. Beyond that only the timeout action
    // runs, and the receivers and kept answer of the step before are left as they were.
    if (step.spentTime > time) {
        Log::Info("TIMEOUT FOR STARTING LATE");
        return Call(onTimeoutAction);
    }
    // Stopped without its done action, which would otherwise hand the old step's answer to the old
    // receiver.
    timer->StopGeneralTimer(/*invokeDoneAction=*/false);
    dataSent = false;
    // This is what goes out if the player gives no answer before the countdown ends.
    onTimeoutData = step.onTimeoutData;
    onComplete = std::move(step.onComplete);
    onCompleteGunCarrier = {};
    Boards().SetPlayerSelectionActive(false, step.resetSelector);

    // The countdowns run before the opening, which may fail, read the time that is left, or start another step.
    const TimerTypePresenter place(step.timerType, step.playerId == Boards().GetMyId());
    timer->StartGeneralTimer(time, step.spentTime, place.showInHud, [this](bool) { HandOverKeptAnswer(); });
    timer->StartHostTimer(time - step.spentTime + HostTimer::graceSeconds, [this] {
        CloseAllClosablePopup();
        Call(onTimeoutAction);
    });
    // If the opening fails, the failure is logged and the step goes on, with its countdowns
    // already running.
    RunLoggingFailure([&] { Call(step.onStart); });
    // The opening may have started another step. The number has then moved on, and the ring of
    // this one must not be drawn.
    if (place.showOnPlayer && number == stepNumber_) StartRoutine(UpdateTimer(step.playerId, time));
}

// Draws the time left as a ring on one player's board, frame by frame, until the countdown or the
// step ends. A player without a board gets no ring.
Routine MainGamePresenterManager::UpdateTimer(int playerId, float time) {
    const int number = stepNumber_;
    const Ref<PlayerInfoPresenter> board = Boards().GetPlayerPresenter(playerId);
    if (!board) co_return;
    board->SetTimerActive(true);
    board->SetTimerColor(time);
    while (timer->IsTimerActive()) {
        // The share of the whole step that is left: 12 of 30 seconds give 0.4.
        board->SetTimer(timer->RemainSeconds() / time);
        co_await NextFrame();
        // The next step has cleared the rings, and may be using this one.
        if (number != stepNumber_) co_return;
    }
    board->SetTimerActive(false);
}

// Gives the running step a new receiver. Clearing the flag lets one more answer go out, even if
// the step has already sent one.
void MainGamePresenterManager::SetOnCompleteAction(AnswerReceiver receiver) {
    onComplete = std::move(receiver);
    dataSent = false;
}

// Stores an answer for the end of the countdown. An empty one does not wipe out what was kept
// before. If the kept answer names nobody, the boards drop their selection too. The result refers
// to the member itself, so it changes with the next step.
const StepAnswer& MainGamePresenterManager::Keep(const StepAnswer& data) {
    if (data != StepAnswer()) onTimeoutData = data;
    if (onTimeoutData == StepAnswer(nobody)) Boards().UpdateSelectedPlayer(nobody);
    return onTimeoutData;
}

// The answer is copied, since its receiver may begin the next step.
void MainGamePresenterManager::HandOverKeptAnswer() {
    // Both the player's answer and the end of the countdown lead here, and the first one wins. The
    // flag is set before the receiver is called, so a call made from inside it does nothing.
    if (std::exchange(dataSent, true)) return;
    Boards().SetPlayerSelectionActive(false, false);
    Call(onComplete, StepAnswer(onTimeoutData));
}

// An answer for the timeout is only kept, and a later one may replace it. An answer to be handed
// over at once closes the step to further answers, while the countdown goes on.
void MainGamePresenterManager::SendWithoutStopTimer(const StepAnswer& data, Handover handover) {
    if (dataSent) return;
    Keep(data);
    if (handover == Handover::AtOnce) HandOverKeptAnswer();
}

// The gun carrier's answer has its own receiver and leaves dataSent alone, so the step's ordinary
// receiver can still be served when the countdown ends.
void MainGamePresenterManager::SendWithoutStopTimerForGunCarrier(const StepAnswer& data, Handover handover) {
    // A copy, because the receiver may start a step that overwrites the kept answer.
    const StepAnswer target = Keep(data);
    if (handover == Handover::AtTimeout) return;
    Boards().SetPlayerSelectionActive(false, false);
    // The receiver is taken out before the call, so it is used once at most. StartTimer also
    // clears it.
    Call(std::exchange(onCompleteGunCarrier, {}), target);
}

void MainGamePresenterManager::StopTimer(const StepAnswer& data, Handover handover) {
    // Unlike Keep, this lets an empty answer replace the kept one when it is meant for the
    // timeout. At once, an empty answer leaves the kept one to be sent.
    if (handover == Handover::AtTimeout || data != StepAnswer()) onTimeoutData = data;
    // The done action set by StartTimer passes the kept answer on, unless one has already gone
    // out.
    if (handover == Handover::AtOnce) timer->StopGeneralTimer(/*invokeDoneAction=*/true);
}

void MainGamePresenterManager::JustStopTimer(bool isDataSent) {
    // Must come before the stop: the done action then finds the answer already sent and hands over
    // nothing.
    if (isDataSent) dataSent = true;
    timer->StopGeneralTimer(/*invokeDoneAction=*/true);
}

void MainGamePresenterManager::StopTimerInstantly(bool invokeDoneAction) {
    timer->StopGeneralTimer(invokeDoneAction);
}

// Ends the step as if its time had run out: first the kept answer goes to its receiver, then the
// timeout action runs without the host's grace.
void MainGamePresenterManager::DoOnTimeoutAction() {
    timer->StopGeneralTimer(/*invokeDoneAction=*/true);
    Call(onTimeoutAction);
}

void MainGamePresenterManager::StartFinalWait(float time) {
    // Uses the host countdown again, but without added grace and without closing popups first.
    timer->StartHostTimer(time, onTimeoutAction);
}

bool MainGamePresenterManager::IsHostTimerActive() const {
    return timer->IsHostTimerActive();
}

// Leaves the current step's answer, receivers and number as they are.
void MainGamePresenterManager::WaitForSeconds(float time, Action doneAction) {
    timer->StartFixedTimer(time, [doneAction] { Call(doneAction); });
}

void MainGamePresenterManager::StartRetryWait(float time, Action doneAction) {
    timer->StartRetryTimer(time, [doneAction] { Call(doneAction); });
}

void MainGamePresenterManager::StopRetryWait() {
    timer->StopRetryTimer();
}

RoutineHandle MainGamePresenterManager::Delay(float time, Action doneAction, bool stopTimer) {
    return StartRoutine(WaitThenAct(time, std::move(doneAction), stopTimer));
}

// The arguments are taken by value because the routine outlives the call that started it.
Routine MainGamePresenterManager::WaitThenAct(float time, Action doneAction, bool stopTimer) {
    co_await Seconds(time);
    // The step's kept answer is dropped here, not sent, before the action runs.
    if (stopTimer) JustStopTimer(/*isDataSent=*/true);
    Call(doneAction);
}

}  // namespace dezaz::classic
