#pragma once

#include "classic/model/Choices.h"
#include "classic/ui/TimedStep.h"
#include "classic/views/ViewEnums.h"
#include "data/services/widgets/BasePresenter.h"

namespace dezaz::classic {

class EmoteMotionPresenter;
class EmotionPresenter;
class GameModel;
class LastMoveCardPresenterController;
class MainGodPanelPresenter;
class MicrophonePresenter;
class NightStatePresenterController;
class NumberOfSpectatorPresenter;
class PlayerGunContent;
class PlayerInfoPresenterController;
class PlayerVoteContent;
class RoleCardPresenterController;
class SpeakerOptionsPresenter;
class StagePresenter;
class Timer;
class TogglePresenter;
class WizardCursedPresenter;
struct GameConfig;
struct HandshakeTurn;
struct InGameStaticConfigs;
struct ModeratorTextConfig;
struct MorningNews;
struct SpeakingTurn;
struct TimersConfig;

// The root of the match screen. It knows no rules: the ports tell it what to show and to time, and it hands the local
// player's answers back, one for each timed step.
class MainGamePresenterManager final : public data::BasePresenter {
public:
    void Setup(GameModel& gameModel);

    GameModel& Model() const;
    const GameConfig& Config() const;
    const InGameStaticConfigs& Art() const;
    const TimersConfig& Timers() const;
    const ModeratorTextConfig& GetModeratorConfig() const;
    PlayerInfoPresenterController& Boards() const { return *playerInfoPresenterController; }

    // Timed steps. A step that arrives after its time has passed shows nothing, and counts as the host's time-out.
    void StartTimer(TimedStep step);
    // Changes whenever a step begins or the floor is cleared, so that what was planned before can tell it is stale.
    int StepNumber() const { return stepNumber_; }
    void SetOnCompleteAction(AnswerReceiver receiver);
    // The gun is fired beside the running step, and has a receiver of its own.
    void SetOnCompleteActionGunCarrier(AnswerReceiver receiver) { onCompleteGunCarrier = std::move(receiver); }
    const StepAnswer& GetOnTimeoutData() const { return onTimeoutData; }
    void SetOnTimeoutData(const StepAnswer& data) { onTimeoutData = data; }
    void SendWithoutStopTimer(const StepAnswer& data, Handover handover);
    void SendWithoutStopTimerForGunCarrier(const StepAnswer& data, Handover handover);
    void StopTimer(const StepAnswer& data, Handover handover);
    // Ends the countdown, and hands the kept answer over unless it counts as sent.
    void JustStopTimer(bool isDataSent);
    void StopTimerInstantly(bool invokeDoneAction);

    // The host's side of a step, and plain waits
    void SetTimeoutCallbackFunction(Action onTimeout) { onTimeoutAction = std::move(onTimeout); }
    void DoOnTimeoutAction();
    void StartFinalWait(float time);
    bool IsHostTimerActive() const;
    void WaitForSeconds(float time, Action onComplete);
    void StartRetryWait(float time, Action doneAction);
    void StopRetryWait();
    // With stopTimer, a running step ends without an answer when the wait is over.
    RoutineHandle Delay(float time, Action doneAction, bool stopTimer = false);

    // Speeches
    void SetSpeakerOptionsActive(const SpeakingTurn& turn, bool state, const std::optional<HandshakeTurn>& handshake);
    // Also ends a running countdown, which hands its answer over.
    void ResetAllVoiceStateOptions();
    void SetSkipActive(bool state);
    void SetMuteSpeakerActive(bool state);
    void SetMuteGodSpeakerActive(bool state);
    void SetSpeakerOptionState(bool state);
    void SetOnlyMicActive(bool state);
    void SetEmotionActive(bool state);
    void UpdateMicrophoneState(bool isOn);
    void UpdateGodMicrophoneState(bool isOn);
    MicrophonePresenter& GetMicrophonePresenter() const;
    MicrophonePresenter& GetGodMicrophonePresenter() const;

    // The table
    void ActivePlayersGlow(const Seats& availablePlayers, PlayerGlowType playerGlow, bool state);
    void DeactivePlayersGlow();
    void SetVoteOptionsActive(int toBeVoted, int nextToBeVoted, bool state, bool canIVote);
    void SetInquiryVoteOptionsActive(bool canIVote);
    void SetAllLastMoveFeaturesDeactive();
    // Every card that still lies on the table leaves it.
    void CheckLastMoveCardsRemainsOnTable();
    void SetNight(bool isNight);
    // Covers the bars at the top and the bottom.
    void SetDiscardTouches(bool state);
    void InitialDisplayCurseOnWizardPlayer(int wizardId);
    void SetWizardCurseOnThePlayer(int playerId);
    void DestroyCurse();
    void CloseAllPopup(float delay);
    void CloseAllClosablePopup();

    // Leaving
    void ActivateKillRequestButton(Action callback, bool state);
    void ActivateExitSpectatorButton(Action callback, bool state);

    // The screen's own controls
    void OnVote();
    void OnSkipVoice();
    void OnChangeMicrophoneState();
    void OnGodChangeMicrophoneState();
    void OnUseGun();
    void SendKillRequest();
    void SpectatorExitGame();

    // Popups
    void OpenNightDialoguePopup(NightActionState state, TeamsideRole side);
    void OpenGunnerNightDialoguePopup(NightActionState state, const Callback<TogglePresenter&>& onInitToggle = {});
    void OpenGunAbilityPopup(NightActionState state);
    void OpenKestruneNightDialoguePopup(Callback<const std::string&> onWriteMessage);
    void GuessRolePopup(const Roles& roleLists, int playerId);
    void OpenGuessRolePopup(bool isSuccess);
    void AnnounceNightEvents(const MorningNews& news, int bombedId = nobody, bool hasGun = false);
    void OpenGunCarrierPopup(bool hasGun);
    void ShowInquiryResults(bool hasPlayersInquired);
    void OnShowInquiry();
    void OnDiehardInquiry();
    void ShowKestruneLetter(const std::string& message, int kestruneServerID);
    void OpenTavroskAwakeningPopup();
    void OpenStickerPopup();
    // The leaving player picks in a popup; the others see the cards thrown in front of him.
    void OpenLastMovePopup(int exitPlayerId, const std::vector<LastMove>& lastMoves, bool canSelect);
    void ShowLastMoveResult(int chooserId, LastMove lastMove, Action doneAction);
    void OnReport(int localId, int playerServerId, RoleList role);
    void OpenGodScorePopup();
    void OpenMatchResultPopup(bool amIGod);
    void OpenMatchResultPopupForGod();

    Ref<Timer> timer;
    Ref<PlayerInfoPresenterController> playerInfoPresenterController;
    Ref<NightStatePresenterController> nightStatePresenterController;
    Ref<RoleCardPresenterController> roleCardPresenterController;
    Ref<LastMoveCardPresenterController> lastMoveCardPresenterController;
    Ref<StagePresenter> stagePresenter;
    Ref<EmoteMotionPresenter> emoteMotionPresenter;
    Ref<EmotionPresenter> emotionPresenter;
    Ref<SpeakerOptionsPresenter> speakerOptionsPresenter;
    Ref<SpeakerOptionsPresenter> godSpeakerOptionsPresenter;
    Ref<MainGodPanelPresenter> godPanelPresenter;
    Ref<PlayerVoteContent> votePresenter;
    Ref<PlayerGunContent> gunPresenter;
    Ref<NumberOfSpectatorPresenter> displayTheNumberOfSpectators;
    Ref<SceneObject> vertigoStateObject;
    Ref<SceneObject> ContinueToResultPopup;
    Ref<SceneObject> ContinueToResultPopupForGod;
    Ref<SceneObject> updateGodScore;

    // What the inquiry's popups and the result show; the common port fills them in.
    std::function<Roles()> InquiryFunc;
    std::function<int()> lastInquiryDateFunc;
    bool amIWon = false;
    TeamsideRole winnerSide = TeamsideRole::None;
    DateTime gameFinishTime;

private:
    REFLECTED(MainGamePresenterManager)

    void OnDestroyed() override;
    void SetupBoards();
    void SetupControls();
    const StepAnswer& Keep(const StepAnswer& data);
    void HandOverKeptAnswer();
    Routine UpdateTimer(int playerId, float time);
    Routine WaitThenAct(float time, Action doneAction, bool stopTimer);
    void ShowControlsForTurn(const SpeakingTurn& turn, bool state);

    Ref<WizardCursedPresenter> _wizardCursedPresenter;
    Ref<SceneObject> killRequestButton;
    Ref<SceneObject> spectatorExitGameButton;
    Ref<SceneObject> spectatorDeeplinkButton;
    Ref<SceneObject> hudDiscard;
    Ref<SceneObject> footerDiscard;

    Ref<GameModel> _gameModel;
    StepAnswer onTimeoutData;
    AnswerReceiver onComplete;
    AnswerReceiver onCompleteGunCarrier;
    // False from the start of a step until its answer is handed over.
    bool dataSent = true;
    int stepNumber_ = 0;
    bool isResultOpen_ = false;
    Action onTimeoutAction;
    Action killRequestCallback;
    Action spectatorExitGame;
};

}  // namespace dezaz::classic
